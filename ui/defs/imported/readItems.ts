import { skipSpace, trimEnd } from '../text/defSpace.ts'
import { DEF_TOKENS } from '../text/defTokens.ts'

/** A line or a block of a definition, and its position in the text. */
export interface DefItem {
  /** The first word, in lower case. */
  key: string
  /** The positions of the first character and after the last one. A block ends after its closing brace. */
  start: number
  end: number
  /** The positions of the text after the first word. In a block, it is the rest of the header. */
  valueStart: number
  valueEnd: number
  /** The content of a block. */
  inside?: DefPart
}

/** The lines and blocks of a text, or of the part between the braces of a block. */
export interface DefPart {
  text: string
  items: readonly DefItem[]
  start: number
}

const TOKENS = new RegExp(`${DEF_TOKENS.source}|\\n`, 'g')

function readLine(text: string, from: number, to: number): DefItem | undefined {
  const start = skipSpace(text, from, to)
  const end = trimEnd(text, start, to)
  if (start === end) return undefined
  const key = /^\S+/.exec(text.slice(start, end))?.[0] ?? ''
  return { key: key.toLowerCase(), start, end, valueStart: skipSpace(text, start + key.length, end), valueEnd: end }
}

const MOST_KEPT = 6
const lastRead = new Map<string, DefPart>()

/**
 * Reads the lines and blocks of a text, without comments. The last results are remembered: a form compares several long
 * texts at each keystroke, and only one of them has changed.
 */
export function readItems(text: string): DefPart {
  const part = lastRead.get(text) ?? readPart(text)
  lastRead.delete(text)
  lastRead.set(text, part)
  const [oldest] = lastRead.keys()
  if (lastRead.size > MOST_KEPT && oldest !== undefined) lastRead.delete(oldest)
  return part
}

function readPart(text: string): DefPart {
  const top: DefItem[] = []
  const open: DefItem[][] = []
  let items = top
  let from = 0
  const finishLine = (to: number) => {
    const line = readLine(text, from, to)
    if (line) items.push(line)
  }

  for (const { 0: token, index } of text.matchAll(TOKENS)) {
    if (token.startsWith('"')) continue
    finishLine(index)
    from = index + token.length
    if (token === '{') {
      // The line above a brace is the block's header, even with empty lines between them.
      const isHeader = items.at(-1)?.inside === undefined
      const header = (isHeader && items.pop()) || { key: '', start: index, valueStart: index, valueEnd: index }
      const inside: DefItem[] = []
      items.push({ ...header, end: text.length, inside: { text, items: inside, start: from } })
      open.push(items)
      items = inside
    }
    if (token !== '}') continue
    items = open.pop() ?? top
    const block = items.at(-1)
    if (block?.inside) block.end = from
  }
  finishLine(text.length)
  return { text, items: top, start: 0 }
}
