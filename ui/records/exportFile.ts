/** An exported file. Writers set its name and text; a fragment also says how it is merged. */
export interface ExportFile {
  filename: string
  content: string
  /** Relative folder of the export that the file goes into. */
  section?: string
  isFragment?: boolean
  /** The stock file that a fragment is merged into: a relative path with forward slashes. */
  mergeTarget?: string
  mergeInstruction?: string
  structuralMergeReady?: boolean
  manualOnly?: boolean
  /** Stock message keys that the file refers to and the game's own string tables already define. */
  inheritedPStrings?: string[]
}
