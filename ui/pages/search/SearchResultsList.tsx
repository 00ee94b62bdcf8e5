/*
 * Turns search hits into a list of linked cards, in the order in which they arrive, or into a hint
 * if there are none. Each card gets its target from the hit's route and its badge colour from a
 * table that must name every entity type, or the type check fails.
 */
import { Link } from 'react-router'
import { wordOfType } from '#ui/kit/contentKinds.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { timeAgo } from '#ui/kit/localTime.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { routeForSearchResult, type SearchHit } from './searchHit.ts'

/** The colour of each kind's badge, as a hue. */
const HUES: Readonly<Record<SearchHit['entityType'], number>> = {
  Animation: 255,
  Archetype: 305,
  Powerset: 150,
  InherentPower: 100,
  TemporaryPower: 350,
  Inspiration: 285,
  NPC: 50,
  Salvage: 75,
  Recipe: 125,
  IncarnatePower: 230,
  EnhancementSet: 25,
  Page: 205,
}

export function SearchResultsList({ hits }: { hits: readonly SearchHit[] }) {
  if (hits.length === 0)
    return <EmptyState title="No results found" description="Try adjusting your search or filters" />
  // The key joins type and id, so two records of different kinds with the same id don't clash.
  return (
    <ul aria-label="Search results" className="grid gap-2">
      {hits.map(hit => (
        <ResultCard key={`${hit.entityType} ${hit.id}`} hit={hit} />
      ))}
    </ul>
  )
}

/**
 * The whole card is one link, so "View" is only a span styled as a button. Pages of the program
 * have no author or dates, hence the check on the type.
 */
const ResultCard = ({ hit }: { hit: SearchHit }) => (
  <li>
    <Link to={routeForSearchResult(hit) ?? ''} className="tm-panel tm-hit" data-variant="default">
      <div className="min-w-0 flex-1">
        <h2 className="flex flex-wrap items-center gap-2 font-semibold">
          {hit.displayName} <StatusPill hue={HUES[hit.entityType]}>{wordOfType(hit.entityType)}</StatusPill>
        </h2>
        <p className="line-clamp-2 text-muted">{hit.description || 'No description'}</p>
        {hit.entityType !== 'Page' && (
          <p className="mt-1 flex flex-wrap gap-x-4 text-xs text-muted">
            {hit.createdBy && <span>By {hit.createdBy}</span>}
            {hit.created_date && <span>Created {timeAgo(hit.created_date)}</span>}
            {hit.updated_date && <span>Updated {timeAgo(hit.updated_date)}</span>}
          </p>
        )}
      </div>
      <span className="tm-button" data-variant="default" data-size="small">
        View
      </span>
    </Link>
  </li>
)
