import { collator } from '#ui/records/collation.ts'
import { GENERATED_HEADER } from '../text/defText.ts'
import { listFileBlocks } from './fileBlocks.ts'
import { closeLine, withLineEndsOf } from './fileLines.ts'

/** Texts of blocks by their names. */
type NamedBlocks = ReadonlyMap<string, string>

const endsWithBlankLine = (text: string) => /\n[^\S\n]*\n$/.test(text)

/**
 * Adds new blocks at the end of a file, each below a blank line. That line is removed with the block, so it is always
 * added, unless a generated file ends with one.
 */
export function appendBlocks(text: string, added: NamedBlocks): string {
  if (added.size === 0) return text
  const lineEnd = withLineEndsOf(text, '\n')
  const above = closeLine(text)
  const gap = text.includes(GENERATED_HEADER.trim()) && endsWithBlankLine(above) ? '' : lineEnd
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
