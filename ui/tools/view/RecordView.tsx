import { useSearchParams } from 'react-router'
import { type ListedKind, type LibraryWords, RecordLibrary } from './RecordLibrary.tsx'
import { type PageSuite, RecordPage } from './RecordPage.tsx'

export interface ViewSuite<T extends ListedKind> extends PageSuite<T> {
  library: LibraryWords<T>
}

/** Shows the record whose id is in the page's address, or the library of all records if there is no id. */
export function RecordView<T extends ListedKind>({ suite }: { suite: ViewSuite<T> }) {
  const [query] = useSearchParams()
  if (!query.has('id')) return <RecordLibrary kind={suite.kind} words={suite.library} />
  return <RecordPage suite={suite} id={query.get('id')} />
}
