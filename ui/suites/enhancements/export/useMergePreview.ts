import { useEffect, useState } from 'react'
import type { EnhancementExportFile } from '#ui/defs/enhancements/enhancementFiles.ts'
import type { AnalyzedBoostSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { MergeReport } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { mergeInWorker } from '../merge/mergeInWorker.ts'

type Preview = { report: MergeReport; error?: undefined } | { report?: undefined; error: string }

/** What a merge would do with the set as it is now. It runs while somebody looks, and an older answer never wins. */
export function useMergePreview(
  boostSet: AnalyzedBoostSet,
  exported: readonly EnhancementExportFile[],
): Preview | undefined {
  const [preview, setPreview] = useState<Preview & { exported: typeof exported }>()
  useEffect(() => {
    let isCurrent = true
    const show = (shown: Preview) => isCurrent && setPreview({ ...shown, exported })
    void mergeInWorker({ boostSet, exported }, { dryRun: true }).then(
      report => show({ report }),
      cause => show({ error: messageOf(cause) }),
    )
    return () => {
      isCurrent = false
    }
  }, [boostSet, exported])
  return preview?.exported === exported ? preview : undefined
}
