import { useEffect, useState } from 'react'
import type { AnalyzedSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { mergeEnhancementSetIntoCanonical, type MergeReport } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import type { RecipeIndex } from '#ui/defs/enhancements/recipeIndex.ts'
import { stockFiles } from '../useSetExport.ts'

/** What a merge would do with the set as it is now. It runs while somebody looks, and an older answer never wins. */
export function useMergePreview(set: AnalyzedSet, recipeIndex: RecipeIndex): MergeReport | undefined {
  const [preview, setPreview] = useState<{ set: AnalyzedSet; report: MergeReport }>()
  useEffect(() => {
    if (!set.boostSet.Name) return
    let isCurrent = true
    void mergeEnhancementSetIntoCanonical(set, recipeIndex, { files: stockFiles(), dryRun: true }).then(
      report => isCurrent && setPreview({ set, report }),
      // The panel says why the set has no files.
      () => undefined,
    )
    return () => {
      isCurrent = false
    }
  }, [set, recipeIndex])
  return preview?.set === set ? preview.report : undefined
}
