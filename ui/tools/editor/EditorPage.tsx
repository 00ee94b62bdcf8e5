import { useState } from 'react'
import { type Location, useLocation, useNavigate, useSearchParams } from 'react-router'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingPage } from '#ui/kit/LoadingPage.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { RecordNotFound } from '../view/RecordNotFound.tsx'
import { useEditedRecord } from './editedRecords.ts'
import type { EditedKind, EditorSuite } from './editorSuite.ts'
import { RecordEditor } from './RecordEditor.tsx'
import { hasOnlyForm } from './StoredRecordTools.tsx'
import { underFreeName } from './underFreeName.ts'

/** The fields of the template that the user picked on the templates page. */
export function templateOf({ state }: Location): object | undefined {
  const { template } = fieldsOf(state)
  return template ? withoutStamps(fieldsOf(template)) : undefined
}

/** The editor of a kind: of the stored record with `?id=`, otherwise of a new one. */
export function EditorPage<T extends EditedKind>({ suite }: { suite: EditorSuite<T> }) {
  const [query] = useSearchParams()
  const location = useLocation()
  const navigate = useNavigate()
  const id = query.get('id')
  // A new form that has just been stored stays on screen as it is, though its address has changed.
  const [kept, setKept] = useState<string>()
  const isKept = id !== null && kept !== undefined && fieldsOf(location.state).form === kept
  const form = isKept ? kept : (id ?? `new ${location.key}`)
  if (kept !== undefined && kept !== form) setKept(undefined)

  const onSaved = (stored: { id: string }) => {
    if (!id) {
      setKept(form)
      // The way back leads to this record, not to an empty form.
      void navigate({ search: `?id=${stored.id}` }, { replace: true, state: { form } })
    }
    if (!hasOnlyForm(suite.kind)) void navigate(pagePath(`${CONTENT_KINDS[suite.kind].viewPage}?id=${stored.id}`))
  }
  if (id && !isKept) return <StoredRecordEditor key={id} suite={suite} id={id} onSaved={onSaved} />
  const template = templateOf(location)
  return (
    <PageContainer size="wide">
      <RecordEditor
        key={form}
        suite={suite}
        id={id}
        initial={{ ...suite.start(query), ...(template && underFreeName(suite.kind, template)) }}
        onSaved={onSaved}
      />
    </PageContainer>
  )
}

interface StoredRecordEditorProps<T extends EditedKind> {
  suite: EditorSuite<T>
  id: string
  onSaved: (stored: { id: string }) => void
}

function StoredRecordEditor<T extends EditedKind>({ suite, id, onSaved }: StoredRecordEditorProps<T>) {
  const { data, error, isFetchedAfterMount, refetch } = useEditedRecord(suite.kind, id)
  if (error)
    return (
      <PageContainer size="wide">
        <FailedState title="The record could not be read." description={error.message} onRetry={() => void refetch()} />
      </PageContainer>
    )
  // A cached record may be out of date, and a form is filled only once.
  if (!isFetchedAfterMount) return <LoadingPage label="Reading the record" />
  if (!data) return <RecordNotFound kind={suite.kind} />
  return (
    <PageContainer size="wide">
      <RecordEditor suite={suite} id={id} initial={suite.whenOpened?.(data) ?? data} onSaved={onSaved} />
    </PageContainer>
  )
}
