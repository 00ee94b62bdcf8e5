import { RECIPE_REFERENCE_FILES } from '#ui/defs/crafting/recipeLibrary.ts'
import { buildRecipeIndex, type RecipeIndex } from '#ui/defs/enhancements/recipeIndex.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { needPageText } from '../pageData.ts'

/**
 * Loads the stock recipes by what they make. It fails if any file is missing, because copies of stock sets would
 * otherwise lose their recipes without a message.
 */
export const loadRecipeIndex: () => Promise<RecipeIndex> = onceLoaded(async () =>
  buildRecipeIndex(
    await Promise.all(RECIPE_REFERENCE_FILES.map(async path => [path, await needPageText(path)] as const)),
  ),
)
