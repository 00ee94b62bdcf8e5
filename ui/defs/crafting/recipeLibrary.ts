import { type RecipeFamily, recipeFamilyOf, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { parseRecipeDefs } from './readRecipe.ts'

const file = (name: string) => `src/reference-data/data/Defs/Invention/${name}.recipe`

/** The stock files with recipes. */
export const RECIPE_REFERENCE_FILES: readonly string[] = [
  file('Enhancements'),
  file('Sets'),
  file('SetsI11'),
  file('SetsI13'),
  file('SetsI14'),
  file('SetsI24'),
]

/** The stock recipes, in the order of their files. */
export interface RecipeReferenceLibrary {
  readonly recipes: readonly RecipeRecord[]
  /** If two recipes have the same name, the later one counts. */
  readonly byName: ReadonlyMap<string, RecipeRecord>
  readonly byFamily: ReadonlyMap<RecipeFamily, readonly RecipeRecord[]>
}

export function buildRecipeReferenceLibrary(
  files: readonly (readonly [path: string, text: string])[],
): RecipeReferenceLibrary {
  const recipes = files.flatMap(([path, text]) => parseRecipeDefs(text, path))
  const byFamily = new Map<RecipeFamily, RecipeRecord[]>()
  for (const recipe of recipes) {
    const family = recipeFamilyOf(recipe)
    const list = byFamily.get(family)
    if (list) list.push(recipe)
    else byFamily.set(family, [recipe])
  }
  return { recipes, byName: new Map(recipes.map(recipe => [recipe.Name, recipe])), byFamily }
}
