import {
  getReferenceEntry,
  getReferenceFilterOptions,
  searchReferenceEntries,
} from '#ui/reference/library/referenceEntries.ts'
import { ALL, type ReferenceQuery } from '#ui/reference/library/searchEntries.ts'

export type LibraryFilters = Readonly<Required<ReferenceQuery>>

const NO_FILTERS: LibraryFilters = {
  search: '',
  contentType: ALL,
  topLevelFolder: ALL,
  extension: ALL,
  confidence: ALL,
  review: ALL,
  exampleCategory: ALL,
}

export interface BrowserState {
  /** The address whose filters were applied last. */
  address: string
  filters: LibraryFilters
  /** The selected file. If the filters hide it, no file is shown. */
  selectedId: string
}

export type BrowserEvent = { address: string } | { filters: Partial<LibraryFilters> } | { selectedId: string }

/** Reads the filters from an address. Values that the library doesn't have are ignored. */
function filtersOf(query: URLSearchParams): Partial<LibraryFilters> {
  const options = getReferenceFilterOptions()
  const chosen = (name: string, known: readonly string[]) => {
    const value = query.get(name)
    return value !== null && [ALL, ...known].includes(value) ? value : undefined
  }
  const asked = {
    search: query.get('search') || undefined,
    contentType: chosen('contentType', options.contentTypes),
    topLevelFolder: chosen('folder', options.folders),
    extension: chosen('extension', options.extensions),
  }
  return Object.fromEntries(Object.entries(asked).filter(([, value]) => value !== undefined))
}

/** Returns the selected file if the filters still show it, or else the first file that they show. */
function keepSelected(filters: LibraryFilters, selectedId: string): string {
  const matches = searchReferenceEntries(filters)
  return matches.some(({ id }) => id === selectedId) ? selectedId : (matches[0]?.id ?? '')
}

export function browse(state: BrowserState, event: BrowserEvent): BrowserState {
  if ('selectedId' in event) return { ...state, selectedId: event.selectedId }
  if ('filters' in event) {
    const filters = { ...state.filters, ...event.filters }
    return { ...state, filters, selectedId: keepSelected(filters, state.selectedId) }
  }
  const query = new URLSearchParams(event.address)
  const filters = { ...state.filters, ...filtersOf(query) }
  const named = getReferenceEntry(query.get('entryId') ?? '')
  return { address: event.address, filters, selectedId: named?.id ?? keepSelected(filters, state.selectedId) }
}

export const openBrowser = (address: string): BrowserState =>
  browse({ address, filters: NO_FILTERS, selectedId: '' }, { address })
