/*
 * Shows what the quick search has found, in one of three forms: a waiting note, an empty note or
 * the list. It keeps no state and reports choices to GlobalSearch, which does the navigating.
 */
import { LoaderCircle } from 'lucide-react'
import { wordOfType } from '#ui/kit/contentKinds.ts'
import type { SearchHit } from '#ui/pages/search/searchHit.ts'

interface SearchResultsProps {
  text: string
  hits: readonly SearchHit[]
  isSearching: boolean
  onChoose: (hit: SearchHit) => void
  onViewAll: () => void
}

export function SearchResults({ text, hits, isSearching, onChoose, onViewAll }: SearchResultsProps) {
  // Checked before the empty case, so that an unfinished search doesn't claim to have found
  // nothing.
  if (isSearching)
    return (
      <p role="status" className="tm-search-note">
        <LoaderCircle aria-hidden className="size-4 animate-spin" /> Searching...
      </p>
    )
  if (hits.length === 0)
    return (
      <p role="status" className="tm-search-note">
        No results found
      </p>
    )

  // GlobalSearch finds the stops for the arrow keys by the classes tm-search-hit and
  // tm-search-all, so renaming them here would break that.
  return (
    <>
      <ul aria-label="Search results">
        {hits.map(hit => (
          <li key={`${hit.entityType} ${hit.id}`}>
            <button type="button" className="tm-search-hit" onClick={() => onChoose(hit)}>
              <span>
                <strong>{hit.displayName}</strong>
                <small>{hit.description || 'No description'}</small>
              </span>
              <span className="tm-search-kind">{wordOfType(hit.entityType)}</span>
            </button>
          </li>
        ))}
      </ul>
      <button type="button" className="tm-search-all" onClick={onViewAll}>
        View all results for "{text}"
      </button>
    </>
  )
}
