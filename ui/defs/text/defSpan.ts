import { DEF_TOKENS } from './defTokens.ts'

/** An opening brace and where its block ends. */
export interface BracePair {
  open: number
  close: number
  /** The position of the previous brace, opening or closing; 0 if there is none. */
  before: number
}

/** A part of a text and the blocks in it: the whole text, or the body of a block without copying it. */
export interface DefSpan {
  readonly text: string
  readonly start: number
  readonly end: number
  readonly pairs: readonly BracePair[]
  /** The index of the first pair that opens inside. */
  readonly firstPair: number
}

const TAB = 9
const LINE_FEED = 10
const BLANK = 32

/** Whether there are only blanks before a position in its line, as there are before nearly every brace. */
function startsLine(text: string, at: number): boolean {
  let before = at - 1
  for (let code = 0; (code = text.charCodeAt(before)) === TAB || code === BLANK;) before--
  return before < 0 || text.charCodeAt(before) === LINE_FEED
}

/** The positions of a brace, except in quotes and comments. Both of these end with their line. */
function positionsOf(brace: string, text: string): number[] {
  const found: number[] = []
  for (let at = text.indexOf(brace); at >= 0; at = text.indexOf(brace, at + 1)) {
    if (startsLine(text, at)) {
      found.push(at)
      continue
    }
    const start = text.lastIndexOf('\n', at) + 1
    const lineEnd = text.indexOf('\n', at)
    const end = lineEnd < 0 ? text.length : lineEnd
    for (const { 0: token, index } of text.slice(start, end).matchAll(DEF_TOKENS))
      if (token === brace && start + index >= at) found.push(start + index)
    at = end
  }
  return found
}

/**
 * Lists the blocks of a text, in the order in which they open. One that is never closed ends before the last character,
 * and a closing brace without a block is listed as a pair of its own.
 */
function matchBraces(text: string): BracePair[] {
  const opens = positionsOf('{', text)
  const pairs: BracePair[] = []
  const unclosed: BracePair[] = []
  let next = 0
  let before = 0

  const openUpTo = (end: number) => {
    for (let open = opens[next]; open !== undefined && open < end; open = opens[++next]) {
      const pair = { open, close: text.length - 1, before }
      pairs.push(pair)
      unclosed.push(pair)
      before = open
    }
  }

  for (const close of positionsOf('}', text)) {
    openUpTo(close)
    const pair = unclosed.pop()
    if (pair) pair.close = close
    else pairs.push({ open: close, close, before })
    before = close
  }
  openUpTo(text.length)
  return pairs
}

export const wholeText = (text: string): DefSpan => ({
  text,
  start: 0,
  end: text.length,
  pairs: matchBraces(text),
  firstPair: 0,
})

export const textOfSpan = ({ text, start, end }: DefSpan): string => text.slice(start, end)
