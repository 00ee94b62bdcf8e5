import { beforeAll, expect, test } from 'vitest'
import { loadStockNames } from '#ui/reference/stockNames.ts'
import { servePageData } from '#ui/reference/testPageData.ts'
import { checkStockNames } from './stockNames.ts'

beforeAll(async () => {
  servePageData()
  await Promise.all(['Archetype', 'Powerset', 'TemporaryPower', 'Salvage', 'Recipe'].map(loadStockNames))
})

const set = (name: string, ...powers: string[]) => ({
  name,
  categoryKey: 'Blaster_Ranged',
  powers: powers.map(power => ({ name: power })),
})

test.each<[kind: string, record: object, told: string | undefined]>([
  ['Powerset', set('Ember', 'Flares'), undefined],
  ['Powerset', set('Fire_Blast', 'Spark'), 'The game has a powerset of this name. A deploy adds your powers to it.'],
  [
    'Powerset',
    set('fire_blast', 'Spark', 'flares', 'Fire_Ball'),
    'The game has a powerset of this name. A deploy adds your powers to it, but for those that it has already: flares; Fire_Ball. A deploy refuses yours where they differ: rename them.',
  ],
  [
    'Archetype',
    { name: 'Blaster' },
    'The game has a class named "Blaster" already. A deploy refuses yours where it differs: rename it.',
  ],
  ['Archetype', { name: 'Tidecaller' }, undefined],
  ['Salvage', { Name: 'S_None' }, undefined],
  [
    'Salvage',
    { Name: 'S_BrassCog' },
    'The game has a salvage item named "S_BrassCog" already. A deploy refuses yours where it differs: rename it.',
  ],
  [
    'Recipe',
    { Name: 'Invention_Accuracy_10' },
    'The game has a recipe named "Invention_Accuracy_10" already. A deploy refuses yours where it differs: rename it.',
  ],
])('%s %j: what a deploy does with a name of the game', (kind, record, told) => {
  const found = checkStockNames(kind, record)
  expect(found.map(({ message }) => message)).toEqual(told ? [told] : [])
  expect(found.some(({ stopsDeploy }) => stopsDeploy)).toBe(told?.includes('refuses') ?? false)
})
