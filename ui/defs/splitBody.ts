import { trimEnd } from './defSpace.ts'
import { wholeText } from './defSpan.ts'

/** The lines of a body itself, and the closed blocks inside it, each with its header. All of it as it stands. */
export function splitBody(body: string): { lines: string; blocks: string[] } {
  const lines: string[] = []
  const blocks: string[] = []
  let from = 0
  for (const { open, close } of wholeText(body).pairs) {
    if (open < from) continue
    const before = body.slice(from, trimEnd(body, from, open))
    const header = before.lastIndexOf('\n') + 1
    lines.push(before.slice(0, header))
    if (close > open && body[close] === '}')
      blocks.push(before.slice(header) + body.slice(from + before.length, close + 1))
    from = close + 1
  }
  lines.push(body.slice(from))
  return { lines: lines.join('\n'), blocks }
}
