import type { StatusTone } from '#ui/kit/StatusPill.tsx'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'

const SUITE_TYPE_LABELS: ReadonlyMap<string, string> = new Map([
  ['powerset', 'Powerset'],
  ['archetype', 'Archetype'],
  ['incarnate', 'Incarnate'],
  ['npc', 'NPC'],
  ['inherent', 'Inherent Power'],
  ['temporary', 'Temporary Power'],
  ['animation', 'Animation / PFX'],
])

/** Words that tell the suite of a content type, in the order in which they are searched for. */
const KEYWORDS: readonly (readonly [word: string, suiteType: string])[] = [
  ['incarnate', 'incarnate'],
  ['temporary', 'temporary'],
  ['inherent', 'inherent'],
  ['animation', 'animation'],
  ['fx', 'animation'],
  ['powerset', 'powerset'],
  ['archetype', 'archetype'],
  ['class', 'archetype'],
  ['npc', 'npc'],
]

/** Returns the suite of a content type, whichever name the index uses for it. */
export function inferSuiteType(contentType: string, workflowType = '', extra = ''): string {
  const names = [contentType, workflowType, extra].map(name => name.toLowerCase())
  const known = names.map(name => KEYWORDS.find(([word]) => name.includes(word))?.[1]).find(Boolean)
  return known ?? (names[0] || names[1] || '')
}

export const getSuiteTypeLabel = (name: string): string =>
  name ? (SUITE_TYPE_LABELS.get(inferSuiteType(name)) ?? name) : 'Unknown'

/** Returns who can use an example, from its own fields or its library entry. */
export function getUsageLabel(data: unknown, entry: unknown): string {
  const sources = [fieldsOf(data), fieldsOf(entry)]
  const says = (field: string) => sources.some(source => Boolean(source[field]))
  const category = sources.map(source => textOf(source.exampleCategory).toLowerCase()).find(Boolean)
  const label = sources.map(source => textOf(source.exampleCategoryLabel).trim()).find(Boolean)
  if (label) return label
  if (says('isPlayerUsable')) return 'Player Example'
  if (says('isNpcOnly') || category === 'npc') return 'NPC Example'
  return says('isSpecialCase') || category === 'special' ? 'Special Case' : 'Needs Review'
}

const USAGE_TONES: readonly (readonly [word: string, tone: StatusTone])[] = [
  ['player', 'success'],
  ['npc', 'warning'],
  ['special', 'special'],
  ['review', 'error'],
]

export const usageTone = (label: string): StatusTone =>
  USAGE_TONES.find(([word]) => label.toLowerCase().includes(word))?.[1] ?? 'default'

const STARTER_TONES: ReadonlyMap<string, StatusTone> = new Map([
  ['standard', 'success'],
  ['partial', 'warning'],
  ['special case', 'special'],
  ['needs review', 'error'],
])

/** Returns the colour for a label that tells how good an example is to start from. */
export const starterLabelTone = (label: string): StatusTone => STARTER_TONES.get(label.toLowerCase()) ?? 'info'
