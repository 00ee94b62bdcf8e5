/*
 * Checks the fragment files that are exported for salvage and recipes. Both validators pick the
 * file by its ending, then find its block, and return a single error as soon as either is missing,
 * since the later checks need the block. A recipe is also compared with its record: the block's
 * title must equal the record's name, and `checkReward` looks the output up among the project's
 * and the game's enhancements.
 */
import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { loadedStockNames } from '#ui/reference/stockNames.ts'
import { clueToPath } from '../../references/clueTo.ts'
import { storedNames } from '../../references/projectNames.ts'
import { collectBlockFieldNames, findDefBlock } from '../defProbes.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

/** Checks the fragment file of a salvage item. */
export function validateSalvageBundle(files: readonly ExportFile[]): ValidationIssue[] {
  const GROUP = 'Salvage Structure'
  // Only the first file with this ending is checked; others in the bundle are ignored.
  const file = files.find(({ filename }) => filename.endsWith('.salvage'))
  if (!file) return [makeIssue('error', GROUP, 'Missing .salvage fragment export file.')]

  const { filename: fileName, content } = file
  const block = findDefBlock(content, ['Salvage'])
  if (!block) return [makeIssue('error', GROUP, 'Salvage export has no Salvage block.', { fileName })]

  const fields = collectBlockFieldNames(block.body)
  return [
    ...(fields.has('Name') ? [] : [makeIssue('error', GROUP, 'Salvage block is missing Name.', { fileName })]),
    ...(fields.has('DisplayName')
      ? []
      : [makeIssue('warning', GROUP, 'Salvage block is missing DisplayName.', { fileName })]),
  ]
}

/**
 * Warns of an enhancement that nobody knows, such as a half-typed one. One that was renamed or deleted is told elsewhere.
 */
function checkReward({ EnhancementReward }: Loose<RecipeRecord>): ValidationIssue[] {
  const name = textOf(EnhancementReward).trim()
  // The stock names are undefined until they have been loaded.
  const [names, stock] = [storedNames(), loadedStockNames().get('Recipe')]
  // Both lookups get the name in lower case, so `Boosts.A.A` and `boosts.a.a` give the same
  // answer.
  const isKnown = [names.byPath, stock].some(known => known?.has(name.toLowerCase()))
  // Without the stock names, every enhancement of the game would look unknown, so nothing is
  // reported until they are there. A name with a clue to its path is left out because it is told
  // elsewhere.
  if (!name || !stock || isKnown || clueToPath(names, name)) return []
  const message = `Neither your project nor the game has an enhancement "${name}": nobody can make it, unless your server has it.`
  // Points to the record's field and not to a file, because the output is corrected in the record.
  return [makeIssue('warning', 'Recipe Linkage', message, { field: 'EnhancementReward' })]
}

/** Checks the fragment file of a recipe. */
export function validateRecipeBundle(recipe: Loose<RecipeRecord>, files: readonly ExportFile[]): ValidationIssue[] {
  const GROUP = 'Recipe Structure'
  const file = files.find(({ filename }) => filename.endsWith('.recipe'))
  if (!file) return [makeIssue('error', GROUP, 'Missing .recipe fragment export file.')]

  const { filename: fileName, content } = file
  const block = findDefBlock(content, ['DetailRecipe'])
  if (!block) return [makeIssue('error', GROUP, 'Recipe export has no DetailRecipe block.', { fileName })]

  // The comparison is exact, including case; quotes around the block's title are already gone.
  const name = textOf(recipe.Name)
  return [
    ...(block.name === name
      ? []
      : [
          makeIssue('warning', GROUP, `DetailRecipe name "${block.name}" does not match entity Name "${name}".`, {
            fileName,
          }),
        ]),
    ...checkReward(recipe),
    ...(collectBlockFieldNames(block.body).has('DisplayName')
      ? []
      : [makeIssue('warning', GROUP, 'Recipe block is missing DisplayName.', { fileName })]),
  ]
}
