import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'

type FileTerms = Omit<ExportFile, 'content'>

/** A small complete record, with its files in order. The expected texts are in the folder `samples/<type>`. */
export interface Sample<R> {
  readonly record: Loose<R>
  readonly files: readonly FileTerms[]
}

/** A file that is merged, by the merge tool, into the stock file at this path. */
export const fragmentOf = (mergeTarget: string, mergeInstruction: string, inheritedPStrings?: string[]): FileTerms => ({
  filename: mergeTarget.split('/').at(-1) ?? '',
  isFragment: true,
  structuralMergeReady: true,
  manualOnly: false,
  mergeTarget,
  mergeInstruction,
  ...(inheritedPStrings && { inheritedPStrings }),
})
