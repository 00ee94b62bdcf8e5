/*
 * Turns an asset entry into a Blob and a flag that tells whether its bytes still need unpacking.
 * An entry of an archive becomes a slice of the opened archive; any other entry is the whole file.
 * If openFile yields nothing, both routes read the bytes through the bridge instead.
 */
import { expectSameArchive } from '#bridge/archives.ts'
import { readFileBytes, readPiggEntryBase64 } from '../disk/assetViewerBridge.ts'
import { base64ToBytes } from '../disk/base64ToBytes.ts'
import { openFile, stateOf } from '../disk/openFile.ts'
import type { AssetEntry, PiggEntry } from '../entries/assetEntry.ts'
import type { StoredBytes } from '../worker/readStoredBytes.ts'

async function openPiggEntry(entry: PiggEntry): Promise<StoredBytes> {
  const { offset, storedSize, uncompressedSize, isCompressed, archiveState } = entry
  const piggPath = entry.piggFilePath || entry.sourcePath
  const archive = await openFile(piggPath)
  if (!archive) {
    const data = await readPiggEntryBase64({ piggPath, offset, storedSize, uncompressedSize, archiveState })
    // Marked as not compressed whatever the entry says, so the bridge's bytes are taken as already
    // unpacked.
    return { data: new Blob([base64ToBytes(data)]), isCompressed: false }
  }
  // The offset and size belong to the archive state kept in the entry, so the states are compared
  // before the slice is cut.
  expectSameArchive(archiveState, stateOf(archive))
  const data = archive.slice(offset, offset + storedSize)
  // Blob.slice stops at the end without an error: 20 bytes from offset 90 of a 100-byte archive
  // would give only 10.
  if (data.size < storedSize) throw new Error('The archive ends before this asset does.')
  return { data, isCompressed }
}

/** Opens an asset without reading it, so that a worker can read and unpack it. */
export async function openEntry(entry: AssetEntry): Promise<StoredBytes> {
  if (entry.sourceKind === 'pigg') return openPiggEntry(entry)
  const data = (await openFile(entry.sourcePath)) ?? new Blob([await readFileBytes(entry.sourcePath)])
  return { data, isCompressed: false }
}
