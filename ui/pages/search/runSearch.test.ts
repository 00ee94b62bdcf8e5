/*
 * Runs full searches over three records and compares the display names in order. The records are
 * stored once for all tests, which only read them. Their names and times are chosen so that
 * sorting, day limits and the creator filter each give a different list.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import type { SearchFilters } from '#ui/records/savedSearch.ts'
import { ALL_RECORDS, runSearch } from './runSearch.ts'

beforeAll(async () => {
  // A day in Auckland begins at 11:00 UTC.
  vi.stubEnv('TZ', 'Pacific/Auckland')
  openTestStorage()
  // In Auckland's summer time, 13 hours ahead of UTC, the first record falls in the last
  // millisecond of 2 January and the second on the midnight that starts 3 January. Comparing UTC
  // days would put both on 2 January.
  await storageManager.bulkImport('Powerset', [
    { id: 'a', displayName: 'made-up b', created_date: '2026-01-02T10:59:59.999Z', created_by: 'Smith@Forge' },
    { id: 'b', displayName: 'Made-up A', created_date: '2026-01-02T11:00:00.000Z' },
  ])
  await storageManager.bulkImport('Recipe', [
    { id: 'c', Name: 'R_C', DisplayName: 'Made-up', created_date: '2026-01-01T00:00:00.000Z' },
  ])
})

const search = async (query: string, filters: Partial<SearchFilters> = {}, entityTypes = ALL_RECORDS.entityTypes) => {
  const hits = await runSearch({ query, entityTypes, filters: { ...ALL_RECORDS.filters, ...filters } })
  return hits.map(hit => hit.displayName)
}

test.each<[string, string, Partial<SearchFilters>, readonly string[]]>([
  [
    'a record of just this name first, rising or not',
    'made-up',
    { sortOrder: 'asc' },
    ['Made-up', 'made-up b', 'Made-up A'],
  ],
  ['by name', 'made-up', { sortBy: 'name', sortOrder: 'asc' }, ['Made-up', 'Made-up A', 'made-up b']],
  ['the newest first', 'made-up', { sortBy: 'created_date' }, ['Made-up A', 'made-up b', 'Made-up']],
  ['the last day up to its end', 'made-up', { createdBefore: '2026-01-02' }, ['Made-up', 'made-up b']],
  ['the first day from its start', 'made-up', { createdAfter: '2026-01-03' }, ['Made-up A']],
  ['by their maker alone, without pages', '', { creator: 'smith' }, ['made-up b']],
  ['nothing for dates alone', ' ', { createdAfter: '2026-01-01' }, []],
])('%s', async (_, query, filters, found) => {
  expect(await search(query, filters)).toEqual(found)
})

test('kinds are searched in their order; what is no kind is passed over', async () => {
  // The blank at the end keeps "Made-up" from being an exact match, so all three tie and the
  // stable sort leaves the recipe first, as the kinds were given.
  expect(await search('made-up ', {}, ['Recipe', 'constructor', 'Powerset'])).toEqual([
    'Made-up',
    'made-up b',
    'Made-up A',
  ])
})

test('when the records cannot be read, the pages are still found', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // One kind that fails is enough, because the kinds are awaited together.
  vi.spyOn(storageManager, 'list').mockRejectedValueOnce(new Error('Made up'))
  expect(await search('settings')).toEqual(['Settings'])
})
