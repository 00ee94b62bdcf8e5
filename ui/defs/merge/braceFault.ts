import type { ExportFile } from '#ui/records/exportFile.ts'
import { braceDepth } from './fileBlocks.ts'

/** Finds the line whose value has a stray brace. A brace that belongs there begins its line. */
const findStrayLine = (text: string, depth: number) =>
  text.split('\n').find(line => /^\s*\w/.test(line) && braceDepth(line) * depth > 0)

/**
 * Tells the user why the braces of a generated file don't match; undefined if they do. Not every value has quotes, and
 * a brace typed into one without them ends its block or opens another.
 */
export function findBraceFault({ filename, content }: ExportFile): string | undefined {
  const depth = braceDepth(content)
  if (depth === 0) return undefined
  const line = findStrayLine(content, depth)
  const remedy = line ? ` Remove the brace from "${line.trim().replace(/\s+/g, ' ')}".` : ''
  return `The braces in ${filename} do not match.${remedy}`
}
