import {
  buildRecipeReferenceLibrary,
  RECIPE_REFERENCE_FILES,
  type RecipeReferenceLibrary,
} from '#ui/defs/crafting/recipeLibrary.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { loadPageText } from '../pageData.ts'

interface StockRecipes extends RecipeReferenceLibrary {
  /** The names of the files that could not be read: their recipes are missing. */
  missingFiles: readonly string[]
}

async function loadLibrary(): Promise<StockRecipes> {
  const files = await Promise.all(RECIPE_REFERENCE_FILES.map(async path => [path, await loadPageText(path)] as const))
  return {
    ...buildRecipeReferenceLibrary(
      files.flatMap(([path, text]) => (text === undefined ? [] : [[path, text] as const])),
    ),
    missingFiles: files.filter(([, text]) => text === undefined).map(([path]) => path.split('/').at(-1) ?? ''),
  }
}

/** Loads the stock recipes. A missing file is left out. */
export const loadRecipeReferenceLibrary: () => Promise<StockRecipes> = onceLoaded(loadLibrary)
