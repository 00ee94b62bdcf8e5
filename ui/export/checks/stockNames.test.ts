/*
 * Tests the warning about names that the game already uses, with the wording for each kind of
 * record. The names are loaded first, then checkStockNames is asked about plain records. The last
 * test separates a record imported under its own name from a copy or a renamed power.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadStockNames } from '#ui/reference/stockNames.ts'
import { servePageData } from '#ui/reference/testPageData.ts'
import { checkStockNames } from './stockNames.ts'

// A kind whose names are not loaded gives no warning, so the rows that expect none would pass
// without proving anything if their kind were left out here.
beforeAll(async () => {
  servePageData()
  await Promise.all(['Archetype', 'Powerset', 'TemporaryPower', 'Salvage', 'Recipe'].map(loadStockNames))
})

const set = (name: string, ...powers: string[]) => ({
  name,
  categoryKey: 'Blaster_Ranged',
  powers: powers.map(power => ({ name: power })),
})

// Whole paths are compared without regard to letter case. Flares in the set Ember is therefore
// free, while flares in fire_blast is taken and is reported in the record's own spelling. In that
// row the set and two of its powers are taken, 3 paths against 2 powers, so the message speaks of
// both.
test.each<[kind: string, record: object, told: string | undefined]>([
  ['Powerset', set('Ember', 'Flares'), undefined],
  [
    'Powerset',
    set('Fire_Blast', 'Spark'),
    'Your server or the game has a powerset of this name. A deploy adds your powers to it.',
  ],
  [
    'Powerset',
    set('fire_blast', 'Spark', 'flares', 'Fire_Ball'),
    'Your server or the game has a powerset of this name. A deploy adds your powers to it. It has this already: flares; Fire_Ball. Where yours differ, a deploy asks before it replaces them.',
  ],
  [
    'Archetype',
    { name: 'Blaster' },
    'Your server or the game has a class named "Blaster" already. Where yours differs, a deploy asks before it replaces it.',
  ],
  ['Archetype', { name: 'Tidecaller' }, undefined],
  ['Salvage', { Name: 'S_None' }, undefined],
  [
    'Salvage',
    { Name: 'S_BrassCog' },
    'Your server or the game has a salvage item named "S_BrassCog" already. Where yours differs, a deploy asks before it replaces it.',
  ],
  [
    'Recipe',
    { Name: 'Invention_Accuracy_10' },
    'Your server or the game has a recipe named "Invention_Accuracy_10" already. Where yours differs, a deploy asks before it replaces it.',
  ],
])('%s %j: what a deploy does with a name of the game', (kind, record, told) => {
  const found = checkStockNames(kind, record)
  expect(found.map(({ message }) => message)).toEqual(told ? [told] : [])
})

test('what was imported under the name of the game is no accident, but a copy is one', () => {
  const text = 'Salvage\n{\n\tName S_BrassCog\n}'
  const imported = { Name: 'S_BrassCog', importedText: { text, reading: {} } }
  // The seed marks the record as a copy, so its warning stays although the text holds the same
  // name.
  const copy = { ...imported, extras: { referenceSeed: { workflow: 'createFromTemplate' } } }
  expect([imported, copy].map(record => checkStockNames('Salvage', record).length)).toEqual([0, 1])
  // Dots do not split the imported text into words, so the full path of the power is found there
  // as one word.
  const flares = { name: 'Flares', importedText: { text: 'Power Blaster_Ranged.Fire_Blast.Flares\n{\n}', reading: {} } }
  const sets = [set('Fire_Blast'), set('Fire_Blast')].map((one, index) => ({
    ...one,
    powers: index === 0 ? [flares] : [{ ...flares, name: 'Fire_Ball' }],
  }))
  // The first set gets just the sentences about joining a set, which lack this word. In the second
  // the text still names Flares, so Fire_Ball counts as taken.
  expect(sets.map(one => checkStockNames('Powerset', one)[0]?.message.includes('already'))).toEqual([false, true])
})
