/*
 * Checks that the names in a set of enhancements, the paths in its BoostLists, its bonus limits
 * and the texts that mention a name stay in step while the set is edited or copied. The tests
 * build their own content, pass it through one or more edits that return the next content, and
 * mostly compare names with listed paths through namesOf. One table of cases looks at include
 * paths instead, and how they lead to a category.
 */
import { expect, test } from 'vitest'
import { addEnhancement } from './addEnhancement.ts'
import { newBoostSet } from './boostSet.ts'
import { findCategoryByIncludePath, getArchetypeSpecialization } from './boostSetCategories.ts'
import { createDefaultBoostSet } from './boostSetDraft.ts'
import { cloneBoostSetWithRenaming } from './cloneBoostSet.ts'
import { changeEnhancement, removeEnhancementAt, returnEnhancement } from './editEnhancementSet.ts'
import { newEnhancementPower } from './enhancementPower.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'
import { renameBoostSet, renameEnhancement } from './renameEnhancementSet.ts'

const makeSet = (fields: object = {}): EnhancementSetContent => ({
  boostSet: { ...createDefaultBoostSet(), ...fields },
  enhancements: [],
})
/**
 * Flattening keeps the order of the paths but drops which entry of BoostLists holds them, so a
 * comparison through this says nothing about that grouping.
 */
const namesOf = ({ boostSet, enhancements }: EnhancementSetContent) => ({
  names: enhancements.map(({ Name }) => Name),
  listed: boostSet.BoostLists.flatMap(({ Boosts }) => Boosts),
})
const paths = (...names: string[]) => names.map(name => `Boosts.${name}.${name}`)

test('a set is typed letter by letter, and its enhancements follow the last settled name alone', () => {
  let set = addEnhancement(addEnhancement(makeSet({ Name: 'Healing' })))
  set = changeEnhancement(set, 0, enhancement => ({
    ...enhancement,
    DisplayHelp: 'Part of Healing, not of Healings.',
    IconName: 'E_ICON_Healing.tga',
    AttribMods: enhancement.AttribMods.map(mod => ({
      ...mod,
      Table: 'Healing_Boosts_33',
      Requires: 'Healing_A owned?',
    })),
    referenceRewardPath: 'Boosts.Healing_A.Healing_A',
    extras: { unknownTopLevelFields: { SlotRequires: 'Boosts.Healing_A.Healing_A' } },
  }))
  // An empty box leaves no old name to look for, so the last name that was not empty is passed
  // instead: Healing for both '' and B, then B for Bo, and Bo for Boosts. B and Bo also begin the
  // path prefix Boosts, which has to survive those steps.
  let settled = 'Healing'
  for (const name of ['', 'B', 'Bo', 'Boosts']) {
    set = renameBoostSet(set, settled, name, new Set())
    settled = name || settled
  }
  expect(namesOf(set)).toEqual({ names: ['Boosts_A', 'Boosts_B'], listed: paths('Boosts_A', 'Boosts_B') })
  // Only whole names are replaced: Healings stays, and so do the icon and the table, although both
  // contain Healing. The reward path has to stay too, because recipes are found by it.
  expect(set.enhancements[0]).toMatchObject({
    FullName: 'Boosts.Boosts_A.Boosts_A',
    DisplayHelp: 'Part of Boosts, not of Healings.',
    IconName: 'E_ICON_Healing.tga',
    AttribMods: [{ Table: 'Healing_Boosts_33', Requires: 'Boosts_A owned?' }],
    referenceRewardPath: 'Boosts.Healing_A.Healing_A',
    extras: { unknownTopLevelFields: { SlotRequires: 'Boosts.Boosts_A.Boosts_A' } },
  })
})

// The old name is empty here, so the set name has to be put into the enhancement's name rather
// than replaced there. With the archetype category, the name also gets the prefix Attuned_.
test.each([
  ['', 'Storm_A'],
  ['defs/boostsets/Blaster_Archetype_Sets.powerinc', 'Attuned_Storm_A'],
])('an enhancement that came before the name of its set takes it (%j)', (AllowedPowerCategories, name) => {
  const set = addEnhancement(makeSet({ AllowedPowerCategories }))
  expect(namesOf(renameBoostSet(set, '', 'Storm', new Set()))).toEqual({ names: [name], listed: paths(name) })
})

test('an enhancement that is renamed stays in its set, whatever was typed on the way', () => {
  let set = addEnhancement(addEnhancement(makeSet({ Name: 'Rust' })))
  set = changeEnhancement(set, 1, enhancement => ({
    ...enhancement,
    extras: { unknownTopLevelFields: { SlotRequires: 'Boosts.Rust_A.Rust_A owned? !' } },
  }))
  // The old name has to be known at each step. When Name is empty, settledName reads it from
  // FullName. In Boosts.a.b.a.b, nameInBoostPath finds a.b because its pattern wants the same name
  // twice; splitting at the dots would give a alone.
  for (const name of ['', 'a.b', 'Attuned_Moss']) set = renameEnhancement(set, 0, name, new Set())
  expect(namesOf(set)).toEqual({ names: ['Attuned_Moss', 'Rust_B'], listed: paths('Attuned_Moss', 'Rust_B') })
  expect(set.enhancements[0]).toMatchObject({ FullName: 'Boosts.Attuned_Moss.Attuned_Moss', isAttuned: true })
  // The reference is in the other enhancement, so a rename has to reach the whole set and leave
  // the rest of the expression as it was.
  expect(set.enhancements[1]?.extras.unknownTopLevelFields.SlotRequires).toBe(
    'Boosts.Attuned_Moss.Attuned_Moss owned? !',
  )
})

test('an enhancement without a name finds back to its set once it has one', () => {
  const nameless = renameEnhancement(addEnhancement(makeSet({ Name: 'Rust' })), 0, '', new Set())
  // The list entry holds the place of the nameless enhancement: it goes from Rust_A to Moss_A
  // while Name stays empty, and Moss_Z then replaces it instead of being added.
  const moved = renameBoostSet(nameless, 'Rust', 'Moss', new Set())
  expect(namesOf(moved)).toEqual({ names: [''], listed: paths('Moss_A') })
  expect(namesOf(renameEnhancement(moved, 0, 'Moss_Z', new Set()))).toEqual({
    names: ['Moss_Z'],
    listed: paths('Moss_Z'),
  })
})

test('only what belonged to a removed enhancement leaves the set with it', () => {
  const Bonuses = [{ MinBoosts: 2, MaxBoosts: 9, AutoPowers: [] }]
  const BoostLists = [{ Boosts: paths('Crafted_Mako_A') }]
  const imported = addEnhancement(addEnhancement(makeSet({ Name: 'Rust', BoostLists, Bonuses })))
  // For one step both enhancements are called Rust_A. When the second goes on to Rust_C, the entry
  // for Rust_A must stay, since the first one still uses it.
  const named = renameEnhancement(renameEnhancement(imported, 1, 'Rust_A', new Set()), 1, 'Rust_C', new Set())
  expect(namesOf(named).listed).toEqual(paths('Crafted_Mako_A', 'Rust_A', 'Rust_C'))

  const left = removeEnhancementAt(named, 0)
  expect(namesOf(left)).toEqual({ names: ['Rust_C'], listed: paths('Crafted_Mako_A', 'Rust_C') })
  // Two paths are left in the lists, so the maximum of 9 ends at 2.
  expect(left.boostSet.Bonuses).toEqual([{ MinBoosts: 2, MaxBoosts: 2, AutoPowers: [] }])
  expect(removeEnhancementAt(left, 7)).toEqual(left)
})

test('an enhancement that an imported set lists already is not listed twice', () => {
  const BoostLists = [{ Boosts: paths('Crafted_Rust_A') }, { Boosts: paths('Rust_A') }]
  const added = addEnhancement(makeSet({ Name: 'Rust', BoostLists }))
  expect(namesOf(added).listed).toEqual(paths('Crafted_Rust_A', 'Rust_A'))
  // The enhancement, called Rust_A until now, takes over the imported entry of its new name, and
  // its old entry goes, so one path is left of two.
  expect(namesOf(renameEnhancement(added, 0, 'Crafted_Rust_A', new Set())).listed).toEqual(paths('Crafted_Rust_A'))
  expect(namesOf(renameEnhancement(added, 0, 'Rust_A', new Set()))).toEqual(namesOf(added))
})

test('a copy has free names, each enhancement its own, and remembers the stock', () => {
  const power = (name: string, fields = {}) => ({
    ...newEnhancementPower(`Boosts.${name}.${name}`),
    Name: name,
    ...fields,
  })
  // The first name has no letter at its end and gets A from its index 0. The second keeps its C.
  // The third ends in C as well, which is taken by then, so the search starts at A; that is free
  // because the first copy begins with Crafted_, not Attuned_.
  const enhancements = [
    power('Mako', { extras: { unknownTopLevelFields: { SlotRequires: 'Mako owned? Attuned_Mako_C' } } }),
    power('Attuned_Mako_C'),
    power('Superior_Attuned_Mako_C', { DisplayName: 'P9100001', IconName: 'E_ICON_Mako.tga' }),
  ]
  // Missing_A has no record among the enhancements, so its path is kept as it is.
  const boostSet = { ...newBoostSet('Mako'), BoostLists: [{ Boosts: paths('Mako', 'Attuned_Mako_C', 'Missing_A') }] }
  // Capitals don't matter for a taken name: mako_custom blocks Mako_Custom, and the copy gets the
  // number 2.
  const clone = cloneBoostSetWithRenaming({ boostSet, enhancements }, ['Mako', 'mako_custom'])
  expect(namesOf(clone)).toEqual({
    names: ['Crafted_Mako_Custom_2_A', 'Attuned_Mako_Custom_2_C', 'Attuned_Mako_Custom_2_A'],
    listed: paths('Crafted_Mako_Custom_2_A', 'Attuned_Mako_Custom_2_C', 'Missing_A'),
  })
  expect(clone.enhancements[0]?.extras.unknownTopLevelFields.SlotRequires).toBe(
    'Crafted_Mako_Custom_2_A owned? Attuned_Mako_Custom_2_C',
  )
  // copyEnhancement fills in the reward path before it renames, so the renaming has to pass over
  // that field.
  expect(clone.enhancements[2]).toMatchObject({
    DisplayName: 'P9100001',
    IconName: 'E_ICON_Mako.tga',
    referenceRewardPath: 'Boosts.Superior_Attuned_Mako_C.Superior_Attuned_Mako_C',
    isAttuned: true,
  })
})

// The file name decides, in capitals or not and after either kind of slash. The folder and an
// added ending such as .old make no difference.
test.each([
  ['DATA\\DEFS\\BOOSTSETS\\MELEE_DAMAGE_POWERS.POWERINC', 'MELEE_DAMAGE', null],
  ['anything/Sniper_Powers.powerinc.old', 'SNIPER', null],
  ['defs/boostsets/Defense_Debuff_Powers.powerinc', 'DEFENSE_DEBUFF', null],
  ['x\\tanker_archetype_sets.powerinc', 'AT_TANKER', 'Tanker'],
  ['', undefined, null],
])('%j is of the category %j', (path, id, archetype) => {
  expect(findCategoryByIncludePath(path)?.id).toBe(id)
  expect(getArchetypeSpecialization(path).archetypeFamily).toBe(archetype)
})

test('a removed enhancement comes back to its set, and what was done since then stays', () => {
  const Bonuses = [{ MinBoosts: 3, MaxBoosts: 3, AutoPowers: [] }]
  const full = addEnhancement(addEnhancement(addEnhancement(makeSet({ Name: 'Rust', Bonuses }))))
  const left = removeEnhancementAt(full, 0)
  expect(returnEnhancement(left, full, 0)).toEqual(full)

  const typed = {
    ...left,
    boostSet: { ...left.boostSet, Bonuses: [{ MinBoosts: 2, MaxBoosts: 2, AutoPowers: ['Aim'] }] },
  }
  // This also removes Rust_B, so the lists are no longer as the first removal left them. Rust_A
  // returns to index 0 among the enhancements, but its path gets a new entry at the end.
  const both = returnEnhancement(removeEnhancementAt(typed, 0), full, 0)
  expect(namesOf(both)).toEqual({ names: ['Rust_A', 'Rust_C'], listed: paths('Rust_C', 'Rust_A') })
  // takeBack gets the bonus from before and after the removal, so the limits return to 3 while the
  // later Aim stays.
  expect(returnEnhancement(typed, full, 0).boostSet.Bonuses).toEqual([
    { MinBoosts: 3, MaxBoosts: 3, AutoPowers: ['Aim'] },
  ])
})
