/*
 * Renders the title row of a stored record's page with the buttons that act on that record.
 * Checking, toggling the history and a special way of duplicating go back to the parent through
 * callbacks, while renaming, the usual duplicating and deleting are handled from here. The only
 * state kept here is whether the rename dialog is open; whether the history shows belongs to the
 * parent. A finished delete leads to the list page.
 */
import { CopyPlus, House, Pencil, SearchCheck, TextCursorInput } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { editPageOf } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { DeleteRecordButton } from '../delete/DeleteRecordButton.tsx'
import { useDuplicateEntity } from '../duplicate/useDuplicateEntity.ts'
import { HistoryButton } from '../history/HistoryButton.tsx'
import { RenameDialog } from '../rename/RenameDialog.tsx'
import { canRename } from '../rename/renameRecord.ts'

interface RecordActionsProps {
  entityType: EntityType
  /**
   * Only the id is required. The name is read loosely, by nameOf for the title and as a plain text
   * field for the rename dialog.
   */
  record: { id: string }
  /**
   * Each text is also the React key of its pill, so the texts of one record must differ.
   */
  badges?: readonly string[] | undefined
  /** The page to open when the record is deleted. */
  listPage: string
  onCheck: () => void
  /** Replaces the usual duplicating, which stores a copy under the next free name. */
  onDuplicate?: (() => void) | undefined
  showsHistory: boolean
  onToggleHistory: () => void
}

/** The header of a stored record's page: its title, and the buttons for everything that can be done with it. */
export function RecordActions({
  entityType,
  record,
  badges = [],
  listPage,
  onCheck,
  onDuplicate,
  showsHistory,
  onToggleHistory,
}: RecordActionsProps) {
  const [renames, setRenames] = useState(false)
  // The hook runs even when onDuplicate replaces its function, since hooks must run on every
  // render. While isDuplicating is true the button is disabled, so a second click can't start
  // another copy.
  const { duplicate, isDuplicating } = useDuplicateEntity(entityType)
  // Without an edit page the Edit link is left out.
  const editPage = editPageOf(entityType)
  // Used with replace after a delete, so that Back doesn't return to the page of the deleted
  // record.
  const navigate = useNavigate()

  return (
    <header className="flex flex-wrap items-center gap-2">
      <div className="tm-row mr-auto min-w-0">
        <h1 className="min-w-0 text-2xl font-semibold wrap-anywhere">{nameOf(record)}</h1>
        {badges.map(badge => (
          <StatusPill key={badge}>{badge}</StatusPill>
        ))}
      </div>
      {/* Grouped, so that a long title doesn't separate the buttons. */}
      <div className="tm-row">
        <Button onClick={onCheck}>
          <SearchCheck aria-hidden />
          Compile Check
        </Button>
        <HistoryButton isOpen={showsHistory} onToggle={onToggleHistory} />
        <Button disabled={isDuplicating} onClick={onDuplicate ?? (() => duplicate(record))}>
          <CopyPlus aria-hidden />
          {isDuplicating ? 'Duplicating...' : 'Duplicate'}
        </Button>
        {canRename(entityType) && (
          <Button onClick={() => setRenames(true)}>
            <TextCursorInput aria-hidden />
            Rename
          </Button>
        )}
        {editPage && (
          <ButtonLink to={pagePath(`${editPage}?id=${record.id}`)}>
            <Pencil aria-hidden />
            Edit
          </ButtonLink>
        )}
        <DeleteRecordButton
          entityType={entityType}
          entity={record}
          onDeleted={() => navigate(listPage, { replace: true })}
        />
        <ButtonLink to="/">
          <House aria-hidden />
          Home
        </ButtonLink>
      </div>
      <RenameDialog
        open={renames}
        onOpenChange={setRenames}
        entityType={entityType}
        entityId={record.id}
        currentName={textOf(fieldsOf(record).name)}
        onRenamed={() => setRenames(false)}
      />
    </header>
  )
}
