import type { AttribModBlock } from '#ui/records/attribMod.ts'
import type { DefFields, DefValue } from '#ui/records/defValue.ts'
import { readBody } from './defBody.ts'
import { isSpace, skipSpace, trimEnd } from './defSpace.ts'
import { wholeText } from './defSpan.ts'
import { LineKeys } from './lineKeys.ts'
import { leadingNumber, readValue, valueAfter } from './readValue.ts'

/** The number, boolean or text that a value stands for: `"12"` is 12 and `TRUE` is true, `1e3` and `kTrue` are texts. */
export function coerceDefValue(value: string): DefValue {
  const start = skipSpace(value, 0)
  return readValue(value, start, trimEnd(value, start, value.length))
}

/** The fields of a body without those of its nested blocks: exact keys, typed values, the last line of a key wins. */
export const readTopLevelFields = (body: string): DefFields => readBody(wholeText(body), new LineKeys([])).fields

/** Every `AttribMod` block of a text, at any depth. */
export const parseAttribModBlocks = (text: string): AttribModBlock[] =>
  readBody(wholeText(text), new LineKeys([])).attribMods

/** The value of the first line of a key, in any letter case and at any depth. */
export function readDefField(text: string, key: string): string | undefined {
  const wanted = key.toLowerCase()
  for (let start = 0; start < text.length;) {
    const at = skipSpace(text, start)
    const end = at + key.length
    if (text.slice(at, end).toLowerCase() === wanted && isSpace(text.charCodeAt(end)))
      return valueAfter(text, end, text.length)
    const line = text.indexOf('\n', at)
    if (line < 0) return undefined
    start = line + 1
  }
  return undefined
}

/** The number that the first line of a key begins with; undefined without such a line. */
export function readDefNumber(text: string, key: string): number | undefined {
  const value = readDefField(text, key)
  return value === undefined ? undefined : leadingNumber(value)
}
