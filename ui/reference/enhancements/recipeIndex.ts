import { RECIPE_REFERENCE_FILES } from '#ui/defs/crafting/recipeLibrary.ts'
import { buildRecipeIndex, type RecipeIndex } from '#ui/defs/enhancements/recipeIndex.ts'
import { needPageText } from '../pageData.ts'
import { onceLoaded } from '../onceLoaded.ts'

/**
 * The stock recipes by what they make. A missing file fails the whole: without its recipes the copies of stock sets would
 * lose theirs without a word.
 */
export const loadRecipeIndex: () => Promise<RecipeIndex> = onceLoaded(async () =>
  buildRecipeIndex(
    await Promise.all(RECIPE_REFERENCE_FILES.map(async path => [path, await needPageText(path)] as const)),
  ),
)
