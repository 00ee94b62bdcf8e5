import { type AttribModBlock, newAttribMod } from '#ui/records/attribMod.ts'
import type { DefFields } from '#ui/records/defValue.ts'
import { namelessHeader } from './defHeaders.ts'
import { isSpace, trimEnd } from './defSpace.ts'
import type { DefSpan } from './defSpan.ts'
import { LineKeys } from './lineKeys.ts'
import { readValue } from './readValue.ts'

/** A body read in one pass. */
export interface DefBody {
  /** The lines of the body itself: exact keys, the last line of a key wins. */
  fields: DefFields
  /** Every `AttribMod` block at any depth, in text order. */
  attribMods: AttribModBlock[]
  /** For each wanted key, the position after it on its first line, also in nested blocks; -1 if it has no line. */
  firstLines: readonly number[]
}

/** A block that is open while its lines are read. */
interface OpenBlock {
  close: number
  /** False for blocks whose fields aren't returned. */
  isRead: boolean
  modifier: AttribModBlock | undefined
  /** Where its fields begin on the stack. */
  from: number
}

const UNREAD: OpenBlock = { close: Infinity, isRead: false, modifier: undefined, from: 0 }

const isModifier = namelessHeader('AttribMod')

const opensModifier = (text: string, start: number, brace: number) =>
  text[brace] === '{' && isModifier(text, start, brace) !== undefined

function readLine(text: string, start: number, end: number, keys: LineKeys, block: OpenBlock, firstLines?: number[]) {
  while (start < end && isSpace(text.charCodeAt(start))) start++
  let keyEnd = start
  let hash = 0
  for (let code = 0; keyEnd < end && !isSpace((code = text.charCodeAt(keyEnd))); keyEnd++) hash = (hash * 31 + code) | 0
  if (keyEnd === start) return

  const key = keys.find(text, start, keyEnd, hash)
  if (firstLines && key.wanted >= 0 && firstLines[key.wanted] === -1) firstLines[key.wanted] = keyEnd
  if (!block.isRead || !key.isField) return

  while (keyEnd < end && isSpace(text.charCodeAt(keyEnd))) keyEnd++
  if (keyEnd === end) return
  const value = readValue(text, keyEnd, trimEnd(text, keyEnd, end))
  // A modifier has one `Suppress` line for each thing that it suppresses.
  if (key.text === 'Suppress' && block.modifier) keys.stack.join(key.text, value, block.from)
  else keys.stack.push(key.text, value)
}

function closeBlock(block: OpenBlock, keys: LineKeys) {
  if (block.modifier) block.modifier.fields = keys.stack.take(block.from)
}

/**
 * Reads a body line by line. `keys` recognises the key of each line, and its stack holds the fields of the blocks that
 * are still open.
 */
export function readBody(span: DefSpan, keys: LineKeys): DefBody {
  const { text, pairs } = span
  const attribMods: AttribModBlock[] = []
  const firstLines = keys.noPlaces()
  const body: OpenBlock = { close: Infinity, isRead: true, modifier: undefined, from: keys.stack.size }
  const open = [body]
  let top = body
  let next = span.firstPair
  let nextOpen = pairs[next]?.open ?? Infinity

  for (let start = span.start; start < span.end;) {
    const lineEnd = text.indexOf('\n', start)
    const end = lineEnd < 0 || lineEnd > span.end ? span.end : lineEnd
    if (nextOpen >= end && top.close >= end) {
      readLine(text, start, end, keys, top, firstLines)
      start = end + 1
      continue
    }

    // A line with braces isn't a field of the block around it. But what follows a modifier's opening brace on the same
    // line, or precedes its closing brace, is a field of the modifier.
    readLine(text, start, end, keys, UNREAD, firstLines)
    let piece = start
    while (nextOpen < end || top.close < end) {
      if (top.close < nextOpen) {
        if (piece >= 0) readLine(text, piece, top.close, keys, top)
        closeBlock(top, keys)
        open.pop()
        piece = -1
      } else {
        const modifier = opensModifier(text, span.start, nextOpen) ? newAttribMod({}) : undefined
        if (modifier) attribMods.push(modifier)
        const close = pairs[next]?.close ?? Infinity
        open.push({ close, isRead: modifier !== undefined, modifier, from: keys.stack.size })
        piece = nextOpen + 1
        nextOpen = pairs[++next]?.open ?? Infinity
      }
      top = open.at(-1) ?? body
    }
    if (piece >= 0) readLine(text, piece, end, keys, top)
    start = end + 1
  }
  for (const block of open.toReversed()) closeBlock(block, keys)
  return { fields: keys.stack.take(body.from), attribMods, firstLines }
}
