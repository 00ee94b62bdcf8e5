import { useEffect, useEffectEvent, useState } from 'react'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { type PreviewData, loadPreview } from './loadPreview.ts'

interface Preview {
  data?: PreviewData
  error?: string
}

const giveBack = ({ url }: PreviewData) => url && URL.revokeObjectURL(url)

/** Loads what an asset's preview needs. What arrives after another asset was selected is dropped, its failure too. */
export function usePreview(entry: AssetEntry, onFailed: (reason: string) => void): Preview {
  const [loaded, setLoaded] = useState<Preview & { entry: AssetEntry }>()

  const fail = useEffectEvent((error: string) => {
    setLoaded({ entry, error })
    onFailed(error)
  })

  useEffect(() => {
    let isWanted = true
    let held: PreviewData | undefined
    loadPreview(entry).then(
      data => {
        if (!isWanted) return giveBack(data)
        held = data
        return setLoaded({ entry, data })
      },
      (error: Error) => isWanted && fail(error.message),
    )
    return () => {
      isWanted = false
      if (held) giveBack(held)
    }
  }, [entry])

  return loaded?.entry === entry ? loaded : {}
}
