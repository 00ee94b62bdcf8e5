/*
 * Describes the two kinds of load by hand as data, so that one routine can run both: it picks a
 * path, loads it, and takes the fitting text from here if the result is empty or the load fails.
 */
import { listArchive } from '../archives/listArchive.ts'
import { pickAssetRoot, pickPiggFile } from '../disk/assetViewerBridge.ts'
import { type AssetIndexResult, indexFolder } from '../index/indexAssetSource.ts'

/** An archive or folder that the user opens without a configured source. */
export interface ManualLoad {
  /**
   * Null means that nothing was picked; the load then ends without touching the index.
   */
  pick: () => Promise<string | null>
  load: (path: string) => Promise<AssetIndexResult>
  /** Shown when nothing was found in it. */
  empty: string
  /**
   * Put before the error's own message, with a colon between them.
   */
  failed: string
}

export const MANUAL_PIGG: ManualLoad = {
  pick: pickPiggFile,
  async load(path) {
    const listing = await listArchive(path, { sourceLabel: 'Manual PIGG', sourceType: 'manual_pigg' })
    // The added fields also overwrite the error count and archive list that an earlier index left
    // in the page state.
    return { ...listing, scanErrorCount: 0, piggMetadata: [] }
  },
  empty: 'No entries found in this PIGG file.',
  failed: 'Failed to load PIGG',
}

export const MANUAL_FOLDER: ManualLoad = {
  pick: pickAssetRoot,
  load: path => indexFolder(path, { sourceLabel: 'Manual Folder', sourceType: 'manual_directory' }),
  empty: 'No asset files found in this folder.',
  failed: 'Failed to load directory',
}
