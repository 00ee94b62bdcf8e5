import { closeLine, isBlank, splitLines } from './fileLines.ts'
import type { Replaces, Revise } from './replaces.ts'

/** The file that a line includes, in lower case; empty for all other lines. */
const includeOf = (line: string) => (/^\s*include\s+(\S+)/i.exec(line)?.[1] ?? '').toLowerCase()

/** Adds the missing includes of our list to theirs. The lines that exist stay, whatever `replaces` returns. */
export function mergeIncludes(theirs: string, ours: string, replaces: Replaces): string {
  const present = new Map(splitLines(theirs).map(line => [includeOf(line), line]))
  present.delete('')
  if (present.size === 0 && !isBlank(theirs.replace(/\/\/.*/g, ''))) throw new Error('it holds no include line')
  const added = splitLines(ours).filter(line => {
    const there = present.get(includeOf(line))
    if (there) replaces(includeOf(line), there, line)
    return includeOf(line) && !there
  })
  return closeLine(theirs) + added.join('')
}

/** Replaces each include by what `revise` returns. */
export const reviseIncludes = (text: string, revise: Revise): string =>
  splitLines(text)
    .map(line => (includeOf(line) ? revise(includeOf(line), line) : line))
    .join('')
