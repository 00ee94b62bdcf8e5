import { messageOf } from '#ui/records/messageOf.ts'

/** The result of merging one file. */
export type MergeResultType =
  | 'merged_new'
  | 'merged_update'
  | 'skipped_identical'
  | 'conflict_duplicate_name'
  | 'conflict_structural_mismatch'
  /** The file has recipe fields that only a person can merge. */
  | 'fragment_only_manual_required'
  /** String tables are not merged here. */
  | 'fragment_only'
  | 'error_target_missing'
  | 'error_parse_failure'

export interface ActionSummary {
  new: number
  updated: number
  skipped: number
}

export interface MergeOutcome {
  success: boolean
  resultType: MergeResultType
  message: string
  backupPath?: string
  /** Whether recipes can be merged automatically. This and the fields below are only set for recipes. */
  safety?: boolean
  idempotent?: boolean
  actionSummary?: ActionSummary
}

/** The reason why a file can't be merged, in words for the user. */
export class MergeFailure extends Error {
  readonly resultType: MergeResultType

  constructor(resultType: MergeResultType, message: string) {
    super(message)
    this.resultType = resultType
  }
}

/** The outcome of a merge that failed. An unexpected error counts as a file that can't be read. */
export const failedOutcome = (cause: unknown): MergeOutcome => ({
  success: false,
  resultType: cause instanceof MergeFailure ? cause.resultType : 'error_parse_failure',
  message: messageOf(cause),
})
