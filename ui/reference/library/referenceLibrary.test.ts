/*
 * Checks the Reference Library on two levels: the sorting and filtering of files with made-up
 * entries, and the starter examples with the loaded data. The lookups are synchronous and read
 * what the loads before the tests have put in place. One chain is followed to its end: from a
 * file's examples to their addresses in the wizard's options, and from there to the drafts that
 * they start.
 */
import { beforeAll, expect, test } from 'vitest'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { startFromExample } from '../examples/createDraftFromReferenceExample.ts'
import { servePageData } from '../testPageData.ts'
import { getReferenceExampleTemplate, getReferenceExampleTemplates } from './exampleTemplates.ts'
import { loadReferenceIndex, normalizeReferenceIndex, searchReferenceEntries } from './referenceEntries.ts'
import { buildReferenceEntryOptions } from './referenceEntryOptions.ts'
import type { ReferenceEntry } from './referenceIndex.ts'
import { makeSearchable, type ReferenceQuery, searchEntries } from './searchEntries.ts'
import { listStarterExamples, loadStarterExamples } from './starterExamples.ts'

// Both loads must be done before a test runs: listStarterExamples throws while the examples are
// not loaded.
beforeAll(async () => {
  servePageData()
  await Promise.all([loadReferenceIndex(), loadStarterExamples()])
})

/** Made-up files, by the end of their path. */
const ENTRIES = [
  { relativePath: 'b', starterRankScore: 5, confidence: 0.5, needsReview: false },
  { relativePath: 'a', starterRankScore: 5, confidence: 0.5, needsReview: true },
  { relativePath: 'C', starterRankScore: 5, confidence: 0.5, needsReview: false },
  { relativePath: 'sure', starterRankScore: 5, confidence: 0.9, needsReview: true, displayTitle: 'Fail Safe' },
  { relativePath: 'best', starterRankScore: 9, extension: '.pfx', summary: { primaryIdentifier: 'ANIM_Death' } },
  { relativePath: 'unranked', extension: '.PFX' },
] as Partial<ReferenceEntry>[] as ReferenceEntry[]

// The full order follows from the tie-breaks: "best" leads with rank 9, "sure" beats the other
// fives with confidence 0.9, "a" falls behind "b" and "C" because it needs review, and "unranked"
// counts as 0. Without needsReview it also passes as ready.
test.each<[string, ReferenceQuery, string]>([
  ['all, the best beginnings first', {}, 'best sure b C a unranked'],
  ['those that need no look', { review: 'ready' }, 'best b C unranked'],
  ['those that need one', { review: 'needs-review' }, 'sure a'],
  ['an unknown state filters nothing', { review: 'sometimes' }, 'best sure b C a unranked'],
  ['a search without regard to case or blanks', { search: ' fail SAFE ' }, 'sure'],
  ['a search in the summary', { search: 'anim_death' }, 'best'],
  ['filters compare exactly', { extension: '.pfx' }, 'best'],
])('the library lists %s', (_, query, expected) => {
  // The order comes from makeSearchable; searchEntries only filters and keeps it.
  const found = searchEntries(makeSearchable(ENTRIES), query)
  expect(found.map(({ relativePath }) => relativePath).join(' ')).toBe(expected)
})

test('what shipped data lacks is empty', () => {
  // Given fields stay, such as the count of 2, while an entries value that is no array becomes an
  // empty list.
  expect(normalizeReferenceIndex({ stats: { fileCount: 2 }, entries: 'none' })).toMatchObject({
    sourceRoot: 'src/reference-data',
    stats: { fileCount: 2, starterExampleCount: 0, byExtension: [] },
    entries: [],
  })
  expect(normalizeReferenceIndex(null).stats.fileCount).toBe(0)
})

// Kinds are compared with their case. "Powerset" is not a known name, so no workflow is selected
// and examples of all seven come back.
test('examples are asked for by workflow, or by the kind of content', () => {
  const workflowsOf = (contentType: string) => new Set(listStarterExamples({ contentType }).map(e => e.workflowType))
  expect(workflowsOf('npc')).toEqual(new Set(['npc']))
  expect(workflowsOf('Powerset').size).toBe(7)
  expect(listStarterExamples({ includeNonPlayer: false }).every(({ isPlayerUsable }) => isPlayerUsable)).toBe(true)
})

// The entry id leads back to this example because it is the first of its file. An unknown workflow
// gives an empty list here, unlike an unknown kind above.
test('an example knows its file, and its file the example', () => {
  const [example] = getReferenceExampleTemplates('temporary')
  expect(example).toMatchObject({ sourceType: 'referenceLibrary', difficulty: 'Beginner', data: { isNpcOnly: false } })
  const entryId = example?.data.entryId ?? ''
  expect(example?.sourceRef).toBe(`reference-library://${entryId}`)
  expect(getReferenceExampleTemplate(entryId)).toEqual(example)
  expect(getReferenceExampleTemplates('salvage')).toEqual([])
})

// The first example of a file has the file's entry id as its address, the others have their own
// id. With a shared address, all three would start the same draft.
test('every power of a file can be started from, by an address of its own', () => {
  const powers = listStarterExamples({ search: 'Temporary_Powers_Temporary_Powers', workflowType: 'temporary' })
  expect(powers.map(({ title }) => title)).toEqual(['Sample Jet Pack', 'Sample Wand', 'Sample Counter'])
  // The options also hold the blank choice and other examples, hence arrayContaining below. The
  // three powers must rank among the first 20 to be offered.
  const addresses = buildReferenceEntryOptions('temporary').map(({ value }) => value)
  const drafts = addresses.map(address => fieldsOf(startFromExample(address)).displayName)
  expect(drafts).toEqual(expect.arrayContaining(['Sample Jet Pack', 'Sample Wand', 'Sample Counter']))
})

test.each([{ extension: '.recipe' }, { search: 'Inspirations' }])(
  'the hub links to %j, and something is there',
  query => {
    expect(searchReferenceEntries(query).length).toBeGreaterThan(0)
  },
)
