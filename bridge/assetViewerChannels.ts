/*
 * Describes the calls by which the page reaches asset files on disk: picking, listing, checking,
 * reading, unpacking and writing them. The channel types say what goes in and comes back, and the
 * method table gives each channel the name under which the page's bridge offers it. File contents
 * cross as base64 text in both directions.
 */
import type { Call } from './call.ts'

export interface ListedFile {
  name: string
  /** Below the listed folder, with `/` between the parts. */
  relativePath: string
  absolutePath: string
  /** With the dot, in lower case. */
  extension: string
  size: number
  /**
   * Null stands for an unknown time, so whoever sorts or compares by it must handle that case.
   */
  modifiedTimeMs: number | null
}

/**
 * A listing has no `ok` field. A failure shows in `error`, and `files` is there even then.
 */
export interface DirectoryListing {
  files: readonly ListedFile[]
  /** The listing stopped at its cap. */
  truncated: boolean
  scannedCount?: number
  errorCount?: number
  error?: string
}

export interface PiggFile {
  name: string
  absolutePath: string
  relativePath: string
  size: number
}

/**
 * `status` is for code to branch on, `message` for people to read. `pathKind` tells what was found
 * at the path, whatever kind was expected.
 */
export interface SourcePathValidation {
  ok: boolean
  status: 'available' | 'invalid' | 'missing' | 'inaccessible' | 'error'
  message: string
  pathKind: 'directory' | 'file' | 'other' | 'unknown'
}

/**
 * Joined to the input of both writing channels. Their answer then tells by `isKept` whether the
 * existing file was left alone.
 */
interface Sparing {
  /** A file of other content stays as it is. */
  spares?: boolean
}

export interface WrittenAsset {
  destinationPath: string
  /** Nothing was written: a file of other content stands there. */
  isKept?: boolean
}

/**
 * Channels declared with `Call` answer with `ok` and, on failure, an `error` text. The two
 * pickers, the listing and the path check give their own shapes instead, and a picker's null means
 * that there is no path.
 */
export interface AssetViewerChannels {
  'asset-viewer:pick-pigg-file': { takes: undefined; gives: string | null }
  'asset-viewer:pick-asset-root': { takes: undefined; gives: string | null }
  'asset-viewer:list-directory': { takes: { rootPath: string; maxEntries?: number }; gives: DirectoryListing }
  'asset-viewer:read-file-base64': Call<{ filePath: string }, { data: string }>
  /** Puts the file into one of the page's file inputs, named by its id. */
  'asset-viewer:give-file': Call<{ filePath: string; inputId: string }>
  'asset-viewer:validate-source-path': {
    takes: {
      path: string
      expectedPathKind?: 'file' | 'directory' | 'either'
      requiredExtensions?: readonly string[]
    }
    gives: SourcePathValidation
  }
  'asset-viewer:reveal-in-folder': Call<{ path: string }>
  'asset-viewer:copy-file-to-directory': Call<
    { sourceFilePath: string; destinationRoot: string; relativePath?: string } & Sparing,
    WrittenAsset
  >
  'asset-viewer:write-base64-to-directory': Call<
    { destinationRoot: string; relativePath: string; dataBase64: string } & Sparing,
    WrittenAsset
  >
  'asset-viewer:read-file-slice-base64': Call<
    { filePath: string; offset: number; length: number },
    { data: string; bytesRead: number; fileState: string }
  >
  'asset-viewer:read-pigg-entry-base64': Call<
    {
      /**
       * The entry is found by its place in the archive, not by its name. An offset from an older
       * listing could therefore point at other data, which is what `archiveState` is there to
       * detect.
       */
      piggPath: string
      offset: number
      storedSize: number
      uncompressedSize: number
      /** The `fileState` of the archive when the entry was listed. */
      archiveState?: string | undefined
    },
    { data: string }
  >
  'asset-viewer:inflate-base64': Call<{ data: string }, { data: string }>
  'asset-viewer:discover-pigg-files': Call<
    { directoryPath: string; maxDepth?: number },
    { piggFiles: readonly PiggFile[]; errorCount: number; discoveredCount: number }
  >
}

/**
 * `as const` keeps each channel name as a literal, from which the bridge derives the method's
 * input and answer. `satisfies` rejects a name that is no channel here, but doesn't notice a
 * channel without a method.
 */
export const ASSET_VIEWER_METHODS = {
  pickPiggFile: 'asset-viewer:pick-pigg-file',
  pickAssetRoot: 'asset-viewer:pick-asset-root',
  listDirectory: 'asset-viewer:list-directory',
  validateSourcePath: 'asset-viewer:validate-source-path',
  revealInFolder: 'asset-viewer:reveal-in-folder',
  copyFileToDirectory: 'asset-viewer:copy-file-to-directory',
  writeBase64ToDirectory: 'asset-viewer:write-base64-to-directory',
  giveFile: 'asset-viewer:give-file',
  readFileBase64: 'asset-viewer:read-file-base64',
  readFileSliceBase64: 'asset-viewer:read-file-slice-base64',
  readPiggEntryBase64: 'asset-viewer:read-pigg-entry-base64',
  inflateBase64: 'asset-viewer:inflate-base64',
  discoverPiggFiles: 'asset-viewer:discover-pigg-files',
} as const satisfies Record<string, keyof AssetViewerChannels>
