import type { PiggFile } from '#bridge/assetViewerChannels.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { listArchive } from '../archives/listArchive.ts'
import type { EntrySource, PiggEntry } from '../entries/assetEntry.ts'
import { sortEntries } from '../entries/sortEntries.ts'

/** An archive in an index: what was read from it, or why it couldn't be read. */
export interface PiggIndexInfo {
  name: string
  path: string
  entryCount?: number
  totalAvailable?: number
  truncated?: boolean
  error?: string
}

export interface IndexProgress {
  /** Called before each archive, with the number of those already read. */
  onProgress?: (done: number, total: number) => void
}

/**
 * Lists archives one after another, each up to `maxEntries`. If one fails, its error is kept and the rest are still
 * read.
 */
export async function indexPiggFiles(
  files: readonly PiggFile[],
  source: EntrySource,
  maxEntries: number,
  { onProgress }: IndexProgress = {},
) {
  const piggMetadata: PiggIndexInfo[] = []
  const found: PiggEntry[][] = []
  for (const { name, absolutePath: path, relativePath } of files) {
    onProgress?.(piggMetadata.length, files.length)
    try {
      const container = { piggFileName: name, piggFilePath: path, piggRelativePath: relativePath || name }
      const { entries, totalAvailable, truncated } = await listArchive(path, { ...source, ...container, maxEntries })
      found.push(entries)
      piggMetadata.push({ name, path, entryCount: entries.length, totalAvailable, truncated })
    } catch (error) {
      piggMetadata.push({ name, path, error: messageOf(error) })
    }
  }
  return {
    entries: sortEntries(found.flat()),
    totalAvailable: piggMetadata.reduce((sum, { totalAvailable = 0 }) => sum + totalAvailable, 0),
    scanErrorCount: piggMetadata.filter(({ error }) => error !== undefined).length,
    piggMetadata,
  }
}
