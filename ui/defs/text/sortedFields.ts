import { collator } from '#ui/records/collation.ts'
import { type LineForm, writeLine } from './blockRows.ts'
import { formatUnknownFieldValue, quoteDefPath } from './defText.ts'

/** These keys belong to a powerset's entry for a power. A power or powerset that carries them along never writes them. */
export const POWERSET_ENTRY_KEYS: readonly string[] = [
  'Powers',
  'Available',
  'AIMaxLevel',
  'AIMinRankCon',
  'AIMaxRankCon',
  'MinDifficulty',
  'MaxDifficulty',
]

export type CarriedFields = Readonly<Record<string, unknown>>

/** Lays fields over others. A field that is null is as good as missing, and leaves the one below. */
export function overlayFields(
  below: CarriedFields | null | undefined,
  above: CarriedFields | null | undefined,
): CarriedFields {
  if (!below || Object.keys(below).length === 0) return above ?? {}
  const present = Object.entries(above ?? {}).filter(([, value]) => value != null)
  return { ...below, ...Object.fromEntries(present) }
}

const sortedBefore = new Map<string, readonly string[]>()

/** The keys in the order in which they are written. Blocks repeat the same few lists, and collation is slow. */
export function sortKeys(keys: readonly string[]): readonly string[] {
  const list = keys.join('\0')
  const known = sortedBefore.get(list)
  if (known) return known
  if (sortedBefore.size >= 1000) sortedBefore.clear()
  const sorted = keys.toSorted(collator.compare)
  sortedBefore.set(list, sorted)
  return sorted
}

/** `Suppress` is the one key that repeats in a modifier. A record holds its lines as one text, joined by this. */
export const SUPPRESS_JOINT = ' | '

/** Names and texts for players. Conditions and lists have blanks too, and stand without quotes. */
const TEXT_KEYS: ReadonlySet<string> = new Set([
  'Name',
  'Table',
  'DisplayName',
  'DisplayShortHelp',
  'DisplayHelp',
  'DisplayTargetShortHelp',
  'DisplayTargetHelp',
  'DisplayAttackerHit',
  'DisplayVictimHit',
])

/** What stands behind the key of a carried field, once for each line that it takes. */
export function carriedTexts(key: string, value: unknown): readonly string[] {
  const text = formatUnknownFieldValue(value)
  if (text === undefined) return []
  if (key === 'Suppress') return text.split(SUPPRESS_JOINT)
  // The game would take the words behind the first blank for something else.
  return [TEXT_KEYS.has(key) && /[\s,]/.test(text) && !text.startsWith('"') ? quoteDefPath(text) : text]
}

/** Writes back, sorted by key, the fields that a record carries along without explaining them. */
export function writeSortedFields(
  fields: CarriedFields | null | undefined,
  form: LineForm,
  isWrittenElsewhere: (key: string) => boolean = () => false,
): string {
  let lines = ''
  for (const key of sortKeys(Object.keys(fields ?? {}))) {
    if (isWrittenElsewhere(key)) continue
    for (const text of carriedTexts(key, fields?.[key])) lines += writeLine(key, text, form)
  }
  return lines
}
