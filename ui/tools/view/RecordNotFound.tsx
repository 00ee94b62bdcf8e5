/*
 * Tells the user that a record is missing and offers links to the stored records of the same kind,
 * in the reverse of the order in which they were read.
 */
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EditedKind } from '../editor/editorSuite.ts'
import { RecordLink } from '../references/RecordLink.tsx'

/** Shown when no stored record has the id in the page's address. Lists the records that exist. */
export function RecordNotFound({ kind }: { kind: EditedKind }) {
  // A kind may be stored under another entity type, so the query and the links use storedAs, while
  // the title takes its word from the kind.
  const { storedAs } = CONTENT_KINDS[kind]
  // Until records arrive the list is empty, and the page shows just the title.
  const { data: records = [] } = useStoredRecords(storedAs)
  return (
    <PageContainer className="grid gap-4">
      <BackButton />
      <EmptyState
        title={`${CONTENT_KINDS[kind].word} not found`}
        description={records.length > 0 && 'These are stored:'}
      >
        {records.length > 0 && (
          <ul className="tm-row justify-center gap-x-6">
            {records.toReversed().map(record => (
              <li key={record.id}>
                <RecordLink entityType={storedAs} entityId={record.id}>
                  {nameOf(record)}
                </RecordLink>
              </li>
            ))}
          </ul>
        )}
      </EmptyState>
    </PageContainer>
  )
}
