import { closeLine, isBlank, splitLines, withLineEndsOf } from './fileLines.ts'
import type { Replaces, Revise } from './replaces.ts'
import { isSameText } from './sameText.ts'

const sectionOf = (line: string) => /^\s*\[([^\]]+)\]/.exec(line)?.[1]?.toLowerCase()
const keyOf = (line: string) => /^\s*(?!\/\/)"?([^\s",]+)"?[\s,]+"/.exec(line)?.[1]?.toLowerCase() ?? ''

/** Puts the lines of one string table into the same language's section of another. All other keys stay. */
export function mergeMessages(theirs: string, ours: string, replaces: Replaces): string {
  const lines = splitLines(closeLine(theirs))
  const hasSections = lines.some(sectionOf)
  if (!hasSections && !lines.some(keyOf)) throw new Error('it is no string table')

  const ownLines = splitLines(ours)
  const header = ownLines.find(sectionOf) ?? ''
  const own = new Map(ownLines.filter(keyOf).map(line => [keyOf(line), line]))
  const found = new Set<string>()
  let section = hasSections ? undefined : sectionOf(header)
  let end = 0
  for (const [index, line] of lines.entries()) {
    section = sectionOf(line) ?? section
    if (section !== sectionOf(header) || isBlank(line)) continue
    end = index + 1
    const message = own.get(keyOf(line))
    if (message === undefined) continue
    found.add(keyOf(line))
    if (replaces(keyOf(line), line, message) && !isSameText(line, message)) lines[index] = withLineEndsOf(line, message)
  }

  const added = [...own].filter(([key]) => !found.has(key)).map(([, line]) => line)
  if (end > 0) lines.splice(end, 0, ...added)
  else lines.push(header, ...added)
  return lines.join('')
}

/** The language that Tessmark writes. A table without sections has no other. */
const OWN_SECTION = 'en-us'

/** Joins string tables. One without sections is in the language that Tessmark writes, whatever stands above it. */
export const joinTables = (tables: readonly string[]): string =>
  tables.map(table => (splitLines(table).some(sectionOf) ? table : `[${OWN_SECTION}]\n${table}`)).join('\n')

/** Replaces each line of the language that Tessmark writes by what `revise` returns. */
export function reviseMessages(text: string, revise: Revise): string {
  const lines = splitLines(text)
  let section = lines.some(sectionOf) ? undefined : OWN_SECTION
  return lines
    .map(line => {
      section = sectionOf(line) ?? section
      return section === OWN_SECTION && keyOf(line) ? revise(keyOf(line), line) : line
    })
    .join('')
}
