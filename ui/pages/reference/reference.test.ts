/*
 * Tests how an address and later events set the library's filters and selection, and which starter
 * examples the filters let through. The expectations rest on the data that is loaded before the
 * first test.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadReferenceIndex, searchReferenceEntries } from '#ui/reference/library/referenceEntries.ts'
import { loadStarterExamples } from '#ui/reference/library/starterExamples.ts'
import { servePageData } from '#ui/reference/testPageData.ts'
import { browse, openBrowser } from './browserState.ts'
import { type ExampleFilters, filterExamples } from './filterExamples.ts'

beforeAll(async () => {
  // Must come before the two loads, which need the page data. They are awaited because the tested
  // functions read the library synchronously.
  servePageData()
  await Promise.all([loadReferenceIndex(), loadStarterExamples()])
})

// `%2F` is decoded to a slash, an unknown or empty choice leaves 'all', and the first of two
// `search` values counts.
test.each([
  ['contentType=Archetype%2FClass', { contentType: 'Archetype/Class' }],
  ['contentType=Class&folder=&extension=.recipe', { contentType: 'all', topLevelFolder: 'all', extension: '.recipe' }],
  ['search=Inspirations&search=', { search: 'Inspirations' }],
])('the address %s sets the filters', (address, filters) => {
  const state = openBrowser(address)
  expect(state.filters).toMatchObject(filters)
  expect(state.selectedId).toBe(searchReferenceEntries(state.filters)[0]?.id)
})

test('the file that an address names is selected, though the filters hide it', () => {
  // The second entry is used because the first one would also be selected by default.
  const [, second] = searchReferenceEntries()
  const id = second?.id ?? ''
  const state = openBrowser(`entryId=${id}&search=nothing+like+it`)
  expect(state.selectedId).toBe(id)
  // An unknown id falls back to the first match of the new search.
  expect(browse(state, { address: 'entryId=unknown&search=Blaster' }).selectedId).not.toBe('')
  // The named file is visible again, so it stays selected instead of giving way to the first.
  expect(browse(state, { filters: { search: '' } }).selectedId).toBe(id)
  expect(browse(state, { filters: { search: 'nothing at all' } }).selectedId).toBe('')
})

const namesOf = (filters: Partial<ExampleFilters>) =>
  filterExamples({ search: '', contentType: 'all', playersOnly: true, ...filters }).map(({ name }) => name)

test('examples are for players until somebody asks for the others', () => {
  expect(namesOf({ contentType: 'npc' })).toEqual([])
  expect(namesOf({ contentType: 'npc', playersOnly: false })).toEqual(['Harbor Guard', 'Mira Lantern'])
  // Blanks around the search text and its letter case don't matter.
  expect(namesOf({ search: ' GADGETS ' })).toEqual(['Blaster — Gadgets'])
  expect(namesOf({ search: 'Examples/TemporaryPowers' })).toEqual(['Glide Pack', 'Spark Gauntlet'])
})
