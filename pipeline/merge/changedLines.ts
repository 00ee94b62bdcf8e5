import { splitLines, withLineEndsOf } from '#ui/defs/merge/fileLines.ts'

/** Finds the lines in which a text differs from an earlier version: their positions there, and what they are now. */
function findChange(before: readonly string[], now: readonly string[]) {
  const most = Math.min(before.length, now.length)
  let above = 0
  while (above < most && before[above] === now[above]) above++
  let below = 0
  while (below < most - above && before.at(-below - 1) === now.at(-below - 1)) below++
  return { start: above, end: before.length - below, lines: now.slice(above, now.length - below) }
}

/**
 * Makes the changes of two later versions in one text. Returns undefined if both have changed the same lines, also when
 * what one of them has changed lies between two changes of the other.
 */
export function withBothChanges(text: string, one: string, other: string): string | undefined {
  const lines = splitLines(text)
  const changes = [one, other].map(version => findChange(lines, splitLines(withLineEndsOf(text, version))))
  const [first, last] = changes.toSorted((a, b) => a.start - b.start || a.end - b.end)
  if (!first || !last || first.end > last.start) return undefined
  const between = lines.slice(first.end, last.start)
  return [...lines.slice(0, first.start), ...first.lines, ...between, ...last.lines, ...lines.slice(last.end)].join('')
}

/** Some lines of a text and what they were earlier, with a line above and below to find them again. */
interface ChangedLines {
  text: string
  before: string
}

export function findChangedLines(before: string, text: string): ChangedLines {
  const [earlier, now] = [splitLines(before), splitLines(text)]
  const { start, end, lines } = findChange(earlier, now)
  const [above, below] = [earlier.slice(Math.max(start - 1, 0), start), earlier.slice(end, end + 1)]
  return {
    text: [...above, ...lines, ...below].join(''),
    before: [...above, ...earlier.slice(start, end), ...below].join(''),
  }
}

/** Puts the earlier lines back. Returns undefined if the changed ones aren't in the text any more, or more than once. */
export function restoreLines(there: string, changed: ChangedLines): string | undefined {
  const withItsLineEnds = {
    text: withLineEndsOf(there, changed.text),
    before: withLineEndsOf(there, changed.before),
  }
  const found = [changed, withItsLineEnds].find(({ text }) => there.split(text).length === 2)
  return found && there.replace(found.text, () => found.before)
}
