/*
 * Filters all stored records of each kind in memory and puts the pages before them.
 */
import { storageManager } from '#ui/data/storageManager.ts'
import { searchAppPages } from './appPages.ts'
import { recordHit, recordMatches } from './recordHit.ts'
import { type SearchResult, SEARCHED_TYPES, type SearchedType, type SearchHit } from './searchHit.ts'

const MOST_HITS = 8
const MOST_PAGES = 4
const MOST_OF_A_TYPE = 3

/** Returns the pages and records that the search box in the top bar suggests for a text. */
export async function quickSearch(text: string): Promise<SearchHit[]> {
  // The kinds are read at the same time, but the lists come back in the order of SEARCHED_TYPES.
  // One failed read rejects the whole search.
  const lists = await Promise.all(SEARCHED_TYPES.map(type => findRecords(type, text)))
  return [...searchAppPages(text, MOST_PAGES), ...lists.flat()].slice(0, MOST_HITS)
}

async function findRecords(entityType: SearchedType, text: string): Promise<SearchResult[]> {
  const records = await storageManager.list(entityType)
  return records
    .filter(record => recordMatches(entityType, record, text))
    .slice(0, MOST_OF_A_TYPE)
    .map(record => recordHit(entityType, record))
}
