import type { WrittenAsset } from '#bridge/assetViewerChannels.ts'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import { copyFileToDirectory, readPiggEntryBase64, writeBase64ToDirectory } from '../disk/assetViewerBridge.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'

type Write = (spares: boolean) => Promise<WrittenAsset>

async function prepareWrite(entry: AssetEntry, destinationRoot: string): Promise<Write> {
  const to = { destinationRoot, relativePath: entry.relativePath || entry.name }
  if (entry.sourceKind === 'directory')
    return spares => copyFileToDirectory({ ...to, sourceFilePath: entry.sourcePath, spares })
  const { offset, storedSize, uncompressedSize, archiveState } = entry
  const piggPath = entry.piggFilePath || entry.sourcePath
  const dataBase64 = await readPiggEntryBase64({ piggPath, offset, storedSize, uncompressedSize, archiveState })
  // Four letters stand for three bytes. A compressed asset that is cut short doesn't unpack at all.
  if (!entry.isCompressed && dataBase64.length < (storedSize * 4) / 3) {
    throw new Error('The archive ends before this asset does.')
  }
  return spares => writeBase64ToDirectory({ ...to, dataBase64, spares })
}

/**
 * Writes an asset below a folder, in the folders that it has in its source. Answers the path written, or nothing where the
 * user keeps another file that stands there.
 */
export async function extractAssetEntry(entry: AssetEntry, destinationRoot: string): Promise<string | undefined> {
  const write = await prepareWrite(entry, destinationRoot)
  const { destinationPath, isKept } = await write(true)
  if (!isKept) return destinationPath
  const isAgreed = await askUser({
    title: 'Replace the file in your workspace?',
    description: `${destinationPath} holds something else. What you have changed in it would be lost.`,
    confirmLabel: 'Replace',
    cancelLabel: 'Keep my file',
  })
  return isAgreed ? (await write(false)).destinationPath : undefined
}
