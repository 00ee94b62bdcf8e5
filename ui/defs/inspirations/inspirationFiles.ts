/*
 * Builds the four export files of an inspiration: its power, the entry in its powerset, the entry
 * in the category, and the messages. Each builder joins heading comments to a block from one of
 * the writers and wraps the text as a fragment with its merge instructions. The dotted paths come
 * from shared helpers, so the power and the entries that refer to it agree on the names.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import {
  getInspirationSetName,
  INSPIRATIONS_CATEGORY,
  INSPIRATIONS_CATEGORY_NAME_KEY,
} from '#ui/records/inspirations/inspirationPower.ts'
import { getCanonicalInspirationPowerset } from '#ui/records/inspirations/inspirationTiers.ts'
import type { Loose } from '#ui/records/loose.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentHead, messagesFragment, powersFragment } from '../merge/stockFragments.ts'
import { withKnownKeys } from '../messages/messageStore.ts'
import type { BlockRow } from '../text/blockRows.ts'
import { escapeDefString, GENERATED_HEADER, quoteDefPath, quoteDefString } from '../text/defText.ts'
import { powersetPowerEntry, writePowerCategoryBlock, writePowerSetBlock } from '../text/stockBlocks.ts'
import { otherLinesOf, writeInspirationBlock } from './inspirationBlock.ts'
import { inspirationMessageKeys, writeInspirationMessages } from './inspirationMessages.ts'

/**
 * Goes into heading comments only. It falls back to the file name if there is no display name.
 */
const labelOf = (inspiration: Loose<Inspiration>) =>
  escapeDefString(inspiration.displayName || nameInFiles(inspiration))

/**
 * The set name follows from the inspiration, so a medium one belongs to Inspirations.Medium.
 */
const setPath = (inspiration: Loose<Inspiration>) => `${INSPIRATIONS_CATEGORY}.${getInspirationSetName(inspiration)}`

/**
 * Used for the header of the Power block and for the entry in the powerset. The two must match, or
 * the entry would point to a power that isn't there.
 */
const pathOf = (inspiration: Loose<Inspiration>) => `${setPath(inspiration)}.${nameInFiles(inspiration)}`

export function buildInspirationPowersFragment(inspiration: Loose<Inspiration>): ExportFile {
  const filename = `${INSPIRATIONS_CATEGORY}_${getInspirationSetName(inspiration)}.powers`
  const content = [
    `// Inspiration: ${labelOf(inspiration)}\n`,
    fragmentHead.powers(filename),
    `${GENERATED_HEADER}\n`,
    writeInspirationBlock(pathOf(inspiration), inspiration),
  ]
  // The imported lines are passed to withKnownKeys too, because they can go into the block as they
  // are and may name message keys.
  const file = powersFragment(filename, content.join(''), MERGE_INSTRUCTIONS.inspirationPowers)
  return withKnownKeys(file, otherLinesOf(inspiration))
}

/** The header fields of the powerset: the stock set's own, or new ones with new message keys. */
function setTerms(inspiration: Loose<Inspiration>) {
  // The lookup goes by the name of the set alone. A match takes over the stock terms as a whole,
  // so stock keys are not mixed with new ones. For Medium that gives P3252633729, P2017860238 and
  // Medium_set.ico.
  const name = getInspirationSetName(inspiration)
  const { setNameKey, setHelpKey } = inspirationMessageKeys(inspiration)
  return (
    getCanonicalInspirationPowerset(name) ?? {
      name,
      displayNameKey: setNameKey,
      displayHelpKey: setHelpKey,
      icon: `${name}_set.ico`,
    }
  )
}

/**
 * The terms have no short help of their own, so DisplayShortHelp repeats the key of the name.
 */
const SET_ROWS: readonly BlockRow<ReturnType<typeof setTerms>>[] = [
  ['Name', ({ name }) => quoteDefString(name)],
  ['DisplayName', ({ displayNameKey }) => quoteDefString(displayNameKey)],
  ['DisplayShortHelp', ({ displayNameKey }) => quoteDefString(displayNameKey)],
  ['DisplayHelp', ({ displayHelpKey }) => quoteDefString(displayHelpKey)],
  ['IconName', ({ icon }) => quoteDefPath(icon)],
]

/**
 * The block lists this one power, not the whole set, so it has to be merged into the registry and
 * must not replace it.
 */
export function buildInspirationPowersetsFragment(inspiration: Loose<Inspiration>): ExportFile {
  // Looked up again because setTerms doesn't tell whether its result is a stock set. Only a stock
  // set has its keys declared as already present in the game; for a new set the argument stays
  // undefined.
  const stockSet = getCanonicalInspirationPowerset(getInspirationSetName(inspiration))
  const content = [
    '// FRAGMENT — Powers entries merge into canonical Inspirations.powersets; this is never the whole registry.\n',
    `${GENERATED_HEADER}// NAME: ${INSPIRATIONS_CATEGORY}\n// DISPLAYNAME: \n\n`,
    writePowerSetBlock(setPath(inspiration), SET_ROWS, setTerms(inspiration), [
      powersetPowerEntry(pathOf(inspiration)),
    ]),
  ]
  return powersFragment(
    'Inspirations.powersets',
    content.join(''),
    MERGE_INSTRUCTIONS.inspirationPowersets,
    stockSet ? [stockSet.displayNameKey, stockSet.displayHelpKey] : undefined,
  )
}

export function buildInspirationCategoriesFragment(inspiration: Loose<Inspiration>): ExportFile {
  const filename = 'Player_Inspirations.categories'
  // The category entry names the powerset and not the power, so inspirations of the same set give
  // the same block.
  const content = [
    `${fragmentHead.categories(filename)}${GENERATED_HEADER}\n`,
    writePowerCategoryBlock(INSPIRATIONS_CATEGORY, INSPIRATIONS_CATEGORY_NAME_KEY, [setPath(inspiration)]),
  ]
  // The category's name key is declared here because this file refers to it without adding a text
  // for it.
  return powersFragment(filename, content.join(''), MERGE_INSTRUCTIONS.categories(filename), [
    INSPIRATIONS_CATEGORY_NAME_KEY,
  ])
}

export function buildInspirationMessagesFragment(inspiration: Loose<Inspiration>): ExportFile {
  // The language heading has to stand before the strings that writeInspirationMessages adds.
  const content = [
    `// Message strings for Inspiration: ${labelOf(inspiration)}\n`,
    fragmentHead.messages(),
    `${GENERATED_HEADER}\n[en-us]\n`,
    writeInspirationMessages(inspiration),
  ]
  return messagesFragment('Player_Inspirations.ms', content.join(''))
}

/**
 * Callers may rely on this order: the tests pick the files by their position.
 */
export const buildInspirationExports = (inspiration: Loose<Inspiration>): ExportFile[] => [
  buildInspirationPowersFragment(inspiration),
  buildInspirationPowersetsFragment(inspiration),
  buildInspirationCategoriesFragment(inspiration),
  buildInspirationMessagesFragment(inspiration),
]
