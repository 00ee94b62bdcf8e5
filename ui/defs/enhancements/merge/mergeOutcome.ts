import { messageOf } from '#ui/records/messageOf.ts'

/** What a merge makes of one file. */
export type MergeResultType =
  | 'merged_new'
  | 'merged_update'
  | 'skipped_identical'
  | 'conflict_duplicate_name'
  | 'conflict_structural_mismatch'
  /** The file has recipe fields that only a person can merge. */
  | 'fragment_only_manual_required'
  /** Message stores are not merged here. */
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
  /** Of recipes: whether they can be merged without a hand, and what happens to each. */
  safety?: boolean
  idempotent?: boolean
  actionSummary?: ActionSummary
}

/** What stops the merge of one file, in words for the user. */
export class MergeFailure extends Error {
  readonly resultType: MergeResultType

  constructor(resultType: MergeResultType, message: string) {
    super(message)
    this.resultType = resultType
  }
}

/** Whatever nobody foresaw counts as a file that can't be understood. */
export const failedOutcome = (cause: unknown): MergeOutcome => ({
  success: false,
  resultType: cause instanceof MergeFailure ? cause.resultType : 'error_parse_failure',
  message: messageOf(cause),
})
