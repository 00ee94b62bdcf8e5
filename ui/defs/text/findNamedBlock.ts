import { isSameName } from '#ui/records/sameName.ts'
import { lastPathSegment } from './categoryKey.ts'
import { type DefBlock, extractDefBlock, listDefBlocks } from './defBlocks.ts'

/** Finds a block by its name in any letter case, or the first one. The result has the file's spelling of the name. */
export const findNamedBlock = (text: string, keyword: string, name?: string | null): DefBlock | undefined =>
  name ? listDefBlocks(text, keyword).find(block => isSameName(block.name, name)) : extractDefBlock(text, keyword)

/** Finds a power by its path or, if no path fits, by the last segment. Without a name it is the first power. */
export function findPowerBlock(text: string, name?: string | null): DefBlock | undefined {
  const block = findNamedBlock(text, 'Power', name)
  if (block || !name) return block
  return listDefBlocks(text, 'Power').find(({ name: path }) => isSameName(lastPathSegment(path), name))
}
