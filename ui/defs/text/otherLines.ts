import { type LineForm, writeBlocks, writeLine } from './blockRows.ts'
import { keyAndValue } from './keyAndValue.ts'

const isBlock = (line: string) => line.includes('{')

/** The lines with their values, those of blocks left out. */
export const otherFields = (lines: readonly string[]): ReadonlyMap<string, string> =>
  new Map(lines.filter(line => !isBlock(line)).map(keyAndValue))

/** The blocks among the lines. */
export const otherBlocks = (lines: readonly string[]): string[] => lines.filter(isBlock)

/** The lines that say something else than a power of its kind always says. */
export const unusualLines = (lines: readonly string[], usual: ReadonlyMap<string, string>): string[] =>
  lines.filter(line => {
    const [key, value] = keyAndValue(line)
    return usual.get(key) !== value
  })

/** Writes what came with a power's file back behind its own lines, but for the keys that those have. */
export function writeOtherLines(lines: readonly string[], ownKeys: ReadonlySet<string>, form: LineForm): string {
  const single = lines
    .filter(line => !isBlock(line))
    .map(keyAndValue)
    .filter(([key]) => !ownKeys.has(key))
    .map(([key, value]) => writeLine(key, value, form))
  return [...single, writeBlocks(otherBlocks(lines))].join('')
}
