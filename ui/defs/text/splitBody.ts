import { trimEnd } from './defSpace.ts'
import { wholeText } from './defSpan.ts'

/** Splits a body into its own lines and the closed blocks in it, each with its header. Only line ends are changed. */
export function splitBody(text: string): { lines: string; blocks: string[] } {
  const body = text.replaceAll('\r\n', '\n')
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

export const isAttribMod = (block: string): boolean => /^\s*AttribMod\s*\{/i.test(block)
