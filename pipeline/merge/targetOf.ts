import { readSourceTemplate } from '#ui/defs/crafting/readRecipe.ts'
import { RECIPE_REFERENCE_FILES } from '#ui/defs/crafting/recipeLibrary.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { type Place, fileNameOf } from '../places.ts'

const INVENTION = 'localdata/data/defs/invention'

/** The game's main list of recipes. */
export const USUAL_RECIPES: Place = `${INVENTION}/Enhancements.recipe`

/** Whether a file of recipes was made by somebody, and isn't one of the game's. */
export const isOwnRecipeFile = (place: Place): boolean =>
  /\.recipe$/i.test(place) && !RECIPE_REFERENCE_FILES.some(path => isSameName(fileNameOf(path), fileNameOf(place)))

const recipesAt = (filename: string | undefined): Place => (filename ? `${INVENTION}/${filename}` : USUAL_RECIPES)

/** Files that get another name or folder on the server. The first row that fits counts. */
const MOVED: readonly [filename: RegExp, place: (name: string, content: string) => Place][] = [
  [/\.pfx$/i, name => `serverdata/menu/Powers/AnimFX/${name}`],
  [/^(villain_)?classes_FRAGMENT\.def$/i, name => `localdata/data/defs/${name.replace(/_FRAGMENT/i, '')}`],
  [/_TrackedSalvage_FRAGMENT\.def$/i, () => 'localdata/data/defs/TrackedSalvage.def'],
  [/_boostset_FRAGMENT\.def$/i, () => 'localdata/data/defs/boostsets/boostsets.def'],
  [/_FRAGMENT\.salvage$/i, () => `${INVENTION}/Salvage.salvage`],
  [/_FRAGMENT\.recipe$/i, (_, content) => recipesAt(readSourceTemplate(content))],
]

const KEPT = /\.(powers|powersets|categories|ms|def|nd|salvage|recipe)$/i

/** The place of an exported file on the server, by its name and its path in the export; undefined if it has none. */
export function targetOf(path: string, content: string): Place | undefined {
  const name = fileNameOf(path)
  const moved = MOVED.find(([filename]) => filename.test(name))
  if (moved) return moved[1](name, content)
  return KEPT.test(name) ? `localdata/${path}` : undefined
}

/**
 * Lists that the game always has. If one isn't found, it must not be created: with only the exported content, it would
 * replace the game's list, which is in some other place.
 */
const GAMES_OWN =
  /\/((villain_)?classes\.def|boostsets\.def|TrackedSalvage\.def|[^/]+\.(salvage|recipe)|(Inherent|Incarnate|Inspirations|Temporary_Powers)\.powersets)$/i

export const isGamesOwn = (place: Place): boolean => GAMES_OWN.test(place)
