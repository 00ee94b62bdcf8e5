/*
 * Connects the filters, the list and the preview of the library page. The reducer's state holds
 * the filters and the selected ID, starts from the query in the address, and is told when that
 * query changes. The matches are computed from the filters, and the previewed entry is looked up
 * among the matches. Flags are separate: they are held in memory and are gone once the page is
 * left.
 */
import { Boxes } from 'lucide-react'
import { useMemo, useReducer, useState } from 'react'
import { useSearchParams } from 'react-router'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { getReferenceIndexStats, searchReferenceEntries } from '#ui/reference/library/referenceEntries.ts'
import { browse, openBrowser } from './browserState.ts'
import { EntryList } from './EntryList.tsx'
import { EntryPreview } from './EntryPreview.tsx'
import { LibraryFilterFields } from './LibraryFilterFields.tsx'

/** Lists all files of the game's data that come with the program. The user can start a draft from some of them. */
export function ReferenceLibrary() {
  // Taken as text, so that it can be compared by value with the one in the state.
  const address = useSearchParams()[0].toString()
  // openBrowser sees only the address of the first render. Later ones arrive through the dispatch
  // below.
  const [state, dispatch] = useReducer(browse, address, openBrowser)
  // React allows a component to update its own state while rendering, and renders it again before
  // its children, so they don't appear with the state of the old address. `browse` has to put the
  // new address into the state, or this would repeat without end.
  if (state.address !== address) dispatch({ address })
  const [flaggedIds, setFlaggedIds] = useState<readonly string[]>([])
  const { filters, selectedId } = state
  // Searches again only for a new `filters` object, so selecting a file costs no search as long as
  // `browse` keeps the old object.
  const matches = useMemo(() => searchReferenceEntries(filters), [filters])
  // With 'a' and 'b' flagged and 'b' selected, this leaves 'a'. Called once more, it adds 'b' at
  // the end.
  const toggleFlag = () =>
    setFlaggedIds(ids => (ids.includes(selectedId) ? ids.filter(id => id !== selectedId) : [...ids, selectedId]))

  // The key gives each selected file a fresh preview, so an open dialog or an error doesn't carry
  // over to the next file. A selected file that the filters hide is not found among the matches,
  // so the preview is empty until it matches again.
  return (
    <PageContainer size="wide">
      <PageHeader
        title="Reference Library"
        subtitle={
          <>
            Built-in local index for <code>src/reference-data</code> with deterministic classification and starter
            suitability. Its files are made up: the definitions of your own server are not in it.
          </>
        }
      />
      <Stats />
      <div className="grid items-start gap-4 min-[1000px]:grid-cols-[minmax(0,6fr)_minmax(0,5fr)]">
        <Panel padding="sm" className="grid gap-3">
          <h2 className="text-lg font-semibold">Reference File Browser</h2>
          <LibraryFilterFields filters={filters} onChange={change => dispatch({ filters: change })} />
          <EntryList
            matches={matches}
            selectedId={selectedId}
            flaggedIds={flaggedIds}
            onSelect={id => dispatch({ selectedId: id })}
          />
        </Panel>
        <EntryPreview
          key={selectedId}
          entry={matches.find(({ id }) => id === selectedId)}
          isFlagged={flaggedIds.includes(selectedId)}
          onFlag={toggleFlag}
        />
      </div>
    </PageContainer>
  )
}

function Stats() {
  // These numbers cover the whole index and don't change with the filters.
  const { fileCount, recognizedCount, unclassifiedCount, starterExampleCount } = getReferenceIndexStats()
  // Numbers are formatted in English whatever the browser's language is, so 1234 reads 1,234. The
  // label of the command is also compared below to choose its font, so both places must change
  // together.
  const facts = [
    ['Indexed Files', fileCount.toLocaleString('en')],
    ['Recognized', recognizedCount.toLocaleString('en')],
    ['Unclassified', unclassifiedCount.toLocaleString('en')],
    ['Starter Examples', starterExampleCount.toLocaleString('en')],
    ['Rescan Command', 'npm run reference-library'],
  ] as const
  return (
    <div className="tm-panel mb-4 flex items-center gap-5 py-2 pr-2 pl-4" data-variant="subtle">
      <dl className="flex flex-wrap gap-x-5 gap-y-2">
        {facts.map(([label, value]) => (
          <div key={label} className="flex items-baseline gap-2">
            <dt className="text-sm text-muted">{label}</dt>
            <dd className={label === 'Rescan Command' ? 'font-mono text-sm' : 'font-semibold'}>{value}</dd>
          </div>
        ))}
      </dl>
      <ButtonLink to={pagePath('StarterExamples')} className="ml-auto">
        <Boxes aria-hidden /> Starter Examples
      </ButtonLink>
    </div>
  )
}
