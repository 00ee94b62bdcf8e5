import { isSameName } from '#ui/records/sameName.ts'
import { GENERATED_HEADER } from '../text/defText.ts'
import { appendBlocks, insertBlocks } from './addBlocks.ts'
import { type FileBlock, listFileBlocks } from './fileBlocks.ts'
import { endOfLine, isBlank, startOfLine, withLineEndsOf } from './fileLines.ts'
import { mergeEntries } from './mergeEntries.ts'
import type { Replaces, Revise } from './replaces.ts'
import { isSameText } from './sameText.ts'

/** The blocks that a kind of file has, and how two of the same name are merged. */
export interface BlockKind {
  keyword: string
  /** Another keyword that means the same. */
  otherKeyword?: string
  /** The key inside a block that holds its name, if the header has none. */
  nameKey?: string
  /** The key that begins each entry, if the block is a list. */
  entries?: string
  /** Matches the names of lists that many records write into. Any other block of ours is replaced as a whole. */
  shared?: RegExp
  /** New blocks are inserted by name, if the file is sorted. */
  isSorted?: boolean
}

const textOfBlock = (text: string, { start, end }: FileBlock) => text.slice(start, end)
const isOfKind = (block: FileBlock, { keyword, otherKeyword = keyword }: BlockKind) =>
  isSameName(block.keyword, keyword) || isSameName(block.keyword, otherKeyword)

/** The name of a block in lower case, since names are compared without regard to case. */
function nameOfBlock(text: string, block: FileBlock, { nameKey }: BlockKind): string {
  const named = new RegExp(`^\\s*${nameKey}[ \\t]+("[^"\\r\\n]*"|[^\\s"]+)`, 'im')
  const name = block.name || (nameKey && named.exec(textOfBlock(text, block))?.[1]) || ''
  return name.replaceAll('"', '').toLowerCase()
}

/** Finds the blocks of a kind, by their names in lower case. Of two with the same name, the first one counts. */
function findBlocks(text: string, kind: BlockKind): Map<string, FileBlock> {
  const blocks = new Map<string, FileBlock>()
  for (const block of listFileBlocks(text).filter(other => isOfKind(other, kind))) {
    const name = nameOfBlock(text, block, kind)
    if (!blocks.has(name)) blocks.set(name, block)
  }
  return blocks
}

/** The texts of the blocks of a kind, by their names in lower case. */
export const namedBlocks = (text: string, kind: BlockKind): Map<string, string> =>
  new Map(Array.from(findBlocks(text, kind), ([name, block]) => [name, textOfBlock(text, block)]))

/**
 * The range to remove with a block: its whole lines, and the blank line that a merge has put between it and its
 * neighbour. Everything before `done` is removed already.
 */
function linesAround(text: string, { start, end }: FileBlock, done: number): [start: number, end: number] {
  const from = startOfLine(text, start)
  const to = endOfLine(text, end)
  if (!isBlank(text.slice(from, start) + text.slice(end, to))) return [start, end]
  const above = startOfLine(text, from - 1)
  const below = endOfLine(text, to)
  if (!isBlank(text.slice(to, below))) return [from, to]
  const isBlankAbove = from > 0 && above >= done && isBlank(text.slice(above, from))
  return isBlankAbove ? [above, to] : [from, below]
}

/** Replaces each block of a kind by what `revise` returns. An empty text removes the block. */
export function reviseBlocks(text: string, kind: BlockKind, revise: Revise): string {
  let revised = ''
  let from = 0
  for (const [name, block] of findBlocks(text, kind)) {
    const there = textOfBlock(text, block)
    const now = revise(name, there)
    if (now === there) continue
    const [start, end] = now ? [block.start, block.end] : linesAround(text, block, from)
    revised += text.slice(from, start) + now
    from = end
  }
  return revised + text.slice(from)
}

/** Merges the blocks of our text into theirs. Everything else in it stays as it is. */
export function mergeBlocks(theirs: string, ours: string, kind: BlockKind, replaces: Replaces): string {
  const present = findBlocks(theirs, kind)
  const hasOtherText = !isBlank(theirs.replace(/\/\/.*/g, ''))
  if (present.size === 0 && hasOtherText) throw new Error(`it holds no ${kind.keyword} block`)

  const isOurFile = theirs.includes(GENERATED_HEADER.trim())
  const own = namedBlocks(ours, kind)
  let merged = ''
  let from = 0
  for (const [name, block] of present) {
    const ownText = own.get(name)
    if (ownText === undefined) continue
    own.delete(name)
    const there = textOfBlock(theirs, block)
    // A file may have several kinds of line ends.
    const ourBlock = there.includes('\n') ? withLineEndsOf(there, ownText) : ownText
    const answer = replaces(name, there, ourBlock)
    const isShared = Boolean(kind.shared?.test(name))
    let now = answer ? ourBlock : there
    if (isMergedAsList(kind, isShared, answer)) {
      if (answer === 'override' || (answer === 'keep-entries' && !isShared))
        now = keepEntries(there, ourBlock, kind.entries, replaces)
      else if (block.isNested) throw new Error(`${block.name} holds more than a list`)
      else {
        const isHeadReplaced = answer === 'keep-entries' || (isOurFile && answer)
        now = mergeEntries(there, ourBlock, kind.entries, isHeadReplaced, replaces)
      }
    }
    merged += theirs.slice(from, block.start) + (isSameText(now, there) ? there : now)
    from = block.end
  }
  merged += theirs.slice(from)
  return kind.isSorted ? insertBlocks(merged, own) : appendBlocks(merged, own)
}

/** Whether a block is a list whose entries are merged one by one. Otherwise it is replaced as a whole, or stays. */
function isMergedAsList(
  kind: BlockKind,
  isShared: boolean,
  answer: ReturnType<Replaces>,
): kind is BlockKind & { entries: string } {
  return kind.entries !== undefined && (answer !== true || isShared)
}

/** Replaces their list by ours, but keeps the entries that ours lacks or may not replace. */
const keepEntries = (theirs: string, ours: string, key: string, replaces: Replaces) =>
  mergeEntries(ours, theirs, key, false, (path, own, there) => !replaces(path, there, own) && 'keep-entries')
