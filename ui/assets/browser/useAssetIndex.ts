import { startTransition, useEffect, useEffectEvent, useState } from 'react'
import { toast } from 'sonner'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { setAssetIndexSnapshot } from '../index/assetIndexSnapshot.ts'
import { indexAssetSource } from '../index/indexAssetSource.ts'
import type { AssetSource, SourceValidation } from '../sources/assetSource.ts'
import { getAssetSourceTypeInfo } from '../sources/assetSourceTypes.ts'
import { useAssetSources } from '../sources/useAssetSources.ts'
import { validateAssetSource } from '../sources/validateAssetSource.ts'
import {
  type AssetViewerPageState,
  NO_INDEX,
  assetViewerPageState,
  endLoad,
  subscribeToLoads,
  keepAssetViewerPageState,
} from './assetViewerPageState.ts'
import { MANUAL_FOLDER, MANUAL_PIGG, type ManualLoad } from './manualLoads.ts'
import { NOTHING_SELECTED } from './useSelectedAsset.ts'

/** What the status line shows for a source. Without a source, the last path stays. */
const statusOf = (source: AssetSource | undefined): Partial<AssetViewerPageState> =>
  source
    ? { sourcePath: source.path, sourceStatus: source.status, sourceStatusMessage: source.statusMessage }
    : { sourceStatus: 'unknown', sourceStatusMessage: '' }

const isWorkspace = ({ sourceType }: AssetSource) => getAssetSourceTypeInfo(sourceType).isWorkspace

interface AssetIndexOptions {
  /** Picks the source to start with, unless an earlier browser has left one selected. */
  firstSource: (enabled: readonly AssetSource[]) => AssetSource | undefined
  /** Called after a load. The caller clears its selection, since the entries are new. */
  onLoaded: (status: string) => void
  /** Called when an archive or folder that the user opened can't be loaded. The index stays as it was. */
  onFailed: (status: string) => void
}

/** The sources, and the index of the one that was loaded last. */
export function useAssetIndex({ firstSource, onLoaded, onFailed }: AssetIndexOptions) {
  const { sources, setSourceStatus } = useAssetSources()
  const enabled = sources.filter(source => source.enabled)
  const workspaces = enabled.filter(isWorkspace)
  const findSource = (id: string) => enabled.find(source => source.id === id)

  const [state, setState] = useState<AssetViewerPageState>(() => {
    const kept = assetViewerPageState()
    const selectedSourceId = kept.selectedSourceId || (firstSource(enabled) ?? enabled[0])?.id || ''
    const selectedWorkspaceSourceId = kept.selectedWorkspaceSourceId || workspaces[0]?.id || ''
    return { ...kept, selectedSourceId, selectedWorkspaceSourceId, ...statusOf(findSource(selectedSourceId)) }
  })
  const [progress, setProgress] = useState<{ done: number; total: number }>()
  const [loadNonce, setLoadNonce] = useState(0)
  const change = (patch: Partial<AssetViewerPageState>) => setState(current => ({ ...current, ...patch }))

  useEffect(() => keepAssetViewerPageState(state), [state])
  useEffect(() => setAssetIndexSnapshot(state.entries), [state.entries])

  const showLoad = useEffectEvent((found: Partial<AssetViewerPageState>, status: string) => {
    change(found)
    setLoadNonce(nonce => nonce + 1)
    onLoaded(status)
  })
  useEffect(() => subscribeToLoads((found, status) => showLoad(found, status)), [])

  // Runs in a transition, so that the page stays responsive while a large index is drawn.
  const finish = (found: Partial<AssetViewerPageState>, status: string) =>
    startTransition(() => {
      endLoad(found, status)
      setProgress(undefined)
    })

  /** The source is indexed even if its status can't be stored. */
  function storeStatus(id: string, validation: SourceValidation) {
    try {
      setSourceStatus(id, validation)
    } catch (error) {
      toast.error(messageOf(error))
    }
  }

  const source = findSource(state.selectedSourceId)

  async function indexSource() {
    if (!source) return
    setProgress({ done: 0, total: 0 })
    change({ sourcePath: source.path })
    try {
      const validation = await validateAssetSource(source)
      change({ sourceStatus: validation.status, sourceStatusMessage: validation.statusMessage })
      storeStatus(source.id, validation)
      if (validation.status !== 'available') return finish(NO_INDEX, NOTHING_SELECTED)
      const result = await indexAssetSource(source, { onProgress: (done, total) => setProgress({ done, total }) })
      const found = result.entries.length > 0
      return finish(result, found ? 'Select an asset to preview.' : 'No assets indexed for this source.')
    } catch (error) {
      const failure = { sourceStatus: 'error', sourceStatusMessage: messageOf(error) || 'Scan failed.' } as const
      return finish({ ...NO_INDEX, ...failure }, `Failed to index source: ${messageOf(error)}`)
    }
  }

  /** Loads an archive or folder that the user picks. A failure leaves the index as it was. */
  async function openByHand({ pick, load, empty, failed }: ManualLoad) {
    try {
      const path = await pick()
      if (path === null) return
      setProgress({ done: 0, total: 0 })
      const result = await load(path)
      const sourceStatusMessage = `Loaded manually: ${fileNameOf(path)}`
      const found = { ...result, sourcePath: path, sourceStatus: 'available', sourceStatusMessage } as const
      finish(found, result.entries.length > 0 ? 'Select an asset to preview.' : empty)
    } catch (error) {
      setProgress(undefined)
      onFailed(`${failed}: ${messageOf(error)}`)
    }
  }

  return {
    ...state,
    enabled,
    workspaces,
    source,
    workspace: workspaces.find(({ id }) => id === state.selectedWorkspaceSourceId),
    loadNonce,
    /** How many archives have been read, and of how many. Undefined when nothing is loading. */
    progress,
    chooseSource: (id: string) => {
      const chosen = findSource(id) ?? enabled[0]
      change({ selectedSourceId: chosen?.id ?? '', ...statusOf(chosen) })
    },
    chooseWorkspace: (id: string) => change({ selectedWorkspaceSourceId: id || workspaces[0]?.id || '' }),
    indexSource,
    openPigg: () => openByHand(MANUAL_PIGG),
    /** Opens an archive that was listed among the files of a folder. */
    openArchive: (path: string) => openByHand({ ...MANUAL_PIGG, pick: async () => path }),
    openAssetRoot: () => openByHand(MANUAL_FOLDER),
  }
}
