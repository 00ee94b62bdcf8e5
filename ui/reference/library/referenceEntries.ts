import { fieldsOf } from '#ui/records/looseValue.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { needPageText } from '../pageData.ts'
import { EMPTY_REFERENCE_INDEX, REFERENCE_ROOT, type ReferenceEntry, type ReferenceIndex } from './referenceIndex.ts'
import {
  listFilterValues,
  makeSearchable,
  type ReferenceQuery,
  type SearchableEntry,
  searchEntries,
} from './searchEntries.ts'

/** Fills in missing fields of the index. Anything that is no index becomes an empty one. */
export function normalizeReferenceIndex(data: unknown): ReferenceIndex {
  const { stats, entries, ...head } = fieldsOf(data)
  return {
    ...EMPTY_REFERENCE_INDEX,
    ...head,
    stats: { ...EMPTY_REFERENCE_INDEX.stats, ...fieldsOf(stats) },
    entries: Array.isArray(entries) ? entries : [],
  }
}

const LIBRARY_FOLDER = `${REFERENCE_ROOT}/library`

function listFilterOptions(entries: readonly SearchableEntry[]) {
  return {
    contentTypes: listFilterValues(entries, 'contentType'),
    folders: listFilterValues(entries, 'topLevelFolder'),
    extensions: listFilterValues(entries, 'extension'),
    confidenceLabels: ['High', 'Medium', 'Low'],
    exampleCategories: listFilterValues(entries, 'exampleCategory'),
  }
}

let referenceLibraryIndex = EMPTY_REFERENCE_INDEX
let searchable: readonly SearchableEntry[] = []
let filterOptions = listFilterOptions(searchable)

/**
 * Loads the index from plain data files. As a script, the large text of a real game's index would take three times as
 * long.
 */
async function load() {
  const texts = ['header', 'entries'].map(name => needPageText(`${LIBRARY_FOLDER}/${name}.json`))
  const [head, entries] = (await Promise.all(texts)).map(text => JSON.parse(text))
  referenceLibraryIndex = normalizeReferenceIndex({ ...fieldsOf(head), entries })
  searchable = makeSearchable(referenceLibraryIndex.entries)
  filterOptions = listFilterOptions(searchable)
}

const loadOnce = onceLoaded(load)

/** Loads the index of all reference files. It is large for a real game, so only the page that shows it calls this. */
export const loadReferenceIndex = (): Promise<void> => loadOnce()

export const getReferenceIndexStats = () => referenceLibraryIndex.stats

export const getReferenceEntry = (id: string): ReferenceEntry | undefined =>
  referenceLibraryIndex.entries.find(entry => entry.id === id)

export const searchReferenceEntries = (query: ReferenceQuery = {}): ReferenceEntry[] => searchEntries(searchable, query)

/** Returns the possible values of each filter. */
export const getReferenceFilterOptions = () => filterOptions
