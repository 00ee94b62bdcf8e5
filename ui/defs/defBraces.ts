/** An opening brace and where its block ends. */
export interface BracePair {
  open: number
  close: number
}

function positionsOf(text: string, char: string): number[] {
  const found: number[] = []
  for (let at = text.indexOf(char); at >= 0; at = text.indexOf(char, at + 1)) found.push(at)
  return found
}

/**
 * The blocks of a text, in the order in which they open. Braces in quotes count like any other; a block that is never
 * closed ends before the last character; a closing brace without a block stands as a pair of its own.
 */
export function matchBraces(text: string): BracePair[] {
  const opens = positionsOf(text, '{')
  const pairs: BracePair[] = []
  const unclosed: BracePair[] = []
  let next = 0

  const openUpTo = (end: number) => {
    for (let open = opens[next]; open !== undefined && open < end; open = opens[++next]) {
      const pair = { open, close: text.length - 1 }
      pairs.push(pair)
      unclosed.push(pair)
    }
  }

  for (const close of positionsOf(text, '}')) {
    openUpTo(close)
    const pair = unclosed.pop()
    if (pair) pair.close = close
    else pairs.push({ open: close, close })
  }
  openUpTo(text.length)
  return pairs
}
