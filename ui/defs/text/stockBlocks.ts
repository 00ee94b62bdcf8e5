/*
 * Turns powersets and power categories into the text of definition blocks. A caller first makes an
 * entry for each power with powersetPowerEntry, then hands the finished entries to
 * writePowerSetBlock, which puts them below the rows of the set itself. A category only lists the
 * paths of its sets.
 */
import { type BlockRow, writeLine, writeRows } from './blockRows.ts'
import { quoteDefString } from './defText.ts'

/** A power's entry in one of the game's own powersets. */
interface Entry {
  path: string
  available: number
}

/** Unlike in the user's own powersets, the keys have no padding. */
const ENTRY_ROWS: readonly BlockRow<Entry>[] = [
  ['Powers', ({ path }) => path],
  ['Available', ({ available }) => String(available)],
  ['AIMaxLevel', () => '0'],
  ['AIMinRankCon', () => '-9999'],
  ['AIMaxRankCon', () => '9999'],
  ['MinDifficulty', () => '2'],
  ['MaxDifficulty', () => '9999'],
]

export const powersetPowerEntry = (path: string, available = 0): string =>
  writeRows(ENTRY_ROWS, { path, available }, { keyWidth: 0 })

export function writePowerSetBlock<R>(
  path: string,
  rows: readonly BlockRow<R>[],
  record: R,
  entries: readonly string[],
): string {
  const header = writeRows(rows, record, { keyWidth: 16 })
  // The closing brace comes directly after the last entry, or after the header when there are
  // none, so the line break before it must already be in that text.
  return `PowerSet ${path}\n{\n${header}${entries.map(entry => `\n${entry}`).join('')}}\n`
}

export function writePowerCategoryBlock(category: string, displayName: string, setPaths: readonly string[]): string {
  const sets = setPaths.map(path => writeLine('PowerSets', path, { keyWidth: 0 })).join('')
  return `PowerCategory ${category}\n{\n${writeLine('DisplayName', quoteDefString(displayName), { keyWidth: 0 })}${sets}}\n`
}
