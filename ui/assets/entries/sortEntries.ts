import { collator } from '#ui/records/collation.ts'
import type { AssetEntry } from './assetEntry.ts'

/** Entries with equal paths stay in their order. */
export const sortEntries = <Entry extends AssetEntry>(entries: readonly Entry[]): Entry[] =>
  entries.toSorted((one, other) => collator.compare(one.relativePath, other.relativePath))
