/*
 * Checks what a new powerset starts with for given wizard answers: a copy of a stock set or an
 * empty one, with its name, category, powers and a note of its origin. The cases run
 * createPowersetSeed against a test storage that holds one powerset and one class, and against the
 * stock class files. The last test asks the loader behind it directly which stock classes have a
 * primary set.
 */
import { beforeAll, expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { asTyped, followedTexts } from '#ui/records/displayTexts.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { listArchetypes, loadArchetypeCatalog } from '../archetypeCatalog.ts'
import { servePageData } from '../testPageData.ts'
import { createPowersetSeed } from './powersetSeed.ts'
import { loadReferencePowerset, REFERENCE_ARCHETYPE_POWERSETS } from './referencePowersets.ts'

// The stored set takes the name that a case below asks for in small letters. The stored class has
// a category of its own but is based on PC_Blaster, so its templates come from there.
beforeAll(async () => {
  openTestStorage()
  servePageData()
  storageManager.localProvider.create('Powerset', newPowerset('Ember_Blast'))
  const ownClass = { displayName: 'Tidecaller', baseArchetypeId: 'PC_Blaster', primaryCategory: 'Tidecaller_Ranged' }
  storageManager.localProvider.create('Archetype', { ...newArchetype('Tidecaller'), ...ownClass })
  await loadArchetypeCatalog()
})

/**
 * An empty internal name makes the seed keep the name of its base, such as New_Custom_Primary.
 */
const NAMED = { displayName: 'Fire Blast', internalName: 'Fire_Blast' }
const UNNAMED = { displayName: '', internalName: '' }

// Each row gives the answers, some expected fields, the power names and part of the origin note.
// For the first, the class file spells the category Blaster_RANGED, the stock file is found as
// Blaster_Ranged, and without a reference its first set, Archery, is copied. Tidecaller gets the
// same powers under its own category. Psi Lord has no category, so one is made up with an
// underscore for the blank; its workflow still says createFromTemplate, since that follows the
// mode and not whether a template was found.
test.each([
  [
    'a copy of the first stock set of the class',
    { archetype: 'Blaster', slot: 'Primary', mode: 'template', ...NAMED },
    { name: 'Fire_Blast', powersetPath: 'Blaster_RANGED.Fire_Blast', displayNameRaw: 'Fire Blast' },
    ['Snap_Shot', 'Aimed_Shot', 'Explosive_Arrow', 'Aim'],
    {
      workflow: 'createFromTemplate',
      sourceInternalName: 'Archery',
      sourceArchetype: 'Blaster',
      sourceSlot: 'Primary',
    },
  ],
  [
    'a copy of another one',
    { archetype: 'Blaster', slot: 'Primary', mode: 'template', ...NAMED, reference: 'Blaster_Ranged.Fire_Blast' },
    { name: 'Fire_Blast', displayNameRaw: 'Fire Blast' },
    ['Flares', 'Fire_Blast', 'Fire_Ball'],
    { sourceInternalName: 'Fire_Blast' },
  ],
  [
    "a copy in a class of one's own, out of the class that it is built on",
    { archetype: 'Tidecaller', slot: 'Primary', mode: 'template', ...NAMED },
    { powersetPath: 'Tidecaller_Ranged.Fire_Blast', categoryKey: 'Tidecaller_Ranged', archetypeTarget: 'Tidecaller' },
    ['Snap_Shot', 'Aimed_Shot', 'Explosive_Arrow', 'Aim'],
    { sourceInternalName: 'Archery' },
  ],
  [
    'an empty set in its place',
    { archetype: 'Blaster', slot: 'Primary', mode: 'scratch', ...NAMED },
    { name: 'Fire_Blast', categoryKey: 'Blaster_RANGED', displayName: 'Fire Blast' },
    [],
    { workflow: 'createFromScratch', sourceInternalName: 'New_Blaster_Primary' },
  ],
  [
    'a name that a stored set has',
    { archetype: 'Blaster', slot: 'Primary', mode: 'scratch', displayName: 'Ember Blast', internalName: 'ember_blast' },
    { name: 'ember_blast_Copy1', powersetPath: 'Blaster_RANGED.ember_blast_Copy1', displayName: 'Ember Blast' },
    [],
    {},
  ],
  [
    'a class that nobody knows has no template',
    { archetype: 'Psi Lord', slot: 'Secondary', mode: 'template', ...UNNAMED },
    { name: 'New_Psi_Lord_Secondary', categoryKey: 'Psi_Lord_Secondary', displayName: '' },
    [],
    { workflow: 'createFromTemplate' },
  ],
  [
    'no class at all',
    { archetype: '', slot: 'Primary', mode: '', ...UNNAMED },
    { name: 'New_Custom_Primary', categoryKey: 'Custom_Primary', archetypeTarget: '' },
    [],
    {},
  ],
])('%s', async (_, answers, expected, powers, referenceSeed) => {
  const seed = await createPowersetSeed(answers)
  // Only the fields that a row names are compared, whereas the power names below must agree in
  // full and in order.
  expect(seed).toMatchObject({ ...expected, extras: { referenceSeed } })
  expect(seed.powers.map(({ name }) => name)).toEqual(powers)
})

// The display name stands after the spread, so "Star Fall" replaces "Fire Blast".
test('the help in a copied set follows the display names, as its files do', async () => {
  const answers = { archetype: 'Blaster', slot: 'Primary', mode: 'template', ...NAMED, displayName: 'Star Fall' }
  const set = await createPowersetSeed(answers)
  expect(set).toMatchObject({ displayShortHelp: 'Star Fall', displayHelp: 'Star Fall' })
  const [power = expect.fail('no power')] = set.powers
  const renamed = { ...power, displayName: 'Zeta Ray', ...asTyped('displayName', 'Zeta Ray') }
  // The changed record comes first and the one before the change second, as in createPowersetSeed.
  expect(followedTexts(renamed, power)).toMatchObject({ displayShortHelp: 'Zeta Ray', displayHelp: 'Zeta Ray' })
})

test('the classes of the game have a set to begin with, but for three', async () => {
  // Counts the files without reading them, as each value is a function that loads its file.
  expect(Object.keys(REFERENCE_ARCHETYPE_POWERSETS)).toHaveLength(33)
  const found = await Promise.all(
    listArchetypes().map(({ displayName }) => loadReferencePowerset(displayName, 'Primary')),
  )
  // Promise.all keeps the order of the classes, so an index in one list fits the other. A class is
  // without a set when the loader returned null.
  const without = listArchetypes().filter((__, index) => !found[index])
  expect(without.map(({ displayName }) => displayName)).toEqual(['Warshade', 'Arachnos Soldier', 'Arachnos Widow'])
})
