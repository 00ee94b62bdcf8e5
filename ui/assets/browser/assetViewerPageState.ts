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

/** What a load has found, and what the preview says of it. */
type TellLoad = (found: Partial<AssetViewerPageState>, status: string) => void

const browsers = new Set<TellLoad>()

/** Calls a browser at the end of every load. Answers how to stop. */
export function followLoads(tell: TellLoad): () => void {
  browsers.add(tell)
  return () => void browsers.delete(tell)
}

/** Keeps what was loaded. Whoever left the page meanwhile finds it there, also when they are back already. */
export const endLoad: TellLoad = (found, status) => {
  kept = { ...kept, ...found }
  for (const tell of browsers) tell(found, status)
}
