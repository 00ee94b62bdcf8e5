import { useState } from 'react'
import { BranchButton } from '../history/BranchButton.tsx'
import { HistoryButton } from '../history/HistoryButton.tsx'
import { VersionHistory } from '../history/VersionHistory.tsx'

interface StoredRecordToolsProps {
  entityType: string
  entity: { id: string }
  onReverted: (restored: object) => void
}

/** Earlier versions of the record that a form edits, and a branch of it. */
export function StoredRecordTools({ entityType, entity, onReverted }: StoredRecordToolsProps) {
  const [showsHistory, setShowsHistory] = useState(false)
  return (
    <>
      <div className="tm-row">
        <HistoryButton isOpen={showsHistory} onToggle={() => setShowsHistory(!showsHistory)} />
        <BranchButton entityType={entityType} entity={entity} />
      </div>
      {showsHistory && (
        <div className="basis-full">
          <VersionHistory entityType={entityType} entityId={entity.id} onReverted={onReverted} />
        </div>
      )}
    </>
  )
}
