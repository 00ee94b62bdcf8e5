import { storageManager } from '#ui/data/storageManager.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { searchAppPages } from './appPages.ts'
import { type RecordHit, SEARCHED_TYPES, type SearchedType, type SearchHit } from './searchHit.ts'

const MOST_HITS = 8
const MOST_PAGES = 4
const MOST_OF_A_TYPE = 3

/** What searching reads of a record. Salvage and recipes spell their names as the game's text does. */
interface Searched {
  readonly id: string
  readonly name?: unknown
  readonly Name?: unknown
  readonly displayName?: unknown
  readonly DisplayName?: unknown
  readonly description?: unknown
}

const nameOf = (record: Searched) => textOf(record.name) || textOf(record.Name)
const displayNameOf = (record: Searched) => textOf(record.displayName) || textOf(record.DisplayName)

/** Whether a record's names or description contain the text as it was typed, blanks included. */
export const recordMatches = (record: Searched, text: string) =>
  [nameOf(record), displayNameOf(record), textOf(record.description)]
    .join(' ')
    .toLowerCase()
    .includes(text.toLowerCase())

export const recordHit = (entityType: SearchedType, record: Searched): RecordHit => ({
  id: record.id,
  entityType,
  displayName: displayNameOf(record) || nameOf(record),
  description: textOf(record.description),
})

/** The few pages and records that the search box at the top offers for a text. */
export async function quickSearch(text: string): Promise<SearchHit[]> {
  const lists = await Promise.all(SEARCHED_TYPES.map(type => findRecords(type, text)))
  return [...searchAppPages(text, MOST_PAGES), ...lists.flat()].slice(0, MOST_HITS)
}

async function findRecords(entityType: SearchedType, text: string): Promise<RecordHit[]> {
  const records: readonly Searched[] = await storageManager.list(entityType)
  return records
    .filter(record => recordMatches(record, text))
    .slice(0, MOST_OF_A_TYPE)
    .map(record => recordHit(entityType, record))
}
