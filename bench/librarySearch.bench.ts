/*
 * Times the library search over 21,000 made-up entries while a word is typed letter by letter,
 * beside a plain `includes` pass over the same prepared texts. Preparing the texts happens once,
 * outside both timers.
 */
import type { ReferenceEntry } from '#ui/reference/library/referenceIndex.ts'
import { makeSearchable, searchEntries } from '#ui/reference/library/searchEntries.ts'
import { type Figure, sideBySide, timed } from './figure.ts'

const FILES = 21_000
const RUNS = 25

/** As many files as a whole game has. The search looks for every hundredth. */
const entries = Array.from({ length: FILES }, (_, index) => {
  // The remainder is 0 for 0, 100, 200 and so on, which gives 210 wanted names among the 21,000.
  const name = index % 100 ? `Made_Up_Power_${index}` : `Wanted_Power_${index}`
  return {
    fileName: `${name}.powers`,
    relativePath: `data/Defs/powers/${name}.powers`,
    displayTitle: name.replaceAll('_', ' '),
    inferredContentType: 'Power',
    starterRankScore: index % 7,
    confidence: 0.9,
  } as ReferenceEntry
})

/** What the search field holds after each letter. */
const TYPED = Array.from('wanted', (_, index) => 'wanted'.slice(0, index + 1))

async function measure() {
  const searchable = makeSearchable(entries)
  const search = () => TYPED.map(words => searchEntries(searchable, { search: words, extension: 'all' }))
  const barePass = () => TYPED.map(words => searchable.filter(({ text }) => text.includes(words)))
  // Checks the result for the whole word before timing, so that a search that finds too little
  // can't pass for a fast one.
  if (search().at(-1)?.length !== FILES / 100) throw new Error('The wanted files were not found.')
  return sideBySide(RUNS, timed(search), timed(barePass))
}

export default [
  { name: 'a word typed into the library of 21,000 files', unit: 'ms', aim: 2, measure },
] satisfies Figure[]
