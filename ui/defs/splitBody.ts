import { trimEnd } from './defSpace.ts'
import { type DefSpan, textOfSpan, wholeText } from './defSpan.ts'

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

export const isAttribMod = (block: string): boolean => /^\s*AttribMod\b/i.test(block)

/** The blocks of a power that are no modifiers, as they stand. Hardly any power has one, so a count comes first. */
export function readUnknownBlocks(body: DefSpan, modifiers: number): string[] {
  const { pairs, end } = body
  let blocks = 0
  let from = body.start
  for (let index = body.firstPair; ; index++) {
    const pair = pairs[index]
    if (!pair || pair.open >= end) break
    if (pair.open < from) continue
    blocks++
    from = pair.close + 1
  }
  return blocks === modifiers ? [] : splitBody(textOfSpan(body)).blocks.filter(block => !isAttribMod(block))
}
