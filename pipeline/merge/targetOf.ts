import { readSourceTemplate } from '#ui/defs/crafting/readRecipe.ts'
import { type Place, fileNameOf } from '../places.ts'

const INVENTION = 'localdata/data/defs/invention'

/** Files that don't keep their own name and folder on the server. The first row that fits holds. */
const MOVED: readonly [filename: RegExp, place: (name: string, content: string) => Place][] = [
  [/\.pfx$/i, name => `serverdata/menu/Powers/AnimFX/${name}`],
  [/^(villain_)?classes_FRAGMENT\.def$/i, name => `localdata/data/defs/${name.replace(/_FRAGMENT/i, '')}`],
  [/_TrackedSalvage_FRAGMENT\.def$/i, () => 'localdata/data/defs/TrackedSalvage.def'],
  [/_boostset_FRAGMENT\.def$/i, () => 'localdata/data/defs/boostsets/boostsets.def'],
  [/_FRAGMENT\.salvage$/i, () => `${INVENTION}/Salvage.salvage`],
  [/_FRAGMENT\.recipe$/i, (_, content) => `${INVENTION}/${readSourceTemplate(content) ?? 'Enhancements.recipe'}`],
]

const KEPT = /\.(powers|powersets|categories|ms|def|nd|salvage|recipe)$/i

/** Where an exported file goes, by its name and its path below the export; undefined when it has no place there. */
export function targetOf(path: string, content: string): Place | undefined {
  const name = fileNameOf(path)
  const moved = MOVED.find(([filename]) => filename.test(name))
  if (moved) return moved[1](name, content)
  return KEPT.test(name) ? `localdata/${path}` : undefined
}

/**
 * Lists that the game can't be without. Where the server has none, its own lie somewhere unknown, and a new one with
 * nothing but our content would stand in their place.
 */
const GAMES_OWN =
  /\/((villain_)?classes\.def|boostsets\.def|TrackedSalvage\.def|[^/]+\.(salvage|recipe)|(Inherent|Incarnate|Inspirations|Temporary_Powers)\.powersets)$/i

export const isGamesOwn = (place: Place): boolean => GAMES_OWN.test(place)
