import { CopyPlus } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { DeleteRecordButton } from '../delete/DeleteRecordButton.tsx'
import { useDuplicateEntity } from '../duplicate/useDuplicateEntity.ts'
import { BranchButton } from '../history/BranchButton.tsx'
import { HistoryButton } from '../history/HistoryButton.tsx'
import { VersionHistory } from '../history/VersionHistory.tsx'
import type { EditedKind } from './editorSuite.ts'

interface StoredRecordToolsProps {
  kind: EditedKind
  entity: { id: string }
  /** Whether the form has unsaved changes. */
  isChanged: boolean
  onReverted: (restored: object) => void
}

/** The buttons for a stored record above its form: history, branch and, without a page of its own, copy and delete. */
export function StoredRecordTools({ kind, entity, isChanged, onReverted }: StoredRecordToolsProps) {
  const [showsHistory, setShowsHistory] = useState(false)
  const { storedAs } = CONTENT_KINDS[kind]
  return (
    <>
      <div className="tm-row">
        <HistoryButton isOpen={showsHistory} onToggle={() => setShowsHistory(!showsHistory)} />
        <BranchButton entityType={storedAs} entity={entity} />
        {hasOnlyForm(kind) && <WholeRecordTools kind={kind} entity={entity} />}
      </div>
      {showsHistory && (
        <div className="basis-full">
          <VersionHistory entityType={storedAs} entityId={entity.id} losesTyping={isChanged} onReverted={onReverted} />
        </div>
      )}
    </>
  )
}

/** Whether the kind has no page but the form, which then offers what a record's own page does for other kinds. */
export const hasOnlyForm = (kind: EditedKind) => CONTENT_KINDS[kind].viewPage === CONTENT_KINDS[kind].editPage

function WholeRecordTools({ kind, entity }: Pick<StoredRecordToolsProps, 'kind' | 'entity'>) {
  const { storedAs, editPage } = CONTENT_KINDS[kind]
  const { duplicate, isDuplicating } = useDuplicateEntity(storedAs)
  const navigate = useNavigate()
  return (
    <>
      <Button disabled={isDuplicating} onClick={() => duplicate(entity)}>
        <CopyPlus aria-hidden />
        {isDuplicating ? 'Duplicating...' : 'Duplicate'}
      </Button>
      <DeleteRecordButton
        entityType={storedAs}
        entity={entity}
        onDeleted={() => navigate(pagePath(editPage), { replace: true })}
      />
    </>
  )
}
