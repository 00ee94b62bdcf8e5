import { type BlockKind, namedBlocks } from './mergeBlocks.ts'

/** The categories whose powersets many records write into. Each record exports the set with only its own power. */
const SHARED_SETS = /^(Inherent|Incarnate|Inspirations|Temporary_Powers)\./i

interface SharedFile extends BlockKind {
  filename: RegExp
}

/** The files that several exports, or the game itself, write into. */
const SHARED_FILES: readonly SharedFile[] = [
  { filename: /\.powers$/i, keyword: 'Power' },
  { filename: /\.powersets$/i, keyword: 'PowerSet', entries: 'Powers', shared: SHARED_SETS },
  { filename: /\.categories$/i, keyword: 'PowerCategory', entries: 'PowerSets', shared: /^/ },
  { filename: /\.nd$/i, keyword: 'NPC', otherKeyword: 'NPCDef' },
  { filename: /(?<!_FRAGMENT)\.salvage$/i, keyword: 'Salvage', nameKey: 'Name' },
  { filename: /(?<!_FRAGMENT)\.recipe$/i, keyword: 'DetailRecipe', isSorted: true },
  { filename: /^TrackedSalvage\.def$/i, keyword: 'TrackedSalvage', nameKey: 'SalvageName' },
  { filename: /^boostsets\.def$/i, keyword: 'BoostSet', nameKey: 'Name' },
]

/** The lists that include the class files of all archetypes: one for heroes, one for villains. */
const INCLUDE_LIST = /^(villain_)?classes(_FRAGMENT)?\.def$/i
export const isIncludeList = (filename: string): boolean => INCLUDE_LIST.test(filename)
export const isCategoryList = (filename: string): boolean => /\.categories$/i.test(filename)
export const isStringTable = (filename: string): boolean => /\.ms$/i.test(filename)

export const findSharedFile = (filename: string): SharedFile | undefined =>
  SHARED_FILES.find(file => file.filename.test(filename))

/** Whether an export is merged into a file of this name instead of replacing it. */
export const isMergedInto = (filename: string): boolean =>
  findSharedFile(filename) !== undefined || isIncludeList(filename) || isStringTable(filename)

/** Whether many records write into the list of that name. Any other list belongs to a single record. */
export const isSharedList = (filename: string, name: string): boolean =>
  findSharedFile(filename)?.shared?.test(name) ?? false

/** Whether a text is a shared list, or the lines above its entries. An entry may have the same name. */
export const isSharedHead = (filename: string, name: string, text: string): boolean =>
  isSharedList(filename, name) && text.toLowerCase().startsWith(`${findSharedFile(filename)?.keyword.toLowerCase()} `)

/**
 * The blocks of a file that a merge replaces as a whole, by their names in lower case. Shared lists aren't among them:
 * they only grow.
 */
export function listWholeBlocks(filename: string, text: string): ReadonlyMap<string, string> {
  const kind = findSharedFile(filename)
  const blocks = kind ? [...namedBlocks(text, kind)] : []
  return new Map(blocks.filter(([name]) => !isSharedList(filename, name)))
}
