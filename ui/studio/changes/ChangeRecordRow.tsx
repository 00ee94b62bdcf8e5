/*
 * Shows one stored override as a list item that can be selected for the patch notes, unfolded to
 * its field differences, opened in the editor or reverted. The parent owns the selection and does
 * the editing and reverting: it passes the state in and is told through callbacks. The row itself
 * holds just two flags, for the unfolded list and for the confirm dialog. The revert button sets
 * the second flag, and onRevert is handed to the dialog as its confirm handler.
 */
import { ChevronRight, LoaderCircle, Pencil, RotateCcw } from 'lucide-react'
import { useId, useState } from 'react'
import { classes } from '#ui/kit/classes.ts'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { type ChangeRecord, nameOfChange } from './changeRecord.ts'
import { formatTimestamp } from './changeWords.ts'
import type { DiffEntry } from './diffEntry.ts'
import { formatDiffEntry } from './diffWords.ts'

interface ChangeRecordRowProps {
  record: ChangeRecord
  selected: boolean
  /**
   * While true, the revert button is disabled and shows a spinner, so it can't open the dialog
   * again. The checkbox and the edit button stay usable.
   */
  isReverting: boolean
  onToggleSelected: () => void
  onEdit: () => void
  onRevert: () => void
}

/**
 * Typed by the kinds of DiffEntry, so a kind added there doesn't compile until it has a mark here.
 */
const MARKS: Readonly<Record<DiffEntry['kind'], string>> = { added: '+', removed: '−', changed: '•' }

export function ChangeRecordRow(props: ChangeRecordRowProps) {
  const { record, selected, isReverting, onToggleSelected, onEdit, onRevert } = props
  const { entityType, canonicalRef, diff, note, updatedAt } = record
  const [isOpen, setOpen] = useState(false)
  const [isAsking, setAsking] = useState(false)
  // Ties the button to the list it unfolds, with an id that differs from row to row. The button
  // names the id only while the row is open, because the list isn't in the page otherwise.
  const diffId = useId()
  // The reference stands in for an empty display name, so the row and the dialog's title have
  // something to show.
  const name = nameOfChange(record)

  // The field count and the unfolded list both come from the stored diff: one entry reads `1
  // field`, none reads `0 fields` and unfolds to a placeholder line. Entries are keyed by path, so
  // a path should occur once in a record.
  return (
    <li className="tm-panel" data-variant="default">
      <div className="flex items-start gap-3 px-4 py-3">
        <input
          type="checkbox"
          className="mt-0.5 size-4 accent-primary"
          aria-label={`Select ${canonicalRef} for patch notes`}
          checked={selected}
          onChange={onToggleSelected}
        />
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={isOpen ? diffId : undefined}
          className="flex min-w-0 flex-1 items-start gap-2 rounded-sm text-left"
          onClick={() => setOpen(!isOpen)}
        >
          <ChevronRight aria-hidden className={classes('mt-0.5 size-4 shrink-0 text-muted', isOpen && 'rotate-90')} />
          <span className="grid min-w-0 gap-0.5">
            <span className="tm-row">
              <StatusPill variant={entityType === 'power' ? 'info' : 'active'}>{entityType}</StatusPill>
              <span className="font-medium">{name}</span>
              <StatusPill>
                {diff.length} field{diff.length === 1 ? '' : 's'}
              </StatusPill>
            </span>
            <span className="truncate font-mono text-xs text-muted">{canonicalRef}</span>
            <span className="text-xs text-muted">
              updated {formatTimestamp(updatedAt)}
              {note && ` · “${note}”`}
            </span>
          </span>
        </button>
        <IconButton label="Open this override in the editor" size="small" onClick={onEdit}>
          <Pencil aria-hidden />
        </IconButton>
        <IconButton
          label="Revert this entity to canonical"
          size="small"
          disabled={isReverting}
          onClick={() => setAsking(true)}
        >
          {isReverting ? <LoaderCircle aria-hidden className="animate-spin" /> : <RotateCcw aria-hidden />}
        </IconButton>
      </div>
      {isOpen && (
        <ul id={diffId} className="border-t border-line px-4 py-3 font-mono text-xs wrap-anywhere">
          {diff.length === 0 && <li className="text-muted">No field diff stored on this record.</li>}
          {diff.map(entry => (
            <li key={entry.path}>
              {MARKS[entry.kind]} {formatDiffEntry(entry)}
            </li>
          ))}
        </ul>
      )}
      <ConfirmDialog
        open={isAsking}
        danger
        title={`Revert ${name}?`}
        description={`The override record is deleted and ${canonicalRef} ships stock game values again.`}
        confirmLabel="Revert to canonical"
        onConfirm={onRevert}
        onClose={() => setAsking(false)}
      />
    </li>
  )
}
