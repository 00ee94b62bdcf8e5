/** The creation workflows that have starter examples. */
export type WorkflowType = 'powerset' | 'archetype' | 'incarnate' | 'temporary' | 'inherent' | 'animation' | 'npc'

/** The index's summary of a file. Its fields depend on the kind of content. */
export type ReferenceSummary = Readonly<Record<string, unknown>>

/** The fields by which files, and the examples made from them, are filtered. */
interface Classification {
  archetypeLabel: string
  archetypeName: string
  archetypeConfidence: number
  primaryStyle: string
  secondaryStyle: string
  isPlayerUsable: boolean
  isNpcOnly: boolean
  isSpecialCase: boolean
  exampleCategory: string
  exampleCategoryLabel: string
  powerCountLabel: string
  starterLabel: string
  confidence: number
  confidenceLabel: string
  previewSummary: string
  summary: ReferenceSummary
  tags: readonly string[]
  notes: readonly string[]
  warnings: readonly string[]
  /** The path inside the reference data, with `/` between its parts. */
  relativePath: string
}

/** One file of the reference data. */
export interface ReferenceEntry extends Classification {
  id: string
  fileName: string
  extension: string
  parentFolder: string
  topLevelFolder: string
  inferredContentType: string
  /** Empty for files that no workflow can use. */
  workflowType: WorkflowType | ''
  recognized: boolean
  needsReview: boolean
  displayTitle: string
  displaySubtitle: string
  starterRankScore: number
  starterSuitable: boolean
}

/** A file that is a good start for a new record, with its whole text. */
export interface StarterExample extends Classification {
  id: string
  entryId: string
  workflowType: WorkflowType
  contentType: string
  sourceContentType: string
  title: string
  subtitle: string
  description: string
  difficulty: string
  sourceFilePath: string
  sourceFileName: string
  sourceFolder: string
  /** The block to take from the file; empty for the first. */
  targetName: string
  rankScore: number
  powerCount: number
  /** Empty in shipped data if another example of the same file has the text. */
  rawContent: string
}

export interface ReferenceIndexStats {
  fileCount: number
  recognizedCount: number
  unclassifiedCount: number
  byContentType: readonly { contentType: string; count: number }[]
  byExtension: readonly { extension: string; count: number }[]
  starterExampleCount: number
}

export interface ReferenceIndex {
  schemaVersion: number
  generatedAt: string
  generator: string
  sourceRoot: string
  stats: ReferenceIndexStats
  entries: readonly ReferenceEntry[]
}

/** The folder of the reference data. Paths in the index are relative to it. */
export const REFERENCE_ROOT = 'src/reference-data'

export const EMPTY_REFERENCE_INDEX: Readonly<ReferenceIndex> = Object.freeze({
  schemaVersion: 1,
  generatedAt: '',
  generator: '',
  sourceRoot: REFERENCE_ROOT,
  stats: Object.freeze({
    fileCount: 0,
    recognizedCount: 0,
    unclassifiedCount: 0,
    byContentType: [],
    byExtension: [],
    starterExampleCount: 0,
  }),
  entries: [],
})
