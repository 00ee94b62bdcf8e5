import type { AssetEntry } from '../entries/assetEntry.ts'
import type { PiggIndexInfo } from '../index/indexPiggFiles.ts'
import type { AssetSourceStatus } from '../sources/assetSource.ts'

/** What an asset browser leaves to the next one, on the page or in a dialog. Nothing of it is stored. */
export interface AssetViewerPageState {
  selectedSourceId: string
  selectedWorkspaceSourceId: string
  /** What was indexed or opened last. */
  sourcePath: string
  sourceStatus: AssetSourceStatus
  sourceStatusMessage: string
  entries: readonly AssetEntry[]
  /** The archives of the index, where it is one of several. */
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
