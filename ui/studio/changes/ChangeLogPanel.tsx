/*
 * Shows the changes of a profile with a tick for each, and acts on them. The ticks decide what
 * goes into the copied patch notes, while editing and reverting concern a single row. After a
 * revert the panel asks its parent to refresh, and the new list that arrives through the props
 * resets the ticks.
 */
import { Copy } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { buildClipboardPatchNotes } from '../export/patchNotes.ts'
import type { ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import { useWork } from '../useWork.ts'
import { type ChangeRecord, nameOfChange } from './changeRecord.ts'
import { ChangeRecordRow } from './ChangeRecordRow.tsx'
import { deleteChange } from './changeStore.ts'
import { WAY_TO_SERVER } from './changeWords.ts'

interface ChangeLogPanelProps {
  changes: readonly ChangeRecord[]
  storage: ProfileStorageAdapter
  profileName: string
  onRefresh: () => void
  onEditRecord: (record: ChangeRecord) => void
}

const idsOf = (changes: readonly ChangeRecord[]) => new Set(changes.map(({ id }) => id))

/** Lists everything that a profile changes, and copies patch notes for it. */
export function ChangeLogPanel({ changes, storage, profileName, onRefresh, onEditRecord }: ChangeLogPanelProps) {
  // Remembers which array the ids were made for. The comparison is by identity, so a refreshed
  // list counts as new even with the same records, while a plain render keeps the ticks.
  const [selection, setSelection] = useState({ of: changes, ids: idsOf(changes) })
  // Each new list selects everything again.
  if (selection.of !== changes) setSelection({ of: changes, ids: idsOf(changes) })
  const select = (ids: Set<string>) => setSelection({ of: changes, ids })
  const toggle = (id: string) => {
    const ids = new Set(selection.ids)
    // `delete` returns false if the id was not there. Toggling b in {a, b} gives {a}, and toggling
    // it again adds it back.
    if (!ids.delete(id)) ids.add(id)
    select(ids)
  }
  const { running, run } = useWork()

  // Stays below the hooks, because React needs the same hooks to run in each render.
  if (changes.length === 0)
    return (
      <EmptyState
        title="No overrides yet"
        description="Overrides you save in Browse & Edit appear here with their field-level diffs — the raw material for your server's patch notes."
      />
    )

  // Filtering the list keeps the notes in its order, whatever order the rows were ticked in.
  const selected = changes.filter(({ id }) => selection.ids.has(id))
  const isAllSelected = selected.length === changes.length
  const copy = async () => {
    if (selected.length === 0) {
      toast.info('Select at least one change to copy patch notes.')
      return
    }
    await run('copy', 'Could not copy to the clipboard.', async () => {
      await copyToClipboard(buildClipboardPatchNotes(selected, profileName))
      toast.success(
        `Patch notes for ${selected.length} change${selected.length === 1 ? '' : 's'} copied to the clipboard.`,
      )
    })
  }
  // The record's id names the work, so `running` marks just this row, as 'copy' marks the copy
  // button. The deletion is awaited before the refresh, so the list is not read too early. If it
  // fails, neither the success message nor the refresh follows.
  const revert = (record: ChangeRecord) =>
    run(record.id, 'Failed to revert the change.', async () => {
      await deleteChange(storage, record.entityType, record.canonicalRef)
      toast.success(`${nameOfChange(record)} reverted to canonical.`, WAY_TO_SERVER)
      onRefresh()
    })

  return (
    <div className="grid gap-3">
      <div className="tm-row">
        <p className="mr-auto text-muted">
          {changes.length} override{changes.length === 1 ? '' : 's'} · {selected.length} selected for patch notes
        </p>
        <Button variant="quiet" onClick={() => select(isAllSelected ? new Set() : idsOf(changes))}>
          {isAllSelected ? 'Select none' : 'Select all'}
        </Button>
        <WorkButton variant="primary" icon={Copy} working={running === 'copy'} onClick={copy}>
          Copy patch notes
        </WorkButton>
      </div>
      <ul className="grid gap-2">
        {changes.map(record => (
          <ChangeRecordRow
            key={record.id}
            record={record}
            selected={selection.ids.has(record.id)}
            isReverting={running === record.id}
            onToggleSelected={() => toggle(record.id)}
            onEdit={() => onEditRecord(record)}
            onRevert={() => void revert(record)}
          />
        ))}
      </ul>
    </div>
  )
}
