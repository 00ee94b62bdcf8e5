import { type BlockRow, writeRows } from './blockRows.ts'

interface Entry {
  path: string
  available: number
}

const ENTRY_ROWS: readonly BlockRow<Entry>[] = [
  ['Powers', ({ path }) => path],
  ['Available', ({ available }) => String(available)],
  ['AIMaxLevel', () => '0'],
  ['AIMinRankCon', () => '-9999'],
  ['AIMaxRankCon', () => '9999'],
  ['MinDifficulty', () => '2'],
  ['MaxDifficulty', () => '9999'],
]

/** How a stock powerset lists a power that joins it. Unlike the entries of authored sets, its keys are not padded. */
export const powersetPowerEntry = (path: string, available = 0): string =>
  writeRows(ENTRY_ROWS, { path, available }, { keyWidth: 0 })
