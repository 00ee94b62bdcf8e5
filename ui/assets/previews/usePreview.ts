/*
 * Loads an asset's preview in an effect and owns the object URL that comes with it. Each result is
 * stored with its entry, so a render can tell whether it belongs to the asset now selected. The
 * URL is revoked when the entry changes or the component unmounts.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { type PreviewData, loadPreview } from './loadPreview.ts'

interface Preview {
  data?: PreviewData
  error?: string
}

const revokeUrl = ({ url }: PreviewData) => url && URL.revokeObjectURL(url)

/** Loads the preview of an asset. A result or failure that arrives after another asset was selected is ignored. */
export function usePreview(entry: AssetEntry, onFailed: (reason: string) => void): Preview {
  const [loaded, setLoaded] = useState<Preview & { entry: AssetEntry }>()

  // An effect event sees the latest `onFailed` without being a dependency, so a new callback
  // doesn't load the asset again.
  const fail = useEffectEvent((error: string) => {
    setLoaded({ entry, error })
    onFailed(error)
  })

  useEffect(() => {
    let isWanted = true
    let held: PreviewData | undefined
    loadPreview(entry).then(
      data => {
        // The cleanup has already run and found `held` empty, so a late URL must be revoked here
        // or it would leak.
        if (!isWanted) return revokeUrl(data)
        held = data
        return setLoaded({ entry, data })
      },
      (error: Error) => isWanted && fail(error.message),
    )
    return () => {
      isWanted = false
      if (held) revokeUrl(held)
    }
  }, [entry])

  // Just after a change of entry the state still has the old preview, whose URL is about to be
  // revoked, so nothing is returned until the new one arrives.
  return loaded?.entry === entry ? loaded : {}
}
