import { format } from 'date-fns'
import { storageManager } from '#ui/data/storageManager.ts'
import type { SavedSearch, SearchFilters } from '#ui/records/savedSearch.ts'
import { searchAppPages } from './appPages.ts'
import { recordHit, recordMatches } from './recordHit.ts'
import { isSearchedType, type SearchResult, SEARCHED_TYPES, type SearchHit } from './searchHit.ts'

/** What a search asks for: all of it is kept with a saved one. */
export type SearchTerms = Pick<SavedSearch, 'query' | 'entityTypes' | 'filters'>

export const ALL_RECORDS: Omit<SearchTerms, 'query'> = {
  entityTypes: [...SEARCHED_TYPES],
  filters: { createdAfter: '', createdBefore: '', creator: '', sortBy: 'relevance', sortOrder: 'desc' },
}

/** Dates and kinds alone narrow a search; they do not start one. */
export const asksForSomething = ({ query, filters }: SearchTerms) => Boolean(query.trim() || filters.creator)

/** Pages first, whatever the order; then the records. Records that cannot be read leave the pages alone. */
export async function runSearch(terms: SearchTerms): Promise<SearchHit[]> {
  if (!asksForSomething(terms)) return []
  const pages = searchAppPages(terms.query)
  try {
    const lists = await Promise.all(terms.entityTypes.map(type => findRecords(type, terms)))
    return [...pages, ...sortHits(lists.flat(), terms)]
  } catch (error) {
    console.error('Search failed:', error)
    return pages
  }
}

async function findRecords(entityType: string, { query, filters }: SearchTerms): Promise<SearchResult[]> {
  if (!isSearchedType(entityType)) return []
  const records = await storageManager.list(entityType)
  return records
    .filter(record => !query.trim() || recordMatches(entityType, record, query))
    .map(record => recordHit(entityType, record))
    .filter(hit => isByCreator(hit, filters) && isInTime(hit, filters))
}

const isByCreator = (hit: SearchResult, { creator }: SearchFilters) =>
  hit.createdBy.toLowerCase().includes(creator.toLowerCase())

const timeOf = (date: string) => Date.parse(date) || 0

/** Both days count, and both are the user's own: records are stamped by the universal clock. */
function isInTime(hit: SearchResult, { createdAfter, createdBefore }: SearchFilters) {
  const day = format(timeOf(hit.created_date), 'yyyy-MM-dd')
  return (!createdAfter || day >= createdAfter) && (!createdBefore || day <= createdBefore)
}

const compare = <V extends string | number>(one: V, other: V) => (one < other ? -1 : Number(one > other))

const ORDERS: Readonly<Record<SearchFilters['sortBy'], (hit: SearchResult, query: string) => string | number>> = {
  name: hit => hit.displayName.toLowerCase(),
  created_date: hit => timeOf(hit.created_date),
  updated_date: hit => timeOf(hit.updated_date),
  relevance: (hit, query) => Number(hit.displayName.toLowerCase() === query.toLowerCase()),
}

function sortHits(hits: readonly SearchResult[], { query, filters }: SearchTerms) {
  const keyOf = ORDERS[filters.sortBy]
  // A record of just this name is the most relevant one, whatever direction is chosen.
  const isRising = filters.sortOrder === 'asc' && filters.sortBy !== 'relevance'
  return hits.toSorted((one, other) => compare(keyOf(one, query), keyOf(other, query)) * (isRising ? 1 : -1))
}
