/** A block and its position in a file, so that everything around it can be kept. */
export interface FileBlock {
  keyword: string
  /** The name in its header; empty if a line inside names the block. */
  name: string
  /** The positions of the keyword and after the closing brace. */
  start: number
  end: number
  /** Whether it has other blocks inside. */
  isNested: boolean
}

/**
 * Finds braces. Comments and quoted texts are matched as a whole, so that braces in them don't count. A quote ends with
 * its line at the latest.
 */
const BRACES = /\/\/.*|"(?:\\.|[^"\\\r\n])*"?|[{}]/g
const HEADER = /(\w+)(?:[ \t]+("[^"\r\n]*"|[^\s"]+))?$/

function readHeader(text: string, from: number, open: number) {
  const before = text.slice(from, open).replace(/\/\/.*/g, comment => ' '.repeat(comment.length))
  const end = before.trimEnd()
  // Only the last line is matched, which stays fast after any number of blank lines.
  const line = Math.max(end.lastIndexOf('\n'), end.lastIndexOf('\r')) + 1
  const header = HEADER.exec(end.slice(line))
  return {
    keyword: header?.[1] ?? '',
    name: (header?.[2] ?? '').replaceAll('"', ''),
    start: from + (header ? line + header.index : before.length),
  }
}

/** How many blocks a text leaves open; below 0 when it closes one that it has not opened. */
export function braceDepth(text: string): number {
  let depth = 0
  for (const [token] of text.matchAll(BRACES)) {
    if (token === '{') depth++
    if (token === '}' && --depth < 0) break
  }
  return depth
}

/**
 * Lists the outer blocks of a file. Throws if its braces don't match, which the readers of definitions allow: a damaged
 * file must not be changed.
 */
export function listFileBlocks(text: string): FileBlock[] {
  const blocks: FileBlock[] = []
  let depth = 0
  let open = 0
  let from = 0
  let isNested = false
  for (const { 0: token, index } of text.matchAll(BRACES)) {
    if (token === '{') {
      if (depth === 0) open = index
      isNested = depth++ > 0
    }
    if (token !== '}' || --depth > 0) continue
    if (depth < 0) break
    blocks.push({ ...readHeader(text, from, open), end: index + 1, isNested })
    from = index + 1
  }
  if (depth !== 0) throw new Error('its braces do not match')
  return blocks
}
