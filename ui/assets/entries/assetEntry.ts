import { type AssetKind, describeKind } from './assetTypes.ts'

/** The most assets in an index, however many files a source has. */
export const MAX_INDEXED_ASSETS = 25_000

/** The source that an entry was found through; a file or folder opened by hand has no id. */
export interface EntrySource {
  sourceId?: string | null
  sourceLabel?: string | null
  sourceType?: string | null
}

interface IndexedAsset extends AssetKind, Required<EntrySource> {
  /** Unique within one archive or one folder listing. */
  id: string
  index: number
  name: string
  /** With `/` between its parts. */
  relativePath: string
  /** The file on the disk: the asset itself, or the archive that holds it. */
  sourcePath: string
  modifiedTimeMs: number | null
}

export interface PiggEntry extends IndexedAsset {
  sourceKind: 'pigg'
  offset: number
  storedSize: number
  uncompressedSize: number
  isCompressed: boolean
  /** Seconds since 1970. */
  timestamp: number
  /** The `fileState` of the archive that was listed. */
  archiveState?: string | undefined
  /** Where the archive was found. An archive opened by hand leaves these out. */
  piggFileName?: string
  piggFilePath?: string
  piggRelativePath?: string
}

export interface DirectoryEntry extends IndexedAsset {
  sourceKind: 'directory'
  size: number
  /** The folder that was listed. */
  rootPath: string
}

/** One indexed asset, in an archive or in a folder. */
export type AssetEntry = PiggEntry | DirectoryEntry

/** The fields that entries of archives and of folders have in common. */
export const describeAsset = (index: number, relativePath: string, name: string, source: EntrySource) => ({
  id: `${index}-${relativePath}`,
  index,
  name,
  relativePath,
  sourceId: source.sourceId ?? null,
  sourceLabel: source.sourceLabel ?? null,
  sourceType: source.sourceType ?? null,
  // Spread last, because an object that starts with a spread takes ten times as long to create.
  ...describeKind(relativePath, name),
})
