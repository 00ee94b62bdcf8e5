import { lastPathSegment } from './categoryKey.ts'
import { type DefBlock, extractDefBlock, listDefBlocks } from './defBlocks.ts'

/** The power of that path or, where no path is the name, of that last segment; without a name the first power. */
export function findPowerBlock(text: string, name?: string | null): DefBlock | undefined {
  const block = extractDefBlock(text, 'Power', name)
  if (block || !name) return block
  const wanted = name.toLowerCase()
  return listDefBlocks(text, 'Power').find(({ name: path }) => lastPathSegment(path).toLowerCase() === wanted)
}
