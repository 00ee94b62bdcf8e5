import {
  buildRecipeReferenceLibrary,
  RECIPE_REFERENCE_FILES,
  type RecipeReferenceLibrary,
} from '#ui/defs/crafting/recipeLibrary.ts'
import { loadPageText } from './pageData.ts'

let library: Promise<RecipeReferenceLibrary> | undefined

async function loadLibrary() {
  const files = await Promise.all(RECIPE_REFERENCE_FILES.map(async path => [path, await loadPageText(path)] as const))
  return buildRecipeReferenceLibrary(
    files.flatMap(([path, text]) => (text === undefined ? [] : [[path, text] as const])),
  )
}

/** The stock recipes. They are loaded once, and never again while the page is open; a missing file is left out. */
export const loadRecipeReferenceLibrary = (): Promise<RecipeReferenceLibrary> => (library ??= loadLibrary())
