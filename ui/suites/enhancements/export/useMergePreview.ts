/*
 * Runs a dry-run merge in the worker whenever the set or its files change, and hands the outcome
 * over as a report or an error.
 */
import { useEffect, useState } from 'react'
import type { AnalyzedBoostSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { EnhancementExportFile } from '#ui/defs/enhancements/enhancementFiles.ts'
import type { MergeReport } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { mergeInWorker } from '../merge/mergeInWorker.ts'

type Preview = { report: MergeReport; error?: undefined } | { report?: undefined; error: string }

/**
 * Simulates a merge of the current set while the preview is shown. A result for an older state of the set is ignored.
 */
export function useMergePreview(
  boostSet: AnalyzedBoostSet,
  exported: readonly EnhancementExportFile[],
): Preview | undefined {
  // The files are kept with the result to mark which request it answers.
  const [preview, setPreview] = useState<Preview & { exported: typeof exported }>()
  useEffect(() => {
    // Each run of the effect has its own flag. The cleanup clears it, so a late answer no longer
    // sets the state.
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
  // After a change the state holds the previous result until the new one arrives, and this
  // comparison hides it. It goes by identity, so a new array with equal files also counts as a
  // change.
  return preview?.exported === exported ? preview : undefined
}
