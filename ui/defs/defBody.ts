import { type AttribModBlock, newAttribMod } from '#ui/records/attribMod.ts'
import type { DefFields, DefValue } from '#ui/records/defValue.ts'
import { namelessHeader } from './defHeaders.ts'
import type { DefKeys } from './defKeys.ts'
import type { DefSpan } from './defSpan.ts'
import { isSpace, trimEnd } from './defSpace.ts'
import { readValue } from './readValue.ts'
import { fieldMap } from './fieldMap.ts'

/** A body read in one pass. */
export interface DefBody {
  /** The lines of the body itself: exact keys, the last line of a key wins. */
  fields: DefFields
  /** Every `AttribMod` block at any depth, in text order. */
  attribMods: AttribModBlock[]
  /** For each wanted key the place behind it on its first line, nested blocks included; -1 without one. */
  firstLines: Int32Array
}

/** A block that is open while its lines are read. */
interface OpenBlock {
  close: number
  /** False for blocks whose lines nobody asks for. */
  isRead: boolean
  modifier: AttribModBlock | undefined
  keys: string[]
  values: DefValue[]
}

const UNREAD: OpenBlock = { close: Infinity, isRead: false, modifier: undefined, keys: [], values: [] }

const isModifier = namelessHeader('AttribMod')

const opensModifier = (text: string, start: number, brace: number) =>
  text[brace] === '{' && isModifier(text, start, brace) !== undefined

/** What a modifier suppresses takes a line for each; they become one value. */
function addSuppress(block: OpenBlock, value: DefValue) {
  const index = block.keys.indexOf('Suppress')
  if (index < 0) addField(block, 'Suppress', value)
  else block.values[index] = `${block.values[index]} | ${value}`
}

function addField(block: OpenBlock, key: string, value: DefValue) {
  block.keys.push(key)
  block.values.push(value)
}

function readLine(text: string, start: number, end: number, keys: DefKeys, block: OpenBlock, firstLines?: Int32Array) {
  while (start < end && isSpace(text.charCodeAt(start))) start++
  let keyEnd = start
  let hash = 0
  for (let code = 0; keyEnd < end && !isSpace((code = text.charCodeAt(keyEnd))); keyEnd++) hash = (hash * 31 + code) | 0
  if (keyEnd === start) return

  const key = keys.find(text, start, keyEnd, hash)
  if (firstLines && key.wanted >= 0 && firstLines[key.wanted] === -1) firstLines[key.wanted] = keyEnd
  if (!block.isRead || !key.plain) return

  while (keyEnd < end && isSpace(text.charCodeAt(keyEnd))) keyEnd++
  if (keyEnd === end) return
  const value = readValue(text, keyEnd, trimEnd(text, keyEnd, end))
  if (block.modifier && key.text === 'Suppress') addSuppress(block, value)
  else addField(block, key.text, value)
}

function closeBlock({ modifier, keys, values }: OpenBlock) {
  if (modifier) modifier.fields = fieldMap(keys, values)
}

export function readBody(span: DefSpan, keys: DefKeys): DefBody {
  const { text, pairs } = span
  const attribMods: AttribModBlock[] = []
  const firstLines = new Int32Array(keys.count).fill(-1)
  const body: OpenBlock = { close: Infinity, isRead: true, modifier: undefined, keys: [], values: [] }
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

    // A line with braces is no field of the block around it. What stands between a modifier's own brace and the end of
    // the line, or between the start of the line and its closing brace, still is one of the modifier.
    readLine(text, start, end, keys, UNREAD, firstLines)
    let piece = start
    while (nextOpen < end || top.close < end) {
      if (top.close < nextOpen) {
        if (piece >= 0) readLine(text, piece, top.close, keys, top)
        closeBlock(top)
        open.pop()
        piece = -1
      } else {
        const close = pairs[next]?.close ?? Infinity
        const modifier = opensModifier(text, span.start, nextOpen) ? newAttribMod({}) : undefined
        if (modifier) attribMods.push(modifier)
        open.push({ close, isRead: modifier !== undefined, modifier, keys: [], values: [] })
        piece = nextOpen + 1
        nextOpen = pairs[++next]?.open ?? Infinity
      }
      top = open.at(-1) ?? body
    }
    if (piece >= 0) readLine(text, piece, end, keys, top)
    start = end + 1
  }
  for (const block of open) closeBlock(block)
  return { fields: fieldMap(body.keys, body.values), attribMods, firstLines }
}
