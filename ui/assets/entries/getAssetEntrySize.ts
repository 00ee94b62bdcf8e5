import type { AssetEntry } from './assetEntry.ts'

/** How many bytes an asset has when it is unpacked. */
export const getAssetEntrySize = (entry: AssetEntry) =>
  entry.sourceKind === 'pigg' ? entry.uncompressedSize || entry.storedSize : entry.size
