import type { ExportFile } from '#ui/records/exportFile.ts'
import { braceDepth } from './fileBlocks.ts'

/** The line of a value that opens or closes a block by mistake. A brace that belongs there begins its line. */
const findStrayLine = (text: string, depth: number) =>
  text.split('\n').find(line => /^\s*\w/.test(line) && braceDepth(line) * depth > 0)

/**
 * What is wrong with the blocks of a generated file, in words for the user. Not every value stands in quotes, and a
 * brace that was typed into one of the others ends its block or opens another.
 */
export function findBraceFault({ filename, content }: ExportFile): string | undefined {
  const depth = braceDepth(content)
  if (depth === 0) return undefined
  const line = findStrayLine(content, depth)
  const remedy = line ? ` Remove the brace from "${line.trim().replace(/\s+/g, ' ')}".` : ''
  return `The braces in ${filename} do not match.${remedy}`
}
