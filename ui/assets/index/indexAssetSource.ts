import type { PiggFile } from '#bridge/assetViewerChannels.ts'
import { listArchive } from '../archives/listArchive.ts'
import { discoverPiggFiles, listDirectory, validateSourcePath } from '../disk/assetViewerBridge.ts'
import { type AssetEntry, type EntrySource, MAX_INDEXED_ASSETS } from '../entries/assetEntry.ts'
import type { AssetSource } from '../sources/assetSource.ts'
import { type IndexProgress, type PiggIndexInfo, indexPiggFiles } from './indexPiggFiles.ts'
import { listDirectoryEntries } from './listDirectoryEntries.ts'

export interface AssetIndexResult {
  /** Sorted by their paths. */
  entries: readonly AssetEntry[]
  /** The index has reached its limit, so assets may be missing. */
  truncated: boolean
  totalAvailable: number
  /** How many archives, folders and files could not be read. */
  scanErrorCount: number
  /** One for each archive of a folder. */
  piggMetadata: readonly PiggIndexInfo[]
}

const isPiggPath = (path: string) => path.toLowerCase().endsWith('.pigg')

const fileName = (path: string) => path.slice(Math.max(path.lastIndexOf('/'), path.lastIndexOf('\\')) + 1)

async function indexArchive(path: string, source: EntrySource): Promise<AssetIndexResult> {
  const name = fileName(path)
  const container = { piggFileName: name, piggFilePath: path, piggRelativePath: name }
  return { ...(await listArchive(path, { ...source, ...container })), scanErrorCount: 0, piggMetadata: [] }
}

const hasCutArchive = ({ piggMetadata }: Pick<AssetIndexResult, 'piggMetadata'>) =>
  piggMetadata.some(({ truncated }) => truncated)

/** Lists the entries of all archives. If there are too many for one index, each archive gets an equal share. */
async function indexArchives(
  { piggFiles, errorCount }: { piggFiles: readonly PiggFile[]; errorCount: number },
  source: EntrySource,
  progress: IndexProgress,
): Promise<AssetIndexResult> {
  const share = Math.ceil(MAX_INDEXED_ASSETS / piggFiles.length)
  const shared = await indexPiggFiles(piggFiles, source, share, progress)
  const isCutNeedlessly = hasCutArchive(shared) && shared.totalAvailable <= MAX_INDEXED_ASSETS
  const found = isCutNeedlessly ? await indexPiggFiles(piggFiles, source, MAX_INDEXED_ASSETS, progress) : shared
  return {
    ...found,
    entries: found.entries.slice(0, MAX_INDEXED_ASSETS),
    truncated: found.entries.length >= MAX_INDEXED_ASSETS || hasCutArchive(found),
    scanErrorCount: found.scanErrorCount + errorCount,
  }
}

async function indexLibrary(path: string, source: EntrySource, progress: IndexProgress): Promise<AssetIndexResult> {
  const { pathKind } = await validateSourcePath({ path, expectedPathKind: 'either', requiredExtensions: ['.pigg'] })
  if (pathKind === 'file') return indexArchive(path, source)
  if (pathKind !== 'directory') {
    throw new Error('PIGG Library source must be a .pigg file or a directory containing .pigg files.')
  }
  const found = await discoverPiggFiles(path)
  if (found.piggFiles.length === 0) throw new Error('No .pigg files found in the selected directory.')
  return indexArchives(found, source, progress)
}

/** Lists the archives in a game folder. Returns undefined if there are none, or if the search fails. */
async function indexClient(path: string, source: EntrySource, progress: IndexProgress) {
  try {
    const found = await discoverPiggFiles(path)
    return found.piggFiles.length > 0 ? await indexArchives(found, source, progress) : undefined
  } catch {
    return undefined
  }
}

/** Lists the files of a folder without looking into archives. */
export async function indexFolder(path: string, source: EntrySource): Promise<AssetIndexResult> {
  const { files, truncated, scannedCount, errorCount = 0, error } = await listDirectory(path)
  if (error) throw new Error(error)
  const entries = listDirectoryEntries(path, files, source)
  return {
    entries,
    truncated,
    totalAvailable: scannedCount || entries.length,
    scanErrorCount: errorCount,
    piggMetadata: [],
  }
}

/** Lists what a source holds: the entries of its archives, or its files. */
export async function indexAssetSource(source: AssetSource, progress: IndexProgress = {}): Promise<AssetIndexResult> {
  const { id, label, sourceType } = source
  const path = source.path.trim()
  if (!path) throw new Error('Source path is not configured.')
  const origin = { sourceId: id, sourceLabel: label, sourceType }

  if (sourceType === 'pigg_library' || isPiggPath(path)) return indexLibrary(path, origin, progress)
  const isGameFolder = sourceType === 'client_assets' || sourceType === 'geo_library'
  return (isGameFolder && (await indexClient(path, origin, progress))) || indexFolder(path, origin)
}
