import { toNumberOr } from '#ui/records/looseValue.ts'
import type { OverrideExport } from './overrideExport.ts'

/** What an export will hold, in figures. A size counts letters. */
export function summarizeExportFiles({ fragments, skipped }: Pick<OverrideExport, 'fragments' | 'skipped'>) {
  const rows = fragments.map(({ filename, section, mergeTarget, content }) => ({
    filename,
    section,
    mergeTarget,
    bytes: content.length,
  }))
  return {
    fileCount: rows.length,
    totalBytes: rows.reduce((sum, { bytes }) => sum + bytes, 0),
    skippedCount: skipped.length,
    rows,
  }
}

export type OverrideExportSummary = ReturnType<typeof summarizeExportFiles>

const KB = 1024

/** Other than for files on the disk, megabytes have one decimal too. */
export function formatExportSize(bytes: unknown): string {
  const size = toNumberOr(bytes, 0)
  if (size < KB) return `${size} B`
  return size < KB * KB ? `${(size / KB).toFixed(1)} KB` : `${(size / KB / KB).toFixed(1)} MB`
}
