import { type BlockKind, namedBlocks } from './mergeBlocks.ts'

/** Many records share a set of these categories, and each exports the set with its own power alone. */
const SHARED_SETS = /^(Inherent|Incarnate|Inspirations|Temporary_Powers)\./i

/** The files that hold what several exports, or the game itself, have put there. */
const SHARED_FILES: readonly (BlockKind & { filename: RegExp })[] = [
  { filename: /\.powers$/i, keyword: 'Power' },
  { filename: /\.powersets$/i, keyword: 'PowerSet', entries: 'Powers', shared: SHARED_SETS },
  { filename: /\.categories$/i, keyword: 'PowerCategory', entries: 'PowerSets', shared: /^/ },
  { filename: /^Salvage\.salvage$/i, keyword: 'Salvage', nameKey: 'Name' },
  { filename: /(?<!_FRAGMENT)\.recipe$/i, keyword: 'DetailRecipe', isSorted: true },
  { filename: /^TrackedSalvage\.def$/i, keyword: 'TrackedSalvage', nameKey: 'SalvageName' },
  { filename: /^boostsets\.def$/i, keyword: 'BoostSet', nameKey: 'Name' },
]

/** The class files of all archetypes, heroes and villains apart. */
const INCLUDE_LIST = /^(villain_)?classes(_FRAGMENT)?\.def$/i
export const isIncludeList = (filename: string): boolean => INCLUDE_LIST.test(filename)
export const isStringTable = (filename: string): boolean => /\.ms$/i.test(filename)

export const findSharedFile = (filename: string): BlockKind | undefined =>
  SHARED_FILES.find(file => file.filename.test(filename))

/** Whether a file of this name is added to, instead of being replaced. */
export const isMergedInto = (filename: string): boolean =>
  findSharedFile(filename) !== undefined || isIncludeList(filename) || isStringTable(filename)

/** Whether many records write into the list of that name. Any other list belongs to one. */
export const isSharedList = (filename: string, name: string): boolean =>
  findSharedFile(filename)?.shared?.test(name) ?? false

/** The blocks of a file that a merge replaces as a whole, by their names in small letters: shared lists only grow. */
export function listWholeBlocks(filename: string, text: string): ReadonlyMap<string, string> {
  const kind = findSharedFile(filename)
  const blocks = kind ? [...namedBlocks(text, kind)] : []
  return new Map(blocks.filter(([name]) => !isSharedList(filename, name)))
}
