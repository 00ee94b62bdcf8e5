import { fieldsOf } from '#ui/records/looseValue.ts'
import { EMPTY_REFERENCE_INDEX, type ReferenceEntry, type ReferenceIndex } from './referenceIndex.ts'
import {
  listFilterValues,
  makeSearchable,
  type ReferenceQuery,
  type SearchableEntry,
  searchEntries,
} from './searchEntries.ts'

/** Fills what shipped data lacks; anything but an index is an empty one. */
export function normalizeReferenceIndex(data: unknown): ReferenceIndex {
  const { stats, entries, ...head } = fieldsOf(data)
  return {
    ...EMPTY_REFERENCE_INDEX,
    ...head,
    stats: { ...EMPTY_REFERENCE_INDEX.stats, ...fieldsOf(stats) },
    entries: Array.isArray(entries) ? entries : [],
  }
}

let referenceLibraryIndex = EMPTY_REFERENCE_INDEX
let searchable: readonly SearchableEntry[] = []
let loading: Promise<void> | undefined

async function load() {
  const [head, entries] = await Promise.all([
    import('#src/reference-data/library/header.json?raw'),
    import('#src/reference-data/library/entries.json?raw'),
  ])
  const parts = { ...fieldsOf(JSON.parse(head.default)), entries: JSON.parse(entries.default) }
  referenceLibraryIndex = normalizeReferenceIndex(parts)
  searchable = makeSearchable(referenceLibraryIndex.entries)
}

/** Loads what is known of every file of the reference data. Of a real game that is a large text: only its page asks. */
export const loadReferenceIndex = (): Promise<void> => (loading ??= load())

export const getReferenceIndexStats = () => referenceLibraryIndex.stats

export const getReferenceEntry = (id: string): ReferenceEntry | undefined =>
  referenceLibraryIndex.entries.find(entry => entry.id === id)

export const searchReferenceEntries = (query: ReferenceQuery = {}): ReferenceEntry[] => searchEntries(searchable, query)

/** What each filter can be set to. */
export const getReferenceFilterOptions = () => ({
  contentTypes: listFilterValues(searchable, 'contentType'),
  folders: listFilterValues(searchable, 'topLevelFolder'),
  extensions: listFilterValues(searchable, 'extension'),
  confidenceLabels: ['High', 'Medium', 'Low'],
  exampleCategories: listFilterValues(searchable, 'exampleCategory'),
})
