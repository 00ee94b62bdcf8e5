/*
 * Renders one finished export attempt as a notice whose tone and title follow `success`, with a
 * paragraph for each detail that the attempt carries.
 */
import { Notice } from '#ui/kit/Notice.tsx'
import type { EnhancementExportAttempt } from '../useSetExport.ts'

/** The result of the last export or simulated merge. */
export function LastAttempt(attempt: EnhancementExportAttempt) {
  const { mode, timestamp, success, fileCount, report, stringSummary, error } = attempt
  const summary = report?.summary
  // Each entry is a text or a falsy value, and the map below skips the falsy ones. The texts
  // double as React keys, so no two lines may be equal. A failed fragment export shows no file
  // count, even when `fileCount` is set.
  const lines = [
    mode === 'merge' &&
      'Dry-run simulation only — no canonical files were modified. Run the Merge Tool against real game data to apply these operations.',
    timestamp.toLocaleString(),
    summary &&
      `New: ${summary.new} | Updated: ${summary.updated} | Skipped: ${summary.skipped} | Conflicts: ${summary.conflicts} | Errors: ${summary.errors}`,
    mode === 'fragment' && success && `Exported ${fileCount} file(s)`,
    stringSummary &&
      `Strings: ${stringSummary.generated} generated, ${stringSummary.inherited} inherited, ${stringSummary.literal} literal`,
    error && `Error: ${error}`,
  ]
  const what = mode === 'merge' ? 'Merge Simulation' : 'Fragment Export'
  return (
    <Notice tone={success ? 'success' : 'error'} title={`${what} ${success ? 'Complete' : 'Failed'}`}>
      <div className="text-sm">{lines.map(line => line && <p key={line}>{line}</p>)}</div>
    </Notice>
  )
}
