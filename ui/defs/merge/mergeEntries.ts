import { closeLine, isBlank, splitLines } from './fileLines.ts'
import type { Replaces, Revise } from './replaces.ts'

/** The first line of an entry names what is listed, such as `Powers Inherent.Inherent.Gauntlet`; more may follow it. */
interface Entry {
  path: string
  from: number
  to: number
}

const keyOf = (line: string) => /^\s*(\w+)/.exec(line)?.[1]?.toLowerCase() ?? ''

/** An entry ends at the next one, at a blank line or at the end. */
function listEntries(lines: readonly string[], key: string): Entry[] {
  const start = new RegExp(`^\\s*${key}?\\s+([^\\s{/]+)`, 'i')
  const entries: Entry[] = []
  let current: Entry | undefined
  for (const [index, line] of lines.entries()) {
    const path = start.exec(line)?.[1]?.replaceAll('"', '').toLowerCase()
    if (path !== undefined) {
      current = { path, from: index, to: index + 1 }
      entries.push(current)
    } else if (isBlank(line)) current = undefined
    else if (current) current.to = index + 1
  }
  return entries
}

/** Replaces the lines that have the same key in both texts, and adds the missing ones. */
function mergeLines(theirs: readonly string[], ours: readonly string[]): string[] {
  const byKey = new Map(ours.map(line => [keyOf(line), line]))
  const merged = theirs.map(line => {
    const own = byKey.get(keyOf(line))
    byKey.delete(keyOf(line))
    return own ?? line
  })
  return [...merged, ...byKey.values()]
}

function addEntry(lines: string[], key: string, entry: readonly string[]) {
  const last = listEntries(lines, key).at(-1)?.to ?? lines.findLastIndex(line => !isBlank(line)) + 1
  const gap = entry.length > 1 ? (/\r?\n$/.exec(entry[0] ?? '')?.[0] ?? '') : ''
  lines.splice(last, 0, ...(gap ? [gap] : []), ...entry)
}

/** The lines of a block without its closing brace. */
const linesOf = (block: string) => splitLines(block.slice(0, -1)).map(line => (isBlank(line) ? line : closeLine(line)))

/** Merges the entries of our block into theirs, and replaces the lines above the entries if `isHeadReplaced`. */
export function mergeEntries(
  theirs: string,
  ours: string,
  key: string,
  isHeadReplaced: boolean,
  replaces: Replaces,
): string {
  const lines = linesOf(theirs)
  const ownLines = linesOf(ours)
  const ownEntries = listEntries(ownLines, key)

  const first = listEntries(lines, key)[0]
  if (isHeadReplaced && first) lines.splice(0, first.from, ...ownLines.slice(0, ownEntries[0]?.from))
  for (const { path, from, to } of ownEntries) {
    const entry = ownLines.slice(from, to)
    const same = listEntries(lines, key).find(other => other.path === path)
    if (!same) {
      addEntry(lines, key, entry)
      continue
    }
    const present = lines.slice(same.from, same.to)
    const answer = replaces(path, present.join(''), entry.join(''))
    if (!answer) continue
    lines.splice(same.from, present.length, ...(answer === 'keep-entries' ? entry : mergeLines(present, entry)))
  }
  return `${lines.join('')}}`
}

/** Replaces each entry of a block by what `revise` returns. An empty text removes the entry. */
export function reviseEntries(block: string, key: string, revise: Revise): string {
  const lines = linesOf(block)
  let isSame = true
  for (const { path, from, to } of listEntries(lines, key).toReversed()) {
    const there = lines.slice(from, to).join('')
    const now = revise(path, there)
    if (now === there) continue
    isSame = false
    const gap = !now && isBlank(lines[from - 1] ?? there) ? 1 : 0
    lines.splice(from - gap, to - from + gap, ...(now ? [closeLine(now)] : []))
  }
  return isSame ? block : `${lines.join('')}}`
}

export const hasEntries = (block: string, key: string): boolean => listEntries(linesOf(block), key).length > 0

/** A block without its entries. */
export const listHead = (block: string, key: string): string => reviseEntries(block, key, () => '')

/** Returns a block with the lines above its entries taken from another one. */
export function withHeadOf(other: string, block: string, key: string): string {
  const lines = linesOf(block)
  const above = linesOf(other)
  const entries = lines.slice(listEntries(lines, key)[0]?.from ?? lines.length)
  return `${[...above.slice(0, listEntries(above, key)[0]?.from), ...entries].join('')}}`
}
