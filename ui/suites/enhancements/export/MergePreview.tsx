/*
 * Shows the outcome of a trial merge: the counts, one card for each operation, and a closing
 * notice on whether the whole run succeeded. `useMergePreview` gives undefined while the trial
 * runs, then either a report or an error; the component returns early unless there is a report.
 * `Operation` draws a card from one entry of that report and looks up its badge in `RESULTS`.
 */
import { CircleCheck, CircleX, FileText } from 'lucide-react'
import type { AnalyzedBoostSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { EnhancementExportFile } from '#ui/defs/enhancements/enhancementFiles.ts'
import type { MergeOperation, MergeSummary } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import type { MergeResultType } from '#ui/defs/enhancements/merge/mergeOutcome.ts'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { type Badge, Badges } from '../Badges.tsx'
import { useMergePreview } from './useMergePreview.ts'

/**
 * The Record type demands an entry for each `MergeResultType`, so a new result type does not
 * compile until it has a badge here. Both conflict types share one text, as do both error types,
 * so the badge alone does not tell them apart.
 */
const RESULTS: Readonly<Record<MergeResultType, Badge>> = {
  merged_new: { text: 'NEW', variant: 'success' },
  merged_update: { text: 'UPDATE', variant: 'info' },
  skipped_identical: { text: 'IDENTICAL' },
  conflict_duplicate_name: { text: 'CONFLICT', variant: 'error' },
  conflict_structural_mismatch: { text: 'CONFLICT', variant: 'error' },
  error_target_missing: { text: 'ERROR', variant: 'error' },
  error_parse_failure: { text: 'ERROR', variant: 'error' },
  fragment_only: { text: 'FRAGMENT-ONLY', variant: 'warning' },
  fragment_only_manual_required: { text: 'MANUAL MERGE REQUIRED', variant: 'warning' },
}

/**
 * The order here is the order of the columns. The grid below is fixed at five columns, so a sixth
 * entry would wrap unless that class changes too. `key` picks the number from the summary.
 */
const COUNTS: readonly (readonly [key: keyof MergeSummary, label: string, tone: string])[] = [
  ['new', 'New', 'text-success'],
  ['updated', 'Updated', 'text-info'],
  ['skipped', 'Skipped', 'text-muted'],
  ['conflicts', 'Conflicts', 'text-danger'],
  ['errors', 'Errors', 'text-warning'],
]

interface MergePreviewProps {
  boostSet: AnalyzedBoostSet
  /** The files that an export of the set writes. */
  files: readonly EnhancementExportFile[]
}

/** Shows what a merge would do, file by file. */
export function MergePreview({ boostSet, files }: MergePreviewProps) {
  const preview = useMergePreview(boostSet, files)
  // Undefined means that no result for these files has arrived yet. That is the case again
  // whenever `files` changes, so the loading state then replaces the old report.
  if (!preview) return <LoadingState label="Trying the merge" />
  if (!preview.report) return <Notice tone="error" title={`The merge could not be tried: ${preview.error}`} />
  // The cards are keyed by `file`, so React needs each file to occur only once in `operations`.
  const { summary, operations, success } = preview.report
  return (
    <section className="grid gap-3">
      <h3 className="font-semibold">Merge Preview (Dry Run)</h3>
      <dl className="grid grid-cols-5 gap-2 text-center">
        {COUNTS.map(([key, label, tone]) => (
          <div key={key} className="rounded-lg border border-line p-2">
            <dt className="text-xs text-muted">{label}</dt>
            <dd className={`text-xl font-semibold ${tone}`}>{summary[key]}</dd>
          </div>
        ))}
      </dl>
      <ul className="grid max-h-96 gap-2 overflow-y-auto">
        {operations.map(operation => (
          <Operation key={operation.file} {...operation} />
        ))}
      </ul>
      {success ? (
        <Notice tone="success">
          <p>
            <b>Simulation safe:</b> All operations are idempotent. This preview is a dry run against an in-memory
            filesystem — when you run the real Merge Tool, existing targets will be backed up before modification.
          </p>
        </Notice>
      ) : (
        <Notice tone="error">
          <p>
            <b>Merge conflicts detected:</b> {summary.conflicts} conflict(s) and {summary.errors} error(s) must be
            resolved.
          </p>
        </Notice>
      )}
    </section>
  )
}

/**
 * Draws the card of one operation. The `success` used here belongs to this operation, while the
 * closing notice above follows the `success` of the whole report.
 */
function Operation(operation: MergeOperation) {
  const { file, resultType, dryRun, success, targetPath, message, stagedPath, backupPath } = operation
  const { safety, idempotent, actionSummary } = operation
  // Optional parts become falsy entries, which the map below skips. `safety` is compared with
  // undefined because false is a result to show: false with `idempotent` true gives "Safety:
  // manual/unsafe | Idempotent: yes".
  const lines = [
    `Target: ${targetPath}`,
    message,
    stagedPath && `Staged: ${stagedPath}`,
    safety !== undefined &&
      `Safety: ${safety ? 'auto-merge safe' : 'manual/unsafe'} | Idempotent: ${idempotent ? 'yes' : 'no'}`,
    actionSummary &&
      `Recipe actions: +${actionSummary.new} new, ~${actionSummary.updated} updated, =${actionSummary.skipped} identical`,
    backupPath && `Backup: ${backupPath}`,
  ]
  const Icon = success ? CircleCheck : CircleX
  return (
    <li className="grid gap-0.5 rounded-lg border border-line p-2 text-sm">
      <div className="tm-row">
        <FileText aria-hidden className="size-4 text-muted" />
        <span className="font-medium wrap-anywhere">{file}</span>
        <Badges of={[RESULTS[resultType], dryRun && { text: 'DRY RUN' }]} />
        <Icon aria-hidden className={`ml-auto size-4 ${success ? 'text-success' : 'text-danger'}`} />
      </div>
      {lines.map(
        line =>
          line && (
            <p key={line} className="wrap-anywhere text-muted">
              {line}
            </p>
          ),
      )}
    </li>
  )
}
