/*
 * Checks the simulator's formulas and its choice of unlocked powers against values worked out by
 * hand. The catalog is loaded first, then each row changes a fresh record and compares a few
 * levels of the result.
 */
import { beforeAll, expect, test } from 'vitest'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { buildProgression, listUnlockedPowers } from './progression.ts'

// The rows based on PC_Blaster give no hit points themselves and take them from the stock class.
beforeAll(loadArchetypeCatalog)

// Without numbers the ends are 100 and 500, so level 1 gives 100 + 400 / 50 = 108. Slots grow by
// one every two levels: level 12 gives 1 + 5 = 6, level 13 gives 7, and the cap holds from there
// on.
test.each<
  [what: string, change: object, field: 'hp' | 'damage' | 'defense' | 'powerSlots', values: Record<number, number>]
>([
  ['without any numbers', {}, 'hp', { 1: 108, 25: 300, 50: 500 }],
  ['with ends of its own', { hitPoints: 102.5, maxHitPoints: 1204.7588 }, 'hp', { 1: 125, 50: 1205 }],
  ['cloned from a stock class', { baseArchetypeId: 'PC_Blaster' }, 'hp', { 1: 125, 50: 1205 }],
  [
    'with a curve of its own',
    { baseArchetypeId: 'PC_Blaster', statOverrides: { attribMaxTable: { HitPoints: Array(50).fill(700) } } },
    'hp',
    { 1: 700, 50: 700 },
  ],
  ['that hits harder', { damageScale: 1.125 }, 'damage', { 1: 1.13, 25: 28.13, 50: 56.25 }],
  ['that is hit more often', { defenseScale: 0.8 }, 'defense', { 1: 0.32, 50: 16 }],
  ['of any kind', {}, 'powerSlots', { 2: 1, 3: 2, 12: 6, 13: 7, 50: 7 }],
])('a class %s', (_, change, field, values) => {
  const progression = buildProgression({ ...newArchetype('Mage'), ...change })
  const shown = Object.keys(values).map(level => [level, progression[Number(level) - 1]?.[field]])
  expect(Object.fromEntries(shown)).toEqual(values)
})

/**
 * Name and display name differ, so that a link by either of them can be tried.
 */
const setOf = (name: string, levels: Record<string, number>) => ({
  ...newPowerset(name),
  displayName: `${name} Mastery`,
  powers: Object.entries(levels).map(([power, level]) => ({ ...newPower(power), level })),
})

test.each([
  [1, ['Spark']],
  [7, ['Spark', 'Blaze']],
  [8, ['Spark', 'Ward', 'Blaze', 'Shell']],
])('the powers open at level %d', (level, names) => {
  // Ward is missing at level 7 although its own level is 1, because Rune is merely the second
  // primary set. At level 8 Rune opens as the secondary set, and Ward follows Spark since the sort
  // keeps the order of equal levels.
  const powersets = [setOf('Fire', { Blaze: 6, Spark: 1, Timeless: 0 }), setOf('Rune', { Ward: 1, Shell: 8, Wall: 9 })]
  const archetype = {
    ...newArchetype('Mage'),
    primaryPowersets: ['Fire', 'Rune'],
    secondaryPowersets: ['Rune Mastery'],
  }
  const { unlocked, withoutLevel } = listUnlockedPowers(archetype, powersets, level)
  expect(unlocked.map(({ power }) => power.name)).toEqual(names)
  expect(withoutLevel.map(({ power }) => power.name)).toEqual(['Timeless'])
})
