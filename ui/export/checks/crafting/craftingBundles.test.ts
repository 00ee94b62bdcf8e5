/*
 * Tests the checks of salvage and recipe files on two levels. The first two tables call the bundle
 * validators with handwritten fragments, and the third runs whole records through the
 * deployability report. The last test covers the warning about a recipe's output, which depends on
 * the stored project and on the loaded stock names and so needs both set up in order.
 */
import { expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { createDefaultEnhancement } from '#ui/records/enhancements/enhancementDraft.ts'
import { toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import { loadStockNames } from '#ui/reference/stockNames.ts'
import { servePageData } from '#ui/reference/testPageData.ts'
import { buildDeployabilityReport } from '../../report/buildDeployabilityReport.ts'
import { validateRecipeBundle, validateSalvageBundle } from './craftingBundles.ts'

/**
 * Joins severity and message, so that an expectation fixes both, along with the order of the
 * issues.
 */
const inWords = (issues: readonly { severity: string; message: string }[]) =>
  issues.map(({ severity, message }) => `${severity}: ${message}`)

// `SalvageOther` shows that a keyword must match the whole word and not just its beginning.
test.each<[text: string | undefined, issues: string[]]>([
  [undefined, ['error: Missing .salvage fragment export file.']],
  ['SalvageOther\n{\n}', ['error: Salvage export has no Salvage block.']],
  ['Salvage\n{\n}', ['error: Salvage block is missing Name.', 'warning: Salvage block is missing DisplayName.']],
  ['Salvage\n{\n\tName S\n\tDisplayName "S"\n}', []],
])('the fragment of a salvage item: %j', (content, issues) => {
  const files = content === undefined ? [] : [{ filename: 'a.salvage', content }]
  expect(inWords(validateSalvageBundle(files))).toEqual(issues)
})

test.each<[text: string | undefined, issues: string[]]>([
  [undefined, ['error: Missing .recipe fragment export file.']],
  ['Recipe R\n{\n}', ['error: Recipe export has no DetailRecipe block.']],
  [
    'DetailRecipe Q\n{\n}',
    ['warning: DetailRecipe name "Q" does not match entity Name "R".', 'warning: Recipe block is missing DisplayName.'],
  ],
  ['DetailRecipe R\n{\n\tDisplayName "R"\n}', []],
])('the fragment of a recipe: %j', (content, issues) => {
  const files = content === undefined ? [] : [{ filename: 'a.recipe', content }]
  // The record has no EnhancementReward, so no warning about an unknown output joins the expected
  // ones.
  expect(inWords(validateRecipeBundle({ Name: 'R' }, files))).toEqual(issues)
})

// The last column lists critical messages before warnings. A double quote is reported in the
// salvage's help text, while the recipe with one in DisplayShortHelp expects only the message
// about its component. For `R 1`, an unquoted title ends at the space, and the `1` before the
// brace keeps `findDefBlock` from seeing a header.
test.each<[string, object, string[]]>([
  ['Salvage', { ...newSalvage('S_Ore'), DisplayName: 'P9000001' }, []],
  [
    'Salvage',
    { ...newSalvage('S_Ore'), DisplayName: 'Ore', DisplayHelp: 'A "rare" one' },
    ["A double quote ends the text early in the server's file. Use single quotes."],
  ],
  [
    'Recipe',
    { ...newRecipe('R'), DisplayName: 'R', DisplayShortHelp: '"', SalvageComponents: [{ amount: 1, salvage: '' }] },
    ['Salvage component 1 names no salvage.'],
  ],
  [
    'Recipe',
    { ...newRecipe('R 1'), DisplayName: 'P9000001' },
    [expect.stringMatching(/cannot contain spaces/), 'Recipe export has no DetailRecipe block.'],
  ],
])('what the report says of %s %j', (type, record, messages) => {
  const { critical, warning } = buildDeployabilityReport(type, record).issues
  expect([...critical, ...warning].map(({ message }) => message)).toEqual(messages)
})

test('an output that neither the project nor the game knows is warned of', async () => {
  openTestStorage()
  servePageData()
  // Must finish before the first report: the check of outputs stays silent while the stock names
  // for recipes aren't loaded.
  await loadStockNames('Recipe')
  const warnings = (EnhancementReward: string) =>
    buildDeployabilityReport('Recipe', { ...newRecipe('R'), DisplayName: 'R', EnhancementReward }).issues.warning.map(
      ({ message }) => message,
    )
  const own = 'Boosts.Crafted_Tick_A.Crafted_Tick_A'
  const unknown = (name: string) =>
    `Neither your project nor the game has an enhancement "${name}": nobody can make it, unless your server has it.`
  // `Crafted_Ti` is only the beginning of a name and must not pass as a match. The full path is
  // unknown too, because its set is stored only afterwards.
  expect(['Crafted_Ti', own].map(warnings)).toEqual([[unknown('Crafted_Ti')], [unknown(own)]])

  const enhancements = [{ ...createDefaultEnhancement(), Name: 'Crafted_Tick_A' }]
  await storageManager.create('EnhancementSet', toStoredSet({ boostSet: createDefaultBoostSet(), enhancements }, ''))
  // The path that was warned of above is accepted now that its set is stored. An enhancement from
  // outside the project and an empty output give no warning either.
  expect([own, 'boosts.crafted_rusted_gear_a.crafted_rusted_gear_a', ''].flatMap(warnings)).toEqual([])
})
