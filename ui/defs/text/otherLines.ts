import { type LineForm, writeBlocks, writeLine } from './blockRows.ts'
import { keyAndValue } from './keyAndValue.ts'

const isBlock = (line: string) => line.includes('{')

/** The lines as a map of keys and values, without those that are blocks. */
export const otherFields = (lines: readonly string[]): ReadonlyMap<string, string> =>
  new Map(lines.filter(line => !isBlock(line)).map(keyAndValue))

/** The blocks among the lines. */
export const otherBlocks = (lines: readonly string[]): string[] => lines.filter(isBlock)

/** The lines that differ from those that every power of the kind has. */
export const unusualLines = (lines: readonly string[], usual: ReadonlyMap<string, string>): string[] =>
  lines.filter(line => {
    const [key, value] = keyAndValue(line)
    return usual.get(key) !== value
  })

/** Writes the other lines of an imported power, to follow its own. Keys that its own lines have are left out. */
export function writeOtherLines(lines: readonly string[], ownKeys: ReadonlySet<string>, form: LineForm): string {
  const single = lines
    .filter(line => !isBlock(line))
    .map(keyAndValue)
    .filter(([key]) => !ownKeys.has(key))
    .map(([key, value]) => writeLine(key, value, form))
  return [...single, writeBlocks(otherBlocks(lines))].join('')
}
