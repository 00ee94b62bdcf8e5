import { format } from 'date-fns'
import { storageManager } from '#ui/data/storageManager.ts'
import type { SavedSearch, SearchFilters } from '#ui/records/savedSearch.ts'
import { searchAppPages } from './appPages.ts'
import { recordHit, recordMatches } from './recordHit.ts'
import { isSearchedType, type SearchResult, SEARCHED_TYPES, type SearchHit } from './searchHit.ts'

/** The text and the filters of a search. A saved search stores all of it. */
export type SearchTerms = Pick<SavedSearch, 'query' | 'entityTypes' | 'filters'>

export const ALL_RECORDS: Omit<SearchTerms, 'query'> = {
  entityTypes: [...SEARCHED_TYPES],
  filters: { createdAfter: '', createdBefore: '', creator: '', sortBy: 'relevance', sortOrder: 'desc' },
}

/** Whether there is something to search for. Dates and kinds alone only narrow a search. */
export const canSearch = ({ query, filters }: SearchTerms) => Boolean(query.trim() || filters.creator)

/** Returns the pages and then the records that were found. If the records can't be read, returns only the pages. */
export async function runSearch(terms: SearchTerms): Promise<SearchHit[]> {
  if (!canSearch(terms)) return []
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

/** Both days are included. They are days in the user's time zone, while the records have UTC times. */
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
  // By relevance, records with exactly this name come first in both directions.
  const isAscending = filters.sortOrder === 'asc' && filters.sortBy !== 'relevance'
  return hits.toSorted((one, other) => compare(keyOf(one, query), keyOf(other, query)) * (isAscending ? 1 : -1))
}
