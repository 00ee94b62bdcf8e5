import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { ExportPanel, type ExportWords } from '#ui/export/ExportPanel.tsx'
import { RecordFiles } from '#ui/export/RecordFiles.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { CompileCheckDialog } from '../check/CompileCheckDialog.tsx'
import { VersionHistory } from '../history/VersionHistory.tsx'
import { DependencyGraph } from '../references/DependencyGraph.tsx'
import { RecordActions } from './RecordActions.tsx'
import { RecordNotFound } from './RecordNotFound.tsx'

/** Everything in which the page of one stored record differs from the others. */
export interface ViewSuite<T extends EntityType> {
  entityType: T
  /** What the record is called: "Temporary Power". */
  kind: string
  detailsTitle: string
  details: readonly FactRow<EntityRecord<T>>[]
  exportWords: ExportWords
}

/** Shows the stored record of the page's address, with everything that can be done to it. */
export function RecordView<T extends EntityType>({ suite }: { suite: ViewSuite<T> }) {
  const [query] = useSearchParams()
  const { data: record, error, isLoading, refetch } = useStoredRecord(suite.entityType, query.get('id'))
  if (error)
    return (
      <PageContainer>
        <FailedState title="The record could not be read." description={error.message} onRetry={() => void refetch()} />
      </PageContainer>
    )
  if (isLoading)
    return (
      <PageContainer>
        <p className="py-24 text-center text-lg text-muted">Loading...</p>
      </PageContainer>
    )
  if (!record) return <RecordNotFound entityType={suite.entityType} kind={suite.kind} />
  return <StoredRecord key={record.id} suite={suite} record={record} />
}

function StoredRecord<T extends EntityType>({ suite, record }: { suite: ViewSuite<T>; record: EntityRecord<T> }) {
  const { entityType, detailsTitle, details, exportWords } = suite
  const [showsHistory, setShowsHistory] = useState(false)
  const [checks, setChecks] = useState(false)

  return (
    <PageContainer size="wide" className="grid gap-4">
      <BackButton />
      <RecordActions
        entityType={entityType}
        record={record}
        onCheck={() => setChecks(true)}
        showsHistory={showsHistory}
        onToggleHistory={() => setShowsHistory(!showsHistory)}
      />
      {showsHistory && (
        <Panel>
          <VersionHistory entityType={entityType} entityId={record.id} onReverted={() => setShowsHistory(false)} />
        </Panel>
      )}
      <div className="tm-beside-files">
        <div className="grid gap-4">
          <Panel className="grid gap-4">
            <h2 className="text-xl font-semibold">{detailsTitle}</h2>
            <FactList rows={details} record={record} />
          </Panel>
          <Panel className="grid gap-4">
            <h2 className="text-xl font-semibold">Dependency Graph</h2>
            <DependencyGraph entityType={entityType} entityId={record.id} entity={record} />
          </Panel>
          <ExportPanel
            entityType={entityType}
            record={record}
            words={exportWords}
            onBeforeExport={() => setChecks(true)}
          />
        </div>
        <RecordFiles entityType={entityType} record={record} />
      </div>
      <CompileCheckDialog
        isOpen={checks}
        entityType={entityType}
        entity={record}
        onClose={() => setChecks(false)}
        onProceed={() => setChecks(false)}
      />
    </PageContainer>
  )
}
