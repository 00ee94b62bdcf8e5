/*
 * Runs whole merges against small stock files held in memory and checks the report as well as the
 * files left behind. The helper `merge` builds a set with one enhancement, exports it and merges
 * it; its options vary the stock files, so that a case differs from the normal run in one respect.
 * An imported set has a test of its own, because it follows another rule.
 */
import { expect, test } from 'vitest'
import { addEnhancement } from '#ui/records/enhancements/addEnhancement.ts'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { changeEnhancement } from '#ui/records/enhancements/editEnhancementSet.ts'
import { deriveEnhancementAnalyses } from '../deriveAnalyses.ts'
import { buildEnhancementExportFiles } from '../enhancementFiles.ts'
import { buildRecipeIndex, EMPTY_RECIPE_INDEX } from '../recipeIndex.ts'
import { InMemoryFileSystem } from './inMemoryFileSystem.ts'
import { formatMergeSummary, mergeEnhancementSetIntoCanonical } from './mergeEnhancementSet.ts'

const SETS = '/src/reference-data/data/Defs/boostsets/boostsets.def'
const RECIPES = '/src/reference-data/data/Defs/Invention/Sets.recipe'
const INCLUDE = 'defs/boostsets/Healing_Powers.powerinc'
const MODEL = 'Crafted_Old_A'

/**
 * `more` adds lines ahead of the salvage line, which makes a recipe that differs from the exported
 * one under the same name.
 */
const recipe = (name: string, reward: string, more = '') =>
  `DetailRecipe ${name}\n{\n\tEnhancementReward Boosts.${reward}.${reward}\n${more}\tSalvageComponent 1 S_Cog\n}\n`

/**
 * There is no MaxLevel line unless `fields` brings one, so the reader's default of 50 applies.
 */
const stockSet = (name: string, fields = '') =>
  `BoostSet\n{\n\tName ${name}\n\tMinLevel 1\n\tinclude ${INCLUDE}\n${fields}}\n`

/** Merges a copy with one enhancement and one recipe into the given stock files. */
async function merge({ sets = stockSet('Other'), recipes = recipe('Old', MODEL), dryRun = false, again = false } = {}) {
  // The index has its own copy of the model recipe and ignores the `recipes` option. The exported
  // recipe thus stays the same, whatever the stock file holds.
  const recipeIndex = buildRecipeIndex([[RECIPES.slice(1), recipe('Old', MODEL)]])
  const boostSet = { ...createDefaultBoostSet(), Name: 'Rust', DisplayName: 'Red', AllowedPowerCategories: INCLUDE }
  // The reference path leads to the reward of the recipe `Old`, which serves as the model for the
  // new one.
  const content = changeEnhancement(addEnhancement({ boostSet, enhancements: [] }), 0, one => ({
    ...one,
    Name: 'Crafted_Rust_A',
    FullName: '',
    referenceRewardPath: `Boosts.${MODEL}.${MODEL}`,
  }))
  const set = deriveEnhancementAnalyses(content, { recipeIndex, procDiscovery: new Map() })
  const stock = new Map([
    [SETS, sets],
    [RECIPES, recipes],
  ])
  // An empty text counts as a missing file, so a case passes '' to take a stock file away.
  const files = new InMemoryFileSystem(async path => stock.get(path) || undefined)
  const merged = { ...set, exported: buildEnhancementExportFiles(set, recipeIndex).files }
  // The first run writes into the same `files`, so the second one reads what it left there.
  if (again) await mergeEnhancementSetIntoCanonical(merged, { files, dryRun })
  return { report: await mergeEnhancementSetIntoCanonical(merged, { files, dryRun }), files }
}

test('a set joins the stock files, and a second merge finds it there', async () => {
  const { report, files } = await merge()
  expect(formatMergeSummary(report)).toBe(`Merge Operation Summary:
- New: 3
- Updated: 0
- Skipped (identical): 0
- Conflicts: 0
- Errors: 0

Operations:
✓ Rust_boostset_FRAGMENT.def → merged_new
  New BoostSet will be added
✓ Rust_Sets_FRAGMENT.recipe → merged_new
  Recipe structural merge completed.
✓ Boosts_Crafted_Crafted_Rust_A.powers → merged_new
  New enhancement .powers file will be created`)
  // The second operation is the recipe merge, and its backup has to hold the stock text from
  // before the merge.
  expect(files.written(report.operations[1]?.backupPath ?? '')).toBe(recipe('Old', MODEL))
  // The new recipe follows the old one after a blank line. It takes `Old` from its model and the
  // rest of its name from the enhancement.
  expect(files.written(RECIPES)).toBe(`${recipe('Old', MODEL)}\n${recipe('Old_Rust_A', 'Crafted_Rust_A')}`)
  // Skipping all three shows that what the merge writes is read back as equal to what was
  // exported.
  expect((await merge({ again: true })).report.summary).toMatchObject({ new: 0, updated: 0, skipped: 3 })
})

test('a dry run judges the recipes and writes nothing', async () => {
  const { report, files } = await merge({ dryRun: true })
  expect(report.summary).toMatchObject({ new: 3, skipped: 0 })
  expect(report.operations.map(({ message }) => message)).toEqual([
    'Dry run - would merge into canonical boostsets.def',
    'Dry run indicates structural recipe merge is safe.',
    'Dry run - would install/update .powers file',
  ])
  // `written` looks only at what the merge wrote, not at the stock files, so undefined proves that
  // both were left alone.
  expect([SETS, RECIPES].map(path => files.written(path))).toEqual([undefined, undefined])
})

/**
 * The name that the exported recipe gets. A stock recipe has to bear it to clash with the export.
 */
const NAME = 'Old_Rust_A'

// A row holds the title, the changed stock file, the expected result, whether it succeeds, and the
// part of the summary to check. A missing list of sets counts as a conflict, but missing recipes
// count as an error. A recipe left for manual merging is a success that counts as skipped.
test.each([
  ['a set of that name that says less', { sets: stockSet('"RUST"') }, 'merged_update', true, { updated: 1 }],
  [
    'a set for other levels',
    { sets: stockSet('rust', '\tMaxLevel 20\n') },
    'conflict_structural_mismatch',
    false,
    { conflicts: 1 },
  ],
  ['no list of sets', { sets: '' }, 'error_target_missing', false, { conflicts: 1 }],
  [
    'the same recipe for more salvage',
    { recipes: recipe(NAME, 'Crafted_Rust_A', '\tSalvageComponent 2 S_Key\n') },
    'merged_update',
    true,
    { updated: 1 },
  ],
  [
    'a recipe of that name for something else',
    { recipes: recipe(NAME, 'Other') },
    'conflict_structural_mismatch',
    false,
    { conflicts: 1 },
  ],
  [
    'a recipe of that name that nobody understands',
    { recipes: recipe(NAME, 'Crafted_Rust_A', '\tOdd 1\n') },
    'fragment_only_manual_required',
    true,
    { skipped: 1 },
  ],
  [
    'two recipes of one name',
    { recipes: recipe('A', 'A').repeat(2) },
    'conflict_duplicate_name',
    false,
    { conflicts: 1 },
  ],
  ['a recipe without an end', { recipes: 'DetailRecipe A\n{\n' }, 'error_parse_failure', false, { errors: 1 }],
  ['a recipe without a beginning', { recipes: 'DetailRecipe A\n}\n' }, 'error_parse_failure', false, { errors: 1 }],
  ['no recipes', { recipes: '' }, 'error_target_missing', false, { errors: 1 }],
])('the stock files have %s', async (_, stock, resultType, success, summary) => {
  const { report } = await merge(stock)
  // The set is merged first and the recipes second, so the changed file tells which operation to
  // look at.
  const operation = report.operations['sets' in stock ? 0 : 1]
  expect(operation).toMatchObject({ resultType, success })
  // One failed operation is enough to make the whole report a failure.
  expect(report).toMatchObject({ success, summary })
})

test('an imported set replaces the stock one of its name, whatever has changed in it', async () => {
  const reading = { ...createDefaultBoostSet(), Name: 'Rust', AllowedPowerCategories: INCLUDE }
  // A MaxLevel of 35 against the stock 50 would be a structural conflict for a set made from
  // scratch. The imported text, which holds the same name, is what allows the update.
  const boostSet = { ...reading, MaxLevel: 35, importedText: { text: stockSet('Rust'), reading } }
  const set = deriveEnhancementAnalyses(
    { boostSet, enhancements: [] },
    { recipeIndex: EMPTY_RECIPE_INDEX, procDiscovery: new Set() },
  )
  // Gives the same text for any path, which is enough because the set has no enhancements to
  // merge.
  const files = new InMemoryFileSystem(async () => stockSet('Rust'))
  const merged = { ...set, exported: buildEnhancementExportFiles(set, EMPTY_RECIPE_INDEX).files }
  const { summary } = await mergeEnhancementSetIntoCanonical(merged, { files, dryRun: false })
  expect(summary).toMatchObject({ updated: 1, conflicts: 0 })
  // The summary alone wouldn't show that the user's level reached the file.
  expect(files.written(SETS)).toContain('MaxLevel 35')
})
