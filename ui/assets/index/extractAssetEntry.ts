import type { AssetEntry } from '../entries/assetEntry.ts'
import { copyFileToDirectory, readPiggEntryBase64, writeBase64ToDirectory } from '../disk/assetViewerBridge.ts'

/** Writes an asset below a folder, in the folders that it has in its source. Answers the path written. */
export async function extractAssetEntry(entry: AssetEntry, destinationRoot: string): Promise<string> {
  const relativePath = entry.relativePath || entry.name
  if (entry.sourceKind === 'directory') {
    return copyFileToDirectory({ sourceFilePath: entry.sourcePath, destinationRoot, relativePath })
  }
  const { offset, storedSize, uncompressedSize } = entry
  const piggPath = entry.piggFilePath || entry.sourcePath
  const dataBase64 = await readPiggEntryBase64({ piggPath, offset, storedSize, uncompressedSize })
  // Four letters stand for three bytes. A compressed asset that is cut short doesn't unpack at all.
  if (!entry.isCompressed && dataBase64.length < (storedSize * 4) / 3) {
    throw new Error('The archive ends before this asset does.')
  }
  return writeBase64ToDirectory({ destinationRoot, relativePath, dataBase64 })
}
