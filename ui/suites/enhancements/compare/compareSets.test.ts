/*
 * Checks which field differences and which added, removed and modified enhancements come out when
 * a copied set is held against its stock set. A helper clones the stock set, applies a change,
 * derives the analyses and returns the comparison. The first test varies fields of the set itself,
 * the second the names of its enhancements.
 */
import { expect, test } from 'vitest'
import { deriveEnhancementAnalyses } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { EMPTY_RECIPE_INDEX } from '#ui/defs/enhancements/recipeIndex.ts'
import { newBoostSet } from '#ui/records/enhancements/boostSet.ts'
import { cloneBoostSetWithRenaming, type ReferenceSet } from '#ui/records/enhancements/cloneBoostSet.ts'
import { newEnhancementPower } from '#ui/records/enhancements/enhancementPower.ts'
import type { EnhancementSetContent } from '#ui/records/enhancements/enhancementSet.ts'
import { compareEnhancementSets } from './compareSets.ts'

const power = (Name: string, DisplayName: string) => ({
  ...newEnhancementPower(`Boosts.${Name}.${Name}`),
  Name,
  DisplayName,
})

/**
 * Two enhancements share the name Crafted_Rust_A on purpose, so that the handling of duplicate
 * names is covered. Their display names tell which of the two was used.
 */
const STOCK: ReferenceSet = {
  boostSet: { ...newBoostSet('Rust'), ConversionGroups: ['ECRare', 'ECCommon'] },
  enhancements: [power('Crafted_Rust_A', 'Red'), power('Crafted_Rust_A', 'Brown'), power('Crafted_Rust_B', 'Flaky')],
}

/** Applies a change to a copy of the stock set, and returns the comparison. */
function compare(change: (copy: EnhancementSetContent) => Partial<EnhancementSetContent>) {
  const copy = cloneBoostSetWithRenaming(STOCK, [])
  // The change goes in before the analyses are derived, so they describe the changed content.
  const set = deriveEnhancementAnalyses(
    { ...copy, ...change(copy) },
    { recipeIndex: EMPTY_RECIPE_INDEX, procDiscovery: new Map() },
  )
  return compareEnhancementSets(STOCK, set)
}

/**
 * These differ even in an untouched copy: the copy has been through the analysis, while the stock
 * set has not.
 */
const FOUND_OUT = ['RecipeLinkage', 'ArchetypeSpecialization', 'HamiSpecialization']

// The lists follow the order in which the fields are compared, not the order of the change.
// ConversionGroups therefore comes after the analyses, and MaxLevel before them.
test.each<[string, Partial<EnhancementSetContent['boostSet']>, string[]]>([
  ['nothing', {}, ['Name', ...FOUND_OUT]],
  ['a category', { AllowedPowerCategories: 'x' }, ['Name', 'AllowedPowerCategories', ...FOUND_OUT]],
  ['groups in another order', { ConversionGroups: ['ECCommon', 'ECRare'] }, ['Name', ...FOUND_OUT]],
  ['one group less', { ConversionGroups: ['ECRare'] }, ['Name', ...FOUND_OUT, 'ConversionGroups']],
  ['an emptied level', { MaxLevel: null }, ['Name', 'MaxLevel', ...FOUND_OUT]],
])('a copied set in which the user has changed %s', (_, fields, changed) => {
  const { changes } = compare(({ boostSet }) => ({ boostSet: { ...boostSet, ...fields } }))
  expect(changes.map(({ field }) => field)).toEqual(changed)
})

test('enhancements are told apart by name, and each counts', () => {
  const untouched = compare(() => ({}))
  expect(untouched).toMatchObject({
    added: ['Crafted_Rust_Custom_A', 'Crafted_Rust_Custom_B', 'Crafted_Rust_Custom_C'],
    removed: ['Crafted_Rust_A', 'Crafted_Rust_A', 'Crafted_Rust_B'],
    modified: [],
  })
  // Names are given by position. The first enhancement gets its stock name back, and the other two
  // share one that the stock set lacks.
  const names = ['Crafted_Rust_A', 'New', 'New']
  const { added, removed, modified } = compare(({ enhancements }) => ({
    enhancements: enhancements.map((one, index) => ({ ...one, Name: names[index] ?? '' })),
  }))
  expect({ added, removed }).toEqual({ added: ['New', 'New'], removed: ['Crafted_Rust_B'] })
  expect(modified.map(({ name }) => name)).toEqual(['Crafted_Rust_A'])
  // The copy of the first one still reads "Red". If the later duplicate, "Brown", were the model,
  // DisplayName would be listed here.
  expect(modified[0]?.changes.map(({ field }) => field)).not.toContain('DisplayName')
})
