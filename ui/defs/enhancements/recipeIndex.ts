import { RECIPE_KNOWN_FIELDS, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { readRecipes, type RecipeReading } from '../crafting/readRecipe.ts'
import { writeRecipeBlock } from '../crafting/recipeFiles.ts'

/**
 * The known keys of a recipe that makes an enhancement. A recipe with any other key, such as one for another reward,
 * can't be merged automatically.
 */
const LINKAGE_FIELDS = RECIPE_KNOWN_FIELDS.filter(key => key !== 'TableReward' && key !== 'RecipeReward')

/** A quote is removed even if only one end of a value has it, since it would end the value early when written back. */
const READING: RecipeReading = { known: new Set(LINKAGE_FIELDS), unquote: value => value.replace(/^"|"$/g, '') }

export const parseDetailRecipes = (text: string, sourceFile: string): RecipeRecord[] =>
  readRecipes(text, sourceFile, READING)

export const serializeDetailRecipe = (recipe: RecipeRecord): string => writeRecipeBlock(recipe, LINKAGE_FIELDS)

/** A text that is equal for recipes with the same content, whatever the order of their salvage and extra fields. */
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
  /** If two recipes have the same name, the later one counts. */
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
