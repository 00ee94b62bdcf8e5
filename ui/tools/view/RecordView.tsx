import { House, Pencil } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { nameOf } from '#ui/data/versions.ts'
import { validateExportStructure } from '#ui/export/checks/validateExportStructure.ts'
import { ExportPanel, type ExportWords } from '#ui/export/ExportPanel.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { type PageName, pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { HistoryButton } from '../history/HistoryButton.tsx'
import { VersionHistory } from '../history/VersionHistory.tsx'

/** Everything in which the page of one stored record differs from the others. */
export interface ViewSuite<T extends EntityType> {
  entityType: T
  /** What the record is called: "Temporary Power". */
  kind: string
  editPage: PageName
  detailsTitle: string
  details: readonly FactRow<EntityRecord<T>>[]
  exportWords: ExportWords
}

/** Shows the stored record of the page's address, with everything that can be done to it. */
export function RecordView<T extends EntityType>({ suite }: { suite: ViewSuite<T> }) {
  const [query] = useSearchParams()
  const { data: record, isLoading } = useStoredRecord(suite.entityType, query.get('id'))
  if (isLoading) return <Centred>Loading...</Centred>
  if (!record) return <Centred>{suite.kind} not found</Centred>
  return <StoredRecord key={record.id} suite={suite} record={record} />
}

const Centred = ({ children }: { children: ReactNode }) => (
  <PageContainer>
    <p className="py-24 text-center text-lg text-muted">{children}</p>
  </PageContainer>
)

function StoredRecord<T extends EntityType>({ suite, record }: { suite: ViewSuite<T>; record: EntityRecord<T> }) {
  const { entityType, editPage, detailsTitle, details, exportWords } = suite
  const [showsHistory, setShowsHistory] = useState(false)

  return (
    <PageContainer size="wide" className="grid gap-4">
      <BackButton />
      <header className="flex flex-wrap items-center gap-2">
        <h1 className="mr-auto text-2xl font-semibold">{nameOf(record)}</h1>
        <HistoryButton isOpen={showsHistory} onToggle={() => setShowsHistory(!showsHistory)} />
        <ButtonLink to={pagePath(`${editPage}?id=${record.id}`)} variant="primary">
          <Pencil aria-hidden />
          Edit
        </ButtonLink>
        <ButtonLink to="/">
          <House aria-hidden />
          Home
        </ButtonLink>
      </header>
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
          <ExportPanel entityType={entityType} record={record} words={exportWords} />
        </div>
        <FilesPreview files={validateExportStructure(entityType, record).files} />
      </div>
    </PageContainer>
  )
}
