/*
 * Lays out the search page and connects its parts to one shared search state. The text box, the
 * filters and the saved searches all change the same terms, and the results section shows a hint,
 * a progress line or the hits that follow from them. Submitting the form doesn't list anything; it
 * opens the first hit directly.
 */
import { LoaderCircle, Search as SearchIcon } from 'lucide-react'
import type { SubmitEvent } from 'react'
import { useNavigate } from 'react-router'
import { counted } from '#ui/kit/counted.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { SavedSearchesPanel } from './SavedSearchesPanel.tsx'
import { SearchFiltersPanel } from './SearchFiltersPanel.tsx'
import { routeForSearchResult, type SearchHit } from './searchHit.ts'
import { SearchResultsList } from './SearchResultsList.tsx'
import { useSearch } from './useSearch.ts'
import './search.css'

/** Finds everything that the user has made, and the program's pages. */
export function Search() {
  // The single source of the terms. Typed text goes in through type, while changed filters and
  // loaded searches go through searchNow.
  const search = useSearch()
  const navigate = useNavigate()

  const openFirst = async (event: SubmitEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault()
    // Waits for findFirst instead of reading the hits on screen. If no route comes out of it, the
    // user stays on this page.
    const route = routeForSearchResult(await search.findFirst())
    if (route) void navigate(route)
  }

  return (
    <PageContainer>
      <PageHeader
        title="Advanced Search"
        subtitle="Search across all your animations, powersets, archetypes, and more"
      />
      <form
        role="search"
        aria-label="Advanced Search"
        className="relative mb-5"
        onSubmit={event => void openFirst(event)}
      >
        <SearchIcon aria-hidden className="absolute top-3 left-3 size-4 text-accent" />
        <Input
          type="search"
          autoFocus
          aria-label="Search text"
          placeholder="Search animations, powersets, archetypes..."
          className="h-10 pl-9"
          value={search.terms.query}
          onChange={search.type}
        />
      </form>
      <div className="grid items-start gap-5 md:grid-cols-[20rem_minmax(0,1fr)]">
        <div className="grid gap-4">
          <SearchFiltersPanel terms={search.terms} onChange={search.searchNow} />
          <SavedSearchesPanel terms={search.terms} onLoad={search.searchNow} />
        </div>
        <section aria-label="Results">
          {search.isIdle ? (
            <EmptyState title="Start searching to see results" description="Use filters to narrow down your search" />
          ) : (
            <SearchOutcome hits={search.hits} />
          )}
        </section>
      </div>
    </PageContainer>
  )
}

function SearchOutcome({ hits }: { hits: readonly SearchHit[] | undefined }) {
  // Undefined hits mean that the search is still running. An empty array is a finished search: it
  // gets past this check and is reported with a count of 0 above the list's own empty state.
  if (!hits)
    return (
      <p role="status" className="flex items-center gap-2 text-muted">
        <LoaderCircle aria-hidden className="size-4 animate-spin" /> Searching...
      </p>
    )
  return (
    <>
      <p role="status" className="mb-3 text-muted">
        Found {counted(hits.length, 'result')}
      </p>
      <SearchResultsList hits={hits} />
    </>
  )
}
