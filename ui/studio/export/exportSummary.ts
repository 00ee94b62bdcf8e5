import { toNumberOr } from '#ui/records/looseValue.ts'
import { GONE, type OverrideExport } from './overrideExport.ts'

/** Counts the files of an export and their sizes, in characters instead of bytes. */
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
    gone: skipped.filter(({ reason }) => reason === GONE).map(({ canonicalRef }) => canonicalRef),
    rows,
  }
}

export type OverrideExportSummary = ReturnType<typeof summarizeExportFiles>

const KB = 1024

/** Unlike in `formatAssetBytes`, megabytes have one decimal. */
export function formatExportSize(bytes: unknown): string {
  const size = toNumberOr(bytes, 0)
  if (size < KB) return `${size} B`
  return size < KB * KB ? `${(size / KB).toFixed(1)} KB` : `${(size / KB / KB).toFixed(1)} MB`
}
