import type { AssetEntry } from '../entries/assetEntry.ts'

interface AssetIndexSnapshot {
  entries: readonly AssetEntry[]
  /** A time that is later for every new index; empty before the first. */
  indexedAt: string
}

let snapshot: AssetIndexSnapshot = { entries: [], indexedAt: '' }

/** What the Asset Viewer indexed last. References are checked against it. */
export const assetIndexSnapshot = () => snapshot

export function setAssetIndexSnapshot(entries: readonly AssetEntry[]) {
  // Two indexes within one millisecond get different times.
  const time = Math.max(Date.now(), snapshot.indexedAt ? Date.parse(snapshot.indexedAt) + 1 : 0)
  snapshot = { entries, indexedAt: new Date(time).toISOString() }
}
