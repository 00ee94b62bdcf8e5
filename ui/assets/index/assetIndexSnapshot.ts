import type { AssetEntry } from '../entries/assetEntry.ts'

interface AssetIndexSnapshot {
  entries: readonly AssetEntry[]
  /** Empty until something was indexed; then it rises with every index. */
  indexedAt: string
}

let snapshot: AssetIndexSnapshot = { entries: [], indexedAt: '' }

/** What the Asset Viewer indexed last: every reference is judged by it. */
export const assetIndexSnapshot = () => snapshot

export function setAssetIndexSnapshot(entries: readonly AssetEntry[]) {
  // Two indexes may come within one millisecond, and are not the same.
  const time = Math.max(Date.now(), snapshot.indexedAt ? Date.parse(snapshot.indexedAt) + 1 : 0)
  snapshot = { entries, indexedAt: new Date(time).toISOString() }
}
