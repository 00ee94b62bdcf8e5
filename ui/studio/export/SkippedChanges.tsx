/*
 * Turns the summary's skipped records into up to two warnings, since the two cases need different
 * remedies: reverting a change, or saving it again. With nothing skipped it renders nothing.
 */
import { someOf } from '#ui/export/write/describeBlocks.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import type { OverrideExportSummary } from './exportSummary.ts'

/** Says which changes an export leaves out, and what to do about them. */
export function SkippedChanges({ skippedCount, gone }: Pick<OverrideExportSummary, 'skippedCount' | 'gone'>) {
  // `gone` is a part of the skipped records, so the difference is those with another reason: 5
  // skipped with 2 gone leave 3.
  const others = skippedCount - gone.length
  return (
    <>
      {gone.length > 0 && (
        <Notice tone="warning">
          The game no longer has {someOf(gone)}. Revert {gone.length === 1 ? 'this change' : 'these changes'} in the
          Change Log.
        </Notice>
      )}
      {others > 0 && (
        <Notice tone="warning">
          {others} change record{others === 1 ? '' : 's'} cannot be exported — see the Change Log and re-save them from
          the editor so their canonical file is recorded.
        </Notice>
      )}
    </>
  )
}
