import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import { RecordFiles } from '#ui/export/RecordFiles.tsx'
import { useRecordExport } from '#ui/export/useRecordExport.ts'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { CompileCheckDialog } from '../check/CompileCheckDialog.tsx'
import { VersionHistory } from '../history/VersionHistory.tsx'
import type { EditedKind } from '../editor/editorSuite.ts'
import { DependencyGraph } from '../references/DependencyGraph.tsx'
import { type LibraryWords, RecordLibrary } from './RecordLibrary.tsx'
import { RecordActions } from './RecordActions.tsx'
import { RecordNotFound } from './RecordNotFound.tsx'

/** Everything in which the page of one stored record differs from the others. */
export interface ViewSuite<T extends EditedKind> {
  kind: T
  library: LibraryWords<T>
  /** A few words beside the title. */
  badges?: (record: EntityRecord<T>) => readonly string[]
  detailsTitle: string
  details: readonly FactRow<EntityRecord<T>>[]
}

/** Shows the stored record of the page's address, with everything that can be done to it; without one, all of them. */
export function RecordView<T extends EditedKind>({ suite }: { suite: ViewSuite<T> }) {
  const [query] = useSearchParams()
  if (!query.has('id')) return <RecordLibrary kind={suite.kind} words={suite.library} />
  return <RecordPage suite={suite} id={query.get('id')} />
}

function RecordPage<T extends EditedKind>({ suite, id }: { suite: ViewSuite<T>; id: string | null }) {
  const { data: record, error, isLoading, refetch } = useStoredRecord(suite.kind, id)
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
  if (!record) return <RecordNotFound kind={suite.kind} />
  return <StoredRecord key={record.id} suite={suite} record={record} />
}

function StoredRecord<T extends EditedKind>({ suite, record }: { suite: ViewSuite<T>; record: EntityRecord<T> }) {
  const { kind, detailsTitle, details } = suite
  const [showsHistory, setShowsHistory] = useState(false)
  const [checks, setChecks] = useState(false)
  const { isExporting, startExport } = useRecordExport(kind, record)

  return (
    <PageContainer size="wide" className="grid gap-4">
      <BackButton />
      <RecordActions
        entityType={kind}
        record={record}
        badges={suite.badges?.(record)}
        onCheck={() => setChecks(true)}
        showsHistory={showsHistory}
        onToggleHistory={() => setShowsHistory(!showsHistory)}
      />
      {showsHistory && (
        <Panel>
          <VersionHistory entityType={kind} entityId={record.id} onReverted={() => setShowsHistory(false)} />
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
            <DependencyGraph entityType={kind} entityId={record.id} entity={record} />
          </Panel>
          {/* The last look comes first; its own button then starts the export. */}
          <ExportPanel kind={kind} record={record} isExporting={isExporting} onExport={() => setChecks(true)} />
        </div>
        <RecordFiles entityType={kind} record={record} />
      </div>
      <CompileCheckDialog
        isOpen={checks}
        entityType={kind}
        entity={record}
        onClose={() => setChecks(false)}
        onProceed={() => {
          setChecks(false)
          startExport()
        }}
      />
    </PageContainer>
  )
}
