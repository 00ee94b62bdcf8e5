/*
 * Turns one temporary power record into three export files: the power's block, the powerset that
 * lists the power, and the category that lists the powerset. Each serializer builds its text from
 * the record alone and can be called by itself. `buildTemporaryPowerExports` runs all three and
 * then passes every file through `withKnownKeys`, together with the lines and modifiers that the
 * record carries along.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import {
  TEMPORARY_POWERS_CATEGORY,
  TEMPORARY_POWERS_SET,
  type TemporaryPower,
} from '#ui/records/temporary-powers/temporaryPower.ts'
import { withKnownKeys } from '../messages/messageStore.ts'
import { type BlockRow, pathWhenSet } from '../text/blockRows.ts'
import { GENERATED_HEADER, quoteDefString } from '../text/defText.ts'
import { powersetPowerEntry, writePowerCategoryBlock, writePowerSetBlock } from '../text/stockBlocks.ts'
import { temporaryPowerName, writeTemporaryPowerBlock } from './temporaryPowerBlock.ts'

type Power = Loose<TemporaryPower>

/**
 * The power's block and its entry in the powerset both take the path from here. If the two were
 * built differently, the set would list a power that the other file doesn't define.
 */
const pathOf = (power: Power) => `${TEMPORARY_POWERS_SET}.${temporaryPowerName(power)}`

export const serializeTemporaryPowerFile = (power: Power): ExportFile => ({
  filename: 'Temporary_Powers_Temporary_Powers.powers',
  content: `${GENERATED_HEADER}\n${writeTemporaryPowerBlock(pathOf(power), power)}`,
})

/**
 * The rows are written in this order. `||` lets an empty text fall through to the next one, so a
 * power that has only the name Jet shows Jet as its display name and both helps. A blank icon
 * gives undefined, which leaves out the `IconName` line.
 */
const SET_ROWS: readonly BlockRow<Power>[] = [
  ['Name', () => quoteDefString('Temporary_Powers')],
  ['DisplayName', power => quoteDefString(power.displayName || power.name)],
  ['DisplayShortHelp', power => quoteDefString(power.displayShortHelp || power.displayName || power.name)],
  ['DisplayHelp', power => quoteDefString(power.displayHelp || power.description || power.displayName || power.name)],
  ['Shared', () => 'True'],
  ['ShowInManage', () => 'False'],
  ['ShowInInfo', () => 'False'],
  ['IconName', power => pathWhenSet(power.icon)],
]

/** Level 1 is written as 0, since both make the power available to everybody. */
const availableAt = ({ level }: Power) => (toNumberOr(level, 0) > 1 ? toNumberOr(level, 0) : 0)

export const serializeTemporaryPowersetsFile = (power: Power): ExportFile => ({
  filename: 'Temporary_Powers.powersets',
  content: [
    `${GENERATED_HEADER}// NAME: ${TEMPORARY_POWERS_CATEGORY}\n// DISPLAYNAME: \n\n`,
    writePowerSetBlock(TEMPORARY_POWERS_SET, SET_ROWS, power, [powersetPowerEntry(pathOf(power), availableAt(power))]),
  ].join(''),
})

export const serializeTemporaryCategories = (power: Power): ExportFile => ({
  filename: 'Temporary_Powers.categories',
  content: [
    `${GENERATED_HEADER}\n`,
    writePowerCategoryBlock(TEMPORARY_POWERS_CATEGORY, power.categoryDisplayName || TEMPORARY_POWERS_CATEGORY, [
      TEMPORARY_POWERS_SET,
    ]),
  ].join(''),
})

/** The files of a temporary power, in the order in which they are shown and exported. */
export const buildTemporaryPowerExports = (power: Power): ExportFile[] =>
  [serializeTemporaryPowerFile(power), serializeTemporaryPowersetsFile(power), serializeTemporaryCategories(power)].map(
    file => withKnownKeys(file, power.defFileContent, power.extras?.otherLines, power.attribMods),
  )
