import { lastPathSegment } from './categoryKey.ts'
import { type DefBlock, extractDefBlock, listDefBlocks } from './defBlocks.ts'

const sameAs = (wanted: string) => (name: string) => name.toLowerCase() === wanted.toLowerCase()

/** The block of that name, in whatever letter case somebody typed it, under the name that its file has. */
export const findNamedBlock = (text: string, keyword: string, name?: string | null): DefBlock | undefined =>
  name ? listDefBlocks(text, keyword).find(block => sameAs(name)(block.name)) : extractDefBlock(text, keyword)

/** The power of that path or, where no path is the name, of that last segment; without a name the first power. */
export function findPowerBlock(text: string, name?: string | null): DefBlock | undefined {
  const block = findNamedBlock(text, 'Power', name)
  if (block || !name) return block
  return listDefBlocks(text, 'Power').find(({ name: path }) => sameAs(name)(lastPathSegment(path)))
}
