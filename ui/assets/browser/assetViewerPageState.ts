import type { AssetEntry } from '../entries/assetEntry.ts'
import type { PiggIndexInfo } from '../index/indexPiggFiles.ts'
import type { AssetSourceStatus } from '../sources/assetSource.ts'

/** The state that the next asset browser starts with, on the page or in a dialog. It is kept in memory only. */
export interface AssetViewerPageState {
  selectedSourceId: string
  selectedWorkspaceSourceId: string
  /** The path that was indexed or opened last. */
  sourcePath: string
  sourceStatus: AssetSourceStatus
  sourceStatusMessage: string
  entries: readonly AssetEntry[]
  /** The archives, if several were indexed together. */
  piggMetadata: readonly PiggIndexInfo[]
  truncated: boolean
  totalAvailable: number
  scanErrorCount: number
}

export const NO_INDEX = {
  entries: [],
  piggMetadata: [],
  truncated: false,
  totalAvailable: 0,
  scanErrorCount: 0,
} satisfies Partial<AssetViewerPageState>

let kept: AssetViewerPageState = {
  selectedSourceId: '',
  selectedWorkspaceSourceId: '',
  sourcePath: '',
  sourceStatus: 'unknown',
  sourceStatusMessage: '',
  ...NO_INDEX,
}

export const assetViewerPageState = () => kept

export function keepAssetViewerPageState(state: AssetViewerPageState) {
  kept = state
}

/** Gets the result of a load, and the text to show in place of a preview. */
type LoadListener = (found: Partial<AssetViewerPageState>, status: string) => void

const listeners = new Set<LoadListener>()

/** Calls the listener after every load. Returns a function that stops this. */
export function subscribeToLoads(listener: LoadListener): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * Keeps the loaded index, so that it isn't lost if the user left the page during the load, and tells every open
 * browser.
 */
export const endLoad: LoadListener = (found, status) => {
  kept = { ...kept, ...found }
  for (const listener of listeners) listener(found, status)
}
