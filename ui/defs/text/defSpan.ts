/** An opening brace and where its block ends. */
export interface BracePair {
  open: number
  close: number
  /** The brace before, of either kind; 0 without one. */
  before: number
}

/** A stretch of a text with the blocks in it: the whole text or the body of a block, without cutting it out. */
export interface DefSpan {
  readonly text: string
  readonly start: number
  readonly end: number
  readonly pairs: readonly BracePair[]
  /** The first pair that opens inside. */
  readonly firstPair: number
}

interface Comment {
  start: number
  end: number
}

function findComments(text: string): Comment[] {
  const found: Comment[] = []
  for (let start = text.indexOf('//'); start >= 0;) {
    const line = text.indexOf('\n', start)
    const end = line < 0 ? text.length : line
    found.push({ start, end })
    start = text.indexOf('//', end)
  }
  return found
}

/** Where a brace stands, comments left out. */
function positionsOf(brace: string, text: string, comments: readonly Comment[]): number[] {
  const found: number[] = []
  let next = 0
  for (let at = text.indexOf(brace); at >= 0; at = text.indexOf(brace, at + 1)) {
    while ((comments[next]?.end ?? Infinity) < at) next++
    if (at < (comments[next]?.start ?? Infinity)) found.push(at)
  }
  return found
}

/**
 * The blocks of a text, in the order in which they open. Braces in quotes count like any other; a block that is never
 * closed ends before the last character; a closing brace without a block stands as a pair of its own.
 */
function matchBraces(text: string): BracePair[] {
  const comments = findComments(text)
  const opens = positionsOf('{', text, comments)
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

  for (const close of positionsOf('}', text, comments)) {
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
