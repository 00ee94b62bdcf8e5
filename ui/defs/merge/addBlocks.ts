import { collator } from '#ui/records/collation.ts'
import { listFileBlocks } from './fileBlocks.ts'
import { closeLine, isBlank, withLineEndsOf } from './fileLines.ts'

/** Texts of blocks by their names. */
type NamedBlocks = ReadonlyMap<string, string>

/** Adds new blocks at the end of a file, with a blank line between them. */
export function appendBlocks(text: string, added: NamedBlocks): string {
  if (added.size === 0) return text
  const lineEnd = withLineEndsOf(text, '\n')
  const above = closeLine(text)
  const lastLine = above.lastIndexOf('\n', above.length - 2) + 1
  const gap = lastLine > 0 && isBlank(above.slice(lastLine)) ? '' : lineEnd
  return above + gap + [...added.values()].join(lineEnd + lineEnd) + lineEnd
}

/** Inserts new blocks in the order of their names. If the blocks of the file have no such order, they go to the end. */
export function insertBlocks(text: string, added: NamedBlocks): string {
  const present = listFileBlocks(text)
  const isSorted = present.every(({ name }, index) => collator.compare(present[index - 1]?.name ?? '', name) <= 0)
  if (!isSorted) return appendBlocks(text, added)

  const waiting = [...added].toSorted(([one], [other]) => collator.compare(one, other))
  const gap = withLineEndsOf(text, '\n\n')
  let merged = ''
  let from = 0
  let next = 0
  for (const { name, start } of present) {
    const first = next
    while (collator.compare(waiting[next]?.[0] ?? name, name) < 0) next++
    if (next === first) continue
    const before = waiting.slice(first, next).map(([, block]) => block + gap)
    merged += text.slice(from, start) + before.join('')
    from = start
  }
  return appendBlocks(merged + text.slice(from), new Map(waiting.slice(next)))
}
