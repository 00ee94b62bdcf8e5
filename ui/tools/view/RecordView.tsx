import { useSearchParams } from 'react-router'
import { type ListedKind, type LibraryWords, RecordLibrary } from './RecordLibrary.tsx'
import { type PageSuite, RecordPage } from './RecordPage.tsx'

export interface ViewSuite<T extends ListedKind> extends PageSuite<T> {
  library: LibraryWords<T>
}

/** Shows the stored record of the page's address, with everything that can be done to it; without one, all of them. */
export function RecordView<T extends ListedKind>({ suite }: { suite: ViewSuite<T> }) {
  const [query] = useSearchParams()
  if (!query.has('id')) return <RecordLibrary kind={suite.kind} words={suite.library} />
  return <RecordPage suite={suite} id={query.get('id')} />
}
