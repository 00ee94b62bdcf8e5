import { isSameName } from '#ui/records/sameName.ts'
import { lastPathSegment } from './categoryKey.ts'
import { type DefBlock, extractDefBlock, listDefBlocks } from './defBlocks.ts'

/** The block of that name, in whatever letter case somebody typed it, under the name that its file has. */
export const findNamedBlock = (text: string, keyword: string, name?: string | null): DefBlock | undefined =>
  name ? listDefBlocks(text, keyword).find(block => isSameName(block.name, name)) : extractDefBlock(text, keyword)

/** The power of that path or, where no path is the name, of that last segment; without a name the first power. */
export function findPowerBlock(text: string, name?: string | null): DefBlock | undefined {
  const block = findNamedBlock(text, 'Power', name)
  if (block || !name) return block
  return listDefBlocks(text, 'Power').find(({ name: path }) => isSameName(lastPathSegment(path), name))
}
