/*
 * Works out which class a file's content belongs to, and whether it is for players, for NPCs only
 * or a special case. `audienceOf` takes the part of the identifier before its first dot as the
 * category and looks for a class that owns it. Without an owner, the category or the file's text
 * decides whether all players have it. A special name overrules both, and the labels follow from
 * the flags.
 */
import type { WorkflowType } from '#ui/reference/library/referenceIndex.ts'
import type { TreeFile } from './readTree.ts'
import type { Summary } from './summarizeFile.ts'

/** Sets that players choose powers from, whatever their class. */
const SHARED_SETS = /^(?:Pool|Epic)\b/i

/** Single powers that players get whatever they have chosen. */
const GIVEN_POWERS = /^(?:Temporary_Powers|Inherent|Incarnate|Inspirations)\b/i

/**
 * The boundary before `test` keeps words such as `Greatest` from counting.
 */
const SPECIAL_NAMES = /fail_?safe|counter|debug|\btest/i

const CATEGORIES = {
  player: ['player', 'Player'],
  npc: ['npc', 'NPC'],
  special: ['special', 'Special Case'],
} as const

const NOUNS: Readonly<Record<WorkflowType, string>> = {
  powerset: 'Powerset',
  archetype: 'Archetype',
  incarnate: 'Incarnate Power',
  temporary: 'Temporary Power',
  inherent: 'Inherent Power',
  animation: 'Animation/PFX',
  npc: 'Character',
}

const capitalized = (word: string) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()

/** The class whose category a set belongs to, and what the sets of that category do: `Blaster_Ranged`. */
function classOf(category: string, classes: readonly string[]) {
  // Class names have spaces where categories have underscores. The underscore added at the end
  // makes sure that a whole class name is matched, not the start of a longer word.
  const name = classes
    .map(known => known.replaceAll(' ', '_'))
    .find(known => category.toLowerCase().startsWith(`${known.toLowerCase()}_`))
  return name ? { name, style: capitalized(category.slice(name.length + 1)) } : undefined
}

/** For whom a file's content is. `classes` are the names of the player classes. */
export function audienceOf(
  file: TreeFile,
  workflowType: WorkflowType | '',
  summary: Summary,
  classes: readonly string[],
) {
  const identifier = String(summary.primaryIdentifier ?? '')
  const [category = ''] = identifier.split('.')
  // An archetype file defines a class, so it is its own owner and has no style.
  const owner = workflowType === 'archetype' ? { name: identifier, style: '' } : classOf(category, classes)
  const isSpecialCase = SPECIAL_NAMES.test(`${file.name} ${identifier}`)
  const isForAll =
    (workflowType === 'powerset' ? SHARED_SETS : GIVEN_POWERS).test(category) ||
    (workflowType === 'animation' && !/ENEMYFX/i.test(file.text))
  // At most one of the three flags is true. None is for a file without a workflow whose name isn't
  // special; its category and label then stay empty.
  const isPlayerUsable = !isSpecialCase && workflowType !== '' && workflowType !== 'npc' && Boolean(owner || isForAll)
  const isNpcOnly = !isSpecialCase && workflowType !== '' && !isPlayerUsable
  const [exampleCategory, word] = CATEGORIES[isSpecialCase ? 'special' : isPlayerUsable ? 'player' : 'npc']
  // With `Blaster` among the classes, the powerset `Blaster_Ranged.Archery` gets the archetype
  // `Blaster`, the style `Ranged` and the label `Player Powerset`.
  return {
    archetypeLabel: owner?.name.replaceAll('_', ' ') ?? '',
    archetypeName: owner?.name ?? '',
    archetypeConfidence: owner ? 0.95 : 0,
    primaryStyle: owner?.style ?? '',
    secondaryStyle: '',
    isPlayerUsable,
    isNpcOnly,
    isSpecialCase,
    exampleCategory: workflowType && exampleCategory,
    exampleCategoryLabel: workflowType && (isSpecialCase ? word : `${word} ${NOUNS[workflowType]}`),
  }
}
