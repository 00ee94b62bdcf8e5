import { onceLoaded } from '../onceLoaded.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { needPageText } from '../pageData.ts'
import { EMPTY_REFERENCE_INDEX, REFERENCE_ROOT, type ReferenceEntry, type ReferenceIndex } from './referenceIndex.ts'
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

/** Plain data files: a text as long as a real game's takes three times as long to get out of a script. */
async function load() {
  const texts = ['header', 'entries'].map(name => needPageText(`${LIBRARY_FOLDER}/${name}.json`))
  const [head, entries] = (await Promise.all(texts)).map(text => JSON.parse(text))
  referenceLibraryIndex = normalizeReferenceIndex({ ...fieldsOf(head), entries })
  searchable = makeSearchable(referenceLibraryIndex.entries)
  filterOptions = listFilterOptions(searchable)
}

const loadOnce = onceLoaded(load)

/** Loads what is known of every file of the reference data. Of a real game that is a large text: only its page asks. */
export const loadReferenceIndex = (): Promise<void> => loadOnce()

export const getReferenceIndexStats = () => referenceLibraryIndex.stats

export const getReferenceEntry = (id: string): ReferenceEntry | undefined =>
  referenceLibraryIndex.entries.find(entry => entry.id === id)

export const searchReferenceEntries = (query: ReferenceQuery = {}): ReferenceEntry[] => searchEntries(searchable, query)

/** What each filter can be set to. */
export const getReferenceFilterOptions = () => filterOptions
