import type { ReadinessStatus } from './readiness.ts'

export const MERGE_STRATEGY = {
  /** The files are fragments that a merge step folds into stock files. */
  STRUCTURAL_MERGE: 'structural-merge',
  /** The files are added as they are. */
  COPY_ASSET: 'copy-asset',
} as const

export const EXPECTED_BINNER_RESULT = {
  EXPECTED_TO_BIN: 'expected-to-bin',
  FRAGMENT_ONLY: 'fragment-only',
} as const

export const IMPLEMENTATION_STATE = {
  PARTIALLY_IMPLEMENTED: 'partially-implemented',
  FRAGMENT_ONLY: 'fragment-only',
} as const

type ValueOf<Table> = Table[keyof Table]

/** How exported files lie in their folder: under a named root, or at their paths in the server's data. */
export type ExportLayout = 'legacy' | 'serverDataMirror'

/** What a creation suite emits, where it belongs on the server, and how far its automatic route is proven. */
export interface SuiteContract {
  readonly suiteKey: string
  readonly suiteName: string
  /** The name of the type in these contracts. For some suites, the store uses another one. */
  readonly entityType: string
  readonly readinessStatus: ReadinessStatus
  readonly implementationState?: ValueOf<typeof IMPLEMENTATION_STATE>
  readonly mergeStrategy: ValueOf<typeof MERGE_STRATEGY>
  readonly preferredExportLayout: ExportLayout
  readonly creationFolderConvention: 'none' | 'entityName' | 'linkedCreation'
  readonly filesEmitted: readonly string[]
  /** The first one is used for files that name no folder. */
  readonly targetFoldersUnderLocaldata: readonly string[]
  readonly expectedLiveFileStructure: readonly string[]
  readonly requiredCompanionFiles: readonly string[]
  readonly validationRules: readonly string[]
  readonly expectedBinnerResult: ValueOf<typeof EXPECTED_BINNER_RESULT>
  readonly binnerProof?: boolean
  readonly proofCommand?: string
  /** Empty when nothing gates automatic deployment. */
  readonly automaticDeployBlockedReason: string
  readonly flowBreakdown?: {
    readonly automaticSupported: readonly string[]
    readonly fragment: readonly string[]
    readonly manualOnly: readonly string[]
    readonly unsupportedBlocked: readonly string[]
  }
  /** The first entry is what the user reads; all of them go into the contract file. */
  readonly knownLimitations: readonly string[]
  readonly aliases: readonly string[]
}
