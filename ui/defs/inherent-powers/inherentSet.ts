/*
 * Writes the definition block of the powerset that holds inherent powers, from fixed header rows
 * and the entries that the caller passes in.
 */
import { INHERENT_SET_PATH } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { BlockRow } from '../text/blockRows.ts'
import { writePowerSetBlock } from '../text/stockBlocks.ts'

/** The message keys for the name and the help of the game's own inherent powerset. */
export const INHERENT_NAME_KEY = 'P506517197'
export const INHERENT_HELP_KEY = 'P2688940594'

/**
 * The rows ignore their record, which is why null is passed for it. Each text carries its own
 * quotation marks.
 */
const SET_ROWS: readonly BlockRow<null>[] = [
  ['Name', () => '"Inherent"'],
  ['DisplayName', () => `"${INHERENT_NAME_KEY}"`],
  ['DisplayShortHelp', () => `"${INHERENT_NAME_KEY}"`],
  ['DisplayHelp', () => `"${INHERENT_HELP_KEY}"`],
  ['ShowInInfo', () => 'False'],
  ['IconName', () => '"Inherent_set.ico"'],
]

export const writeInherentSetBlock = (entries: readonly string[]): string =>
  writePowerSetBlock(INHERENT_SET_PATH, SET_ROWS, null, entries)
