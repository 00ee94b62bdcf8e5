/*
 * Draws the matches of the library's filters as a list of buttons, with the number of files above
 * it. The number and the notices follow the current matches at once, while the rows follow a
 * deferred copy and may lag behind for a moment. The list and its rows are memoised, which saves
 * work only while all their props stay the same, `onSelect` included.
 */
import { memo, useDeferredValue } from 'react'
import { classes } from '#ui/kit/classes.ts'
import { counted } from '#ui/kit/counted.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { useArrowKeys } from '#ui/kit/useArrowKeys.ts'
import { starterLabelTone } from '#ui/reference/details/suiteTypes.ts'
import type { ReferenceEntry } from '#ui/reference/library/referenceIndex.ts'

/** The most files that are listed. A longer list would take too long to draw. */
export const REFERENCE_LIST_LIMIT = 450

interface EntryListProps {
  matches: readonly ReferenceEntry[]
  /**
   * May name a file that is not among the matches or lies beyond the limit. Then no row is marked
   * as selected.
   */
  selectedId: string
  flaggedIds: readonly string[]
  onSelect: (id: string) => void
}

export function EntryList({ matches, ...rest }: EntryListProps) {
  // Counts all matches, not just the rows drawn. With 500 matches, the notice speaks of the first
  // 450 and of 50 additional files.
  const count = matches.length
  // Typing stays fast, because the rows may be drawn a moment later.
  const drawn = useDeferredValue(matches)
  return (
    <>
      <p role="status" className="text-sm text-muted">
        {counted(count, 'file')} match current filters.
      </p>
      {count > REFERENCE_LIST_LIMIT && (
        <Notice tone="info">
          Showing the first {REFERENCE_LIST_LIMIT} matches. Refine filters to inspect {count - REFERENCE_LIST_LIMIT}{' '}
          additional files.
        </Notice>
      )}
      {count === 0 && <p className="py-6 text-center text-muted">No files match the active filters.</p>}
      <Rows entries={drawn} {...rest} />
    </>
  )
}

type RowsProps = Omit<EntryListProps, 'matches'> & { entries: readonly ReferenceEntry[] }

/**
 * The limit is applied here and not by the caller, so the list above still knows the full count.
 * Entries need unique IDs, since these serve as keys and decide which row is selected or flagged.
 */
const Rows = memo(({ entries, selectedId, flaggedIds, onSelect }: RowsProps) => (
  <ul
    aria-label="Files"
    {...useArrowKeys<HTMLUListElement>()}
    className="-m-1 grid max-h-[70vh] content-start gap-1 overflow-y-auto p-1"
  >
    {entries.slice(0, REFERENCE_LIST_LIMIT).map(entry => (
      <li key={entry.id}>
        <EntryRow
          entry={entry}
          isSelected={entry.id === selectedId}
          isFlagged={flaggedIds.includes(entry.id)}
          onSelect={onSelect}
        />
      </li>
    ))}
  </ul>
))

/**
 * Labels that are not in the map get the tone 'error', both here and in the preview. A new level
 * of confidence needs an entry to avoid that.
 */
export const CONFIDENCE_TONES: ReadonlyMap<string, StatusTone> = new Map([
  ['High', 'success'],
  ['Medium', 'warning'],
])

interface EntryRowProps {
  entry: ReferenceEntry
  /**
   * A boolean instead of the selected ID: when the selection moves, this changes for at most two
   * rows, the old one and the new one.
   */
  isSelected: boolean
  isFlagged: boolean
  onSelect: (id: string) => void
}

/**
 * The two bracketed classes let the browser skip drawing rows that are out of view. It reserves
 * 5rem for a row until it has drawn it once and knows the real height, so the scroll bar stays
 * roughly right.
 */
const EntryRow = memo(({ entry, isSelected, isFlagged, onSelect }: EntryRowProps) => {
  const { summary, previewSummary, displaySubtitle, exampleCategoryLabel, starterLabel } = entry
  // Can be something other than a string, and is then left out below. The preview summary is shown
  // only if it differs from this, so the same text doesn't appear twice.
  const identifier = summary?.primaryIdentifier
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      className={classes(
        'grid w-full gap-1 rounded-lg border px-3 py-2 text-left [contain-intrinsic-size:auto_5rem] [content-visibility:auto]',
        isSelected ? 'border-accent bg-raised' : 'border-line hover:bg-raised',
      )}
      onClick={() => onSelect(entry.id)}
    >
      <span className="flex flex-wrap items-center gap-1.5">
        <span className="mr-1 font-medium">{entry.displayTitle || entry.fileName}</span>
        <StatusPill>{entry.extension || '(no ext)'}</StatusPill>
        <StatusPill variant={CONFIDENCE_TONES.get(entry.confidenceLabel) ?? 'error'}>
          {entry.confidenceLabel}
        </StatusPill>
        {entry.starterSuitable && <StatusPill variant="active">Starter</StatusPill>}
        {exampleCategoryLabel && <StatusPill>{exampleCategoryLabel}</StatusPill>}
        {starterLabel && <StatusPill variant={starterLabelTone(starterLabel)}>{starterLabel}</StatusPill>}
        {isFlagged && <StatusPill variant="warning">Flagged</StatusPill>}
      </span>
      <span className="truncate text-sm text-muted">
        {[displaySubtitle, entry.inferredContentType].filter(Boolean).join(' • ')}
      </span>
      {typeof identifier === 'string' && <span className="truncate text-sm">Internal: {identifier}</span>}
      {previewSummary && previewSummary !== identifier && (
        <span className="truncate text-sm text-muted">{previewSummary}</span>
      )}
      <code className="truncate text-xs text-muted">{entry.relativePath}</code>
    </button>
  )
})
