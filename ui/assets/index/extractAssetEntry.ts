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
  // Base64 has four letters for three bytes. A compressed asset needs no check: a truncated one would not have
  // unpacked.
  if (!entry.isCompressed && dataBase64.length < (storedSize * 4) / 3) {
    throw new Error('The archive ends before this asset does.')
  }
  return spares => writeBase64ToDirectory({ ...to, dataBase64, spares })
}

/**
 * Writes an asset into a folder, with the same subfolders as in its source. Returns the path of the new file, or
 * undefined if the user keeps a different file that was there before.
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
