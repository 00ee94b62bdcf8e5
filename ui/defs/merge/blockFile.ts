import { collator } from '#ui/records/collation.ts'
import { isHeader, splitLine, unquote } from '../text/scanLines.ts'
import { isBlank, withLineEndsOf } from './fileLines.ts'

/** Blocks of one kind that share a file and are told apart by name. The name stands in the header or in a line inside. */
const NAME_KEYS = { BoostSet: 'Name', Salvage: 'Name', DetailRecipe: '', TrackedSalvage: 'SalvageName' } as const

export type BlockKeyword = keyof typeof NAME_KEYS

export interface NamedBlock {
  name: string
  /** Its first line, and the one behind its last. */
  start: number
  end: number
}

/** A file of such blocks as it stands. As for their readers, a brace counts only on a line of its own. */
export interface BlockFile {
  keyword: BlockKeyword
  lines: readonly string[]
  blocks: readonly NamedBlock[]
  /** Whether new blocks join the order of the names. Only recipes have one. */
  isSorted: boolean
}

/** Throws when a block is not whole. */
export function readBlockFile(text: string, keyword: BlockKeyword, path: string): BlockFile {
  const lines = text.split('\n')
  const blocks = listBlocks(lines, keyword, path)
  return { keyword, lines, blocks, isSorted: keyword === 'DetailRecipe' && inOrder(blocks) }
}

const inOrder = (blocks: readonly NamedBlock[]) =>
  blocks.every(({ name }, index) => collator.compare(blocks[index - 1]?.name ?? '', name) <= 0)

export const writeBlockFile = ({ lines }: BlockFile): string => lines.join('\n')

export const blockText = ({ lines }: BlockFile, { start, end }: NamedBlock): string =>
  lines.slice(start, end).join('\n')

function listBlocks(lines: readonly string[], keyword: BlockKeyword, path: string): NamedBlock[] {
  const blocks: NamedBlock[] = []
  let end = 0
  for (const [start, line] of lines.entries()) {
    if (start < end || !isHeader(line.trim(), keyword)) continue
    const headerName = unquote(line.trim().slice(keyword.length))
    end = findEnd(lines, start, reason => `Malformed ${keyword} block "${headerName}" in ${path}: ${reason}.`)
    blocks.push({ name: headerName || nameInside(lines.slice(start, end), NAME_KEYS[keyword]), start, end })
  }
  return blocks
}

function findEnd(lines: readonly string[], start: number, complain: (reason: string) => string): number {
  let depth = 0
  for (let index = start + 1; index < lines.length; index++) {
    const line = lines[index]?.trim()
    if (line === '{') depth++
    else if (line && depth === 0) break
    else if (line === '}' && --depth === 0) return index + 1
  }
  throw new Error(complain(depth === 0 ? 'missing opening brace' : 'missing closing brace'))
}

function nameInside(lines: readonly string[], nameKey: string): string {
  const named = lines.map(line => splitLine(line.trim())).find(({ key }) => key === nameKey)
  return unquote(named?.value ?? '')
}

/**
 * Puts a block in the place of the one given, or adds it: a recipe in the order of the names where its file has one, all
 * others at the end. Everything else stays. Whether a name that is there may be replaced is for the caller to say.
 */
export function putBlock(file: BlockFile, text: string, replaced?: NamedBlock): BlockFile {
  const own = withLineEndsOf(file.lines.slice(0, 2).join('\n'), `${text.trimEnd()}\n`).split('\n').slice(0, -1)
  const [block] = listBlocks(own, file.keyword, 'the new text')
  if (!block) throw new Error(`The new text holds no ${file.keyword} block.`)
  // What stands above the old block introduces the new one as well.
  if (replaced) return splice(file, replaced.start, replaced.end, own.slice(block.start))

  const blank = own[0]?.endsWith('\r') ? '\r' : ''
  const next = file.isSorted && file.blocks.find(({ name }) => collator.compare(name, block.name) > 0)
  if (next) return splice(file, next.start, next.start, [...own, blank])
  const last = file.lines.findLastIndex(line => !isBlank(line)) + 1
  return splice(file, last, file.lines.length, [...(last > 0 ? [blank] : []), ...own, ''])
}

/** Only the new lines are read again: a stock file has thousands of blocks, and a set brings dozens. */
function splice(file: BlockFile, from: number, to: number, own: readonly string[]): BlockFile {
  const { keyword, lines, blocks } = file
  const moved = (by: number) => (block: NamedBlock) => ({ ...block, start: block.start + by, end: block.end + by })
  return {
    ...file,
    lines: lines.toSpliced(from, to - from, ...own),
    blocks: [
      ...blocks.filter(({ end }) => end <= from),
      ...listBlocks(own, keyword, 'the new text').map(moved(from)),
      ...blocks.filter(({ start }) => start >= to).map(moved(own.length - (to - from))),
    ],
  }
}
