import type { ExportFile } from '#ui/records/exportFile.ts'

export interface FragmentOptions {
  manualOnly?: boolean
  inheritedPStrings?: readonly string[]
}

/** A file that is merged into one of the game's own files instead of standing beside it. */
export function makeFragment(
  filename: string,
  content: string,
  mergeTarget: string,
  mergeInstruction: string,
  { manualOnly = false, inheritedPStrings }: FragmentOptions = {},
): ExportFile {
  return {
    filename,
    content,
    isFragment: true,
    structuralMergeReady: !manualOnly,
    manualOnly,
    mergeTarget,
    mergeInstruction,
    ...(inheritedPStrings && { inheritedPStrings: [...inheritedPStrings] }),
  }
}
