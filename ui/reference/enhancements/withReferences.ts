import { deriveRecipeName } from '#ui/defs/enhancements/recipeFragments.ts'
import { parseDetailRecipes, recipeCompareForm, type RecipeIndex } from '#ui/defs/enhancements/recipeIndex.ts'
import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { enhancementRewardPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { loadRecipeIndex } from './recipeIndex.ts'

const withoutName = (recipe: RecipeRecord) => recipeCompareForm({ ...recipe, Name: '', EnhancementReward: '' })

/** Finds the stock enhancement whose recipes are the same except for their names. */
function findReference(name: string, own: readonly RecipeRecord[], { byReward, byName }: RecipeIndex) {
  const forms = new Set(own.map(withoutName))
  const names = new Set(own.map(recipe => recipe.Name))
  const isCopied = (templates: readonly RecipeRecord[]) => {
    if (templates.length !== own.length || !templates.every(one => forms.has(withoutName(one)))) return false
    const taken = new Set(byName.keys())
    return templates.every(one => names.has(deriveRecipeName(one, name, taken)))
  }
  return [...byReward].find(([, templates]) => isCopied(templates))?.[0]
}

/**
 * Adds to the enhancements of an imported set the stock ones that their recipes were copied from. Only the recipes in
 * its files tell which those are.
 */
export async function withReferences(record: object): Promise<object> {
  const recipes = parseDetailRecipes(textOf(fieldsOf(record).defFileContent), '')
  if (recipes.length === 0) return record
  const index = await loadRecipeIndex()
  const enhancements = readEnhancementSet(record).enhancements.map(enhancement => {
    const path = enhancementRewardPath(enhancement)
    const own = recipes.filter(({ EnhancementReward }) => EnhancementReward === path)
    const referenceRewardPath = own.length > 0 ? findReference(enhancement.Name, own, index) : undefined
    return referenceRewardPath ? { ...enhancement, referenceRewardPath } : enhancement
  })
  return { ...record, enhancements }
}
