import { useSearchParams } from 'react-router'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import type { EntityType } from '#ui/records/entityRecord.ts'
import type { EditorSuite } from './editorSuite.ts'
import { RecordEditor } from './RecordEditor.tsx'

/** The page of a stepped editor: a stored record with `?id=`, otherwise a new one. */
export function EditorPage<T extends EntityType>({ suite }: { suite: EditorSuite<T> }) {
  const [query] = useSearchParams()
  const id = query.get('id')
  return (
    <PageContainer size="wide">
      {id ? (
        <StoredRecordEditor key={id} suite={suite} id={id} />
      ) : (
        <RecordEditor key={query.get('displayName')} suite={suite} id={null} initial={suite.start(query)} />
      )}
    </PageContainer>
  )
}

function StoredRecordEditor<T extends EntityType>({ suite, id }: { suite: EditorSuite<T>; id: string }) {
  const { data, error, isFetchedAfterMount, refetch } = useStoredRecord(suite.entityType, id)
  if (error)
    return (
      <FailedState title="The record could not be read." description={error.message} onRetry={() => void refetch()} />
    )
  // What another page has read before may be out of date, and a form is filled only once.
  if (!isFetchedAfterMount) return <LoadingState label="Reading the record" />
  return <RecordEditor suite={suite} id={id} initial={data ?? suite.start(new URLSearchParams())} />
}
