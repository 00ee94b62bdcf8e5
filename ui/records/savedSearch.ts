import { fieldsOf, textOf, textsOf } from './looseValue.ts'

const SEARCH_ORDERS = ['relevance', 'name', 'created_date', 'updated_date'] as const

export interface SearchFilters {
  /** `YYYY-MM-DD`, or empty. */
  createdAfter: string
  createdBefore: string
  creator: string
  sortBy: (typeof SEARCH_ORDERS)[number]
  sortOrder: 'desc' | 'asc'
}

/** A search that was saved under a name, to be run again. */
export interface SavedSearch {
  name: string
  description: string
  query: string
  entityTypes: string[]
  filters: SearchFilters
}

/** Reads a stored search. Fields that an imported file or an older program left out are filled in. */
export const readSavedSearch = (stored: Readonly<Record<string, unknown>>): SavedSearch => ({
  ...stored,
  name: textOf(stored.name),
  description: textOf(stored.description),
  query: textOf(stored.query),
  entityTypes: textsOf(stored.entityTypes),
  filters: readFilters(fieldsOf(stored.filters)),
})

const readFilters = (stored: Readonly<Record<string, unknown>>): SearchFilters => ({
  createdAfter: textOf(stored.createdAfter),
  createdBefore: textOf(stored.createdBefore),
  creator: textOf(stored.creator),
  sortBy: SEARCH_ORDERS.find(order => order === stored.sortBy) ?? 'relevance',
  sortOrder: stored.sortOrder === 'asc' ? 'asc' : 'desc',
})
