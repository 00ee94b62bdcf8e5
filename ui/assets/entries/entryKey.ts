import type { AssetEntry } from './assetEntry.ts'

/** Ids are unique within an archive only. */
export const entryKey = (entry: AssetEntry) => `${entry.sourcePath}|${entry.id}`

export const isSameEntry = (one: AssetEntry | undefined, other: AssetEntry | null | undefined) =>
  one !== undefined && !!other && entryKey(one) === entryKey(other)
