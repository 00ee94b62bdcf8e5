import { type ComponentType, useState } from 'react'
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import { type ExportWay, exportWaysOf } from '#ui/export/exportWays.ts'
import { RecordFiles } from '#ui/export/RecordFiles.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { type PageName, pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { CompileCheckDialog } from '../check/CompileCheckDialog.tsx'
import { useEditedRecord } from '../editor/editedRecords.ts'
import type { EditedKind, EditedRecord } from '../editor/editorSuite.ts'
import { useTakenName } from '../editor/useTakenName.ts'
import { VersionHistory } from '../history/VersionHistory.tsx'
import { DependencyGraph } from '../references/DependencyGraph.tsx'
import { RecordActions } from './RecordActions.tsx'
import { RecordNotFound } from './RecordNotFound.tsx'
import { type ExportDialog, useExportStart } from './useExportStart.tsx'

/** Everything in which the page of one stored record differs from the others. */
export interface PageSuite<T extends EditedKind> {
  kind: T
  /** A few words beside the title. */
  badges?: (record: EditedRecord<T>) => readonly string[]
  /** The page that lists all records of the kind, by default this page without an id. */
  listPage?: PageName
  detailsTitle: string
  details: readonly FactRow<EditedRecord<T>>[]
  /** Shown below the facts, for what they can't show. */
  Details?: ComponentType<{ record: EditedRecord<T> }>
  /** Asks how to export the record, if there are several ways. */
  ExportDialog?: ExportDialog<EditedRecord<T>>
  /** Exports the record, if that takes more than writing its files. */
  exportOwn?: (record: EditedRecord<T>, way: ExportWay) => Promise<void>
  /** Shown above the export button: what users should know before they export the record. */
  ExportNotice?: ComponentType<{ record: EditedRecord<T> }>
  /** Asks for the name of a copy; by default the copy gets the next free name. */
  Duplicate?: ComponentType<{ record: EditedRecord<T>; onClose: () => void }>
  /** Shown below the export. */
  After?: ComponentType<{ record: EditedRecord<T> }>
}

/** The page of one stored record, with everything that can be done with it. */
export function RecordPage<T extends EditedKind>({ suite, id }: { suite: PageSuite<T>; id: string | null }) {
  const { data: record, error, isLoading, refetch } = useEditedRecord(suite.kind, id)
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

function StoredRecord<T extends EditedKind>({ suite, record }: { suite: PageSuite<T>; record: EditedRecord<T> }) {
  const { kind, detailsTitle, details, Details, ExportNotice, After, Duplicate } = suite
  const { storedAs, plural, viewPage } = CONTENT_KINDS[kind]
  const listPage = pagePath(suite.listPage ?? viewPage)
  const [showsHistory, setShowsHistory] = useState(false)
  const [duplicates, setDuplicates] = useState(false)
  /** The export to start once the record has been checked. */
  const [next, setNext] = useState<{ start: () => void }>()
  const { isExporting, startExport, startDownload, dialog } = useExportStart(kind, record, suite)
  const takenName = useTakenName({ kind }, { id: record.id, record, stored: record })
  const exportAfterCheck = (way: ExportWay) => setNext({ start: () => startExport(way) })

  return (
    <PageContainer size="wide" className="grid gap-4">
      <div className="flex justify-between">
        <BackButton />
        <ButtonLink to={listPage} variant="quiet" size="small" className="-mr-2.5">
          All {plural}
        </ButtonLink>
      </div>
      <RecordActions
        entityType={storedAs}
        record={record}
        badges={suite.badges?.(record)}
        listPage={listPage}
        onCheck={() => exportAfterCheck(exportWaysOf(kind)[0])}
        onDuplicate={Duplicate && (() => setDuplicates(true))}
        showsHistory={showsHistory}
        onToggleHistory={() => setShowsHistory(!showsHistory)}
      />
      {showsHistory && (
        <Panel>
          <VersionHistory entityType={storedAs} entityId={record.id} onReverted={() => setShowsHistory(false)} />
        </Panel>
      )}
      <div className="tm-beside-files">
        <div className="grid gap-4">
          <Panel className="grid gap-4">
            <h2 className="text-xl font-semibold">{detailsTitle}</h2>
            <FactList rows={details} record={record} />
            {Details && <Details record={record} />}
          </Panel>
          <Panel className="grid gap-4">
            <h2 className="text-xl font-semibold">Dependency Graph</h2>
            <DependencyGraph entityType={storedAs} entityId={record.id} entity={record} />
          </Panel>
          {/* The buttons open the compile check, whose own button then starts the export. */}
          <ExportPanel
            kind={kind}
            record={record}
            faults={takenName.forExport}
            isExporting={isExporting}
            onExport={exportAfterCheck}
            onDownload={startDownload && (() => setNext({ start: startDownload }))}
            notice={ExportNotice && <ExportNotice record={record} />}
          />
          {After && <After record={record} />}
        </div>
        <RecordFiles entityType={kind} record={record} />
      </div>
      {dialog}
      {Duplicate && duplicates && <Duplicate record={record} onClose={() => setDuplicates(false)} />}
      <CompileCheckDialog
        isOpen={next !== undefined}
        entityType={kind}
        entity={record}
        onClose={() => setNext(undefined)}
        onProceed={() => {
          setNext(undefined)
          next?.start()
        }}
      />
    </PageContainer>
  )
}
