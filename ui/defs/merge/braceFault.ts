import type { ExportFile } from '#ui/records/exportFile.ts'
import { braceDepth } from './fileBlocks.ts'

/** Finds a line with a stray brace in its value. The braces of blocks have lines of their own. */
const findStrayLine = (text: string, depth: number) =>
  text.split('\n').find(line => /^\s*\w/.test(line) && braceDepth(line) * depth > 0)

/**
 * Tells the user why the braces of a generated file don't match; undefined if they do. The user may have typed a brace
 * into a value that is written without quotes.
 */
export function findBraceFault({ filename, content }: ExportFile): string | undefined {
  const depth = braceDepth(content)
  if (depth === 0) return undefined
  const line = findStrayLine(content, depth)
  const remedy = line ? ` Remove the brace from "${line.trim().replace(/\s+/g, ' ')}".` : ''
  return `The braces in ${filename} do not match.${remedy}`
}
