import { RECIPE_KNOWN_FIELDS, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { readRecipes, type RecipeReading } from '../crafting/readRecipe.ts'
import { writeRecipeBlock } from '../crafting/recipeFiles.ts'

/**
 * The keys of a recipe that makes an enhancement. Other than on the page for recipes, what rewards something else counts
 * as an extra field: a recipe that has any can't be merged without a hand.
 */
const LINKAGE_FIELDS = RECIPE_KNOWN_FIELDS.filter(key => key !== 'TableReward' && key !== 'RecipeReward')

/** A quote that only one end of a value has goes too: written back, it would end the value early. */
const READING: RecipeReading = { known: new Set(LINKAGE_FIELDS), unquote: value => value.replace(/^"|"$/g, '') }

export const parseDetailRecipes = (text: string, sourceFile: string): RecipeRecord[] =>
  readRecipes(text, sourceFile, READING)

export const serializeDetailRecipe = (recipe: RecipeRecord): string => writeRecipeBlock(recipe, LINKAGE_FIELDS)

/** Everything that recipes are compared by, their parts in any order. */
export const recipeCompareForm = (recipe: RecipeRecord): string =>
  JSON.stringify([
    recipe.Name,
    ...LINKAGE_FIELDS.map(key => recipe[key] ?? ''),
    recipe.SalvageComponents.map(({ amount, salvage }) => `${amount}:${salvage}`).toSorted(),
    recipe.extraFields.map(({ key, value }) => `${key}:${value}`).toSorted(),
  ])

/** The stock recipes, by what they make and by name. */
export interface RecipeIndex {
  readonly byReward: ReadonlyMap<string, readonly RecipeRecord[]>
  /** Of two recipes with one name the later. */
  readonly byName: ReadonlyMap<string, RecipeRecord>
}

export const EMPTY_RECIPE_INDEX: RecipeIndex = { byReward: new Map(), byName: new Map() }

export function buildRecipeIndex(files: readonly (readonly [path: string, text: string])[]): RecipeIndex {
  const recipes = files.flatMap(([path, text]) => parseDetailRecipes(text, path))
  const byReward = new Map<string, RecipeRecord[]>()
  for (const recipe of recipes) {
    const reward = recipe.EnhancementReward?.trim()
    if (reward) byReward.set(reward, [...(byReward.get(reward) ?? []), recipe])
  }
  return { byReward, byName: new Map(recipes.map(recipe => [recipe.Name, recipe])) }
}
