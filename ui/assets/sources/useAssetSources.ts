import { useState } from 'react'
import {
  type AssetSource,
  type SourceValidation,
  markAssetSourceValidated,
  removeAssetSource,
  setAssetSourceEnabled,
  upsertAssetSource,
} from './assetSource.ts'
import { changeAssetSources, loadAssetSources } from './storedAssetSources.ts'

/** The stored sources, and functions that change them. Changes that other components make don't show up here. */
export function useAssetSources() {
  const [sources, setSources] = useState(loadAssetSources)
  /** Other components have copies of their own, so each change starts from the stored list. */
  const change = (work: (stored: readonly AssetSource[]) => AssetSource[]) => setSources(changeAssetSources(work))

  return {
    sources,
    saveSource: (source: AssetSource) => change(stored => upsertAssetSource(stored, source)),
    deleteSource: (id: string) => change(stored => removeAssetSource(stored, id)),
    setSourceEnabled: (id: string, enabled: boolean) => change(stored => setAssetSourceEnabled(stored, id, enabled)),
    setSourceStatus: (id: string, validation: SourceValidation) =>
      change(stored => markAssetSourceValidated(stored, id, validation)),
  }
}
