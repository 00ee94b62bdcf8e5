import type { DefValue } from '#ui/records/defValue.ts'
import { skipSpace, trimEnd } from './defSpace.ts'

const LINE_FEED = 10
const CARRIAGE_RETURN = 13
const QUOTE = 34
const MINUS = 45
const POINT = 46
const ZERO = 48

const isQuoted = (text: string, start: number, end: number) =>
  end - start > 1 && text.charCodeAt(start) === QUOTE && text.charCodeAt(end - 1) === QUOTE

const isDigit = (code: number) => code >= ZERO && code <= 57

/** Powers of ten that a double holds exactly, so that one division gives the correctly rounded fraction. */
const TENS = Array.from({ length: 16 }, (_, power) => 10 ** power)

/** The number between two positions of a text; undefined unless it is written like `-12.5` or `12`. */
function plainNumber(text: string, start: number, end: number): number | undefined {
  const negative = text.charCodeAt(start) === MINUS
  let at = negative ? start + 1 : start
  const first = at
  let digits = 0
  while (at < end && isDigit(text.charCodeAt(at))) digits = digits * 10 + text.charCodeAt(at++) - ZERO
  if (at === first) return undefined
  let fraction = 0
  if (at < end) {
    if (text.charCodeAt(at++) !== POINT || at === end) return undefined
    fraction = end - at
    while (at < end && isDigit(text.charCodeAt(at))) digits = digits * 10 + text.charCodeAt(at++) - ZERO
    if (at < end) return undefined
  }
  if (end - first > 15) return Number(text.slice(start, end))
  const value = digits / (TENS[fraction] ?? 1)
  return negative && value !== 0 ? -value : value
}

/** Reads a number, boolean or text between two positions of a text that have no white space next to them. */
export function readValue(text: string, start: number, end: number): DefValue {
  if (isQuoted(text, start, end)) {
    start++
    end--
  }
  const first = text.charCodeAt(start)
  if (isDigit(first) || first === MINUS) {
    const number = plainNumber(text, start, end)
    if (number !== undefined) return number
  }
  const value = text.slice(start, end)
  const letter = first | 32
  if ((letter === 116 && value.length === 4) || (letter === 102 && value.length === 5)) {
    const word = value.toLowerCase()
    if (word === 'true' || word === 'false') return word === 'true'
  }
  return value
}

/** The value after a key that ends at `at`. It may begin on a later line if the key is alone on its own. */
export function valueAfter(text: string, at: number, limit: number): string | undefined {
  let start = skipSpace(text, at, limit)
  if (start === limit) return undefined
  let end = start
  for (let code = 0; end < limit && (code = text.charCodeAt(end)) !== LINE_FEED && code !== CARRIAGE_RETURN;) end++
  end = trimEnd(text, start, end)
  if (isQuoted(text, start, end)) {
    end = trimEnd(text, start + 1, end - 1)
    start = skipSpace(text, start + 1, end)
  }
  return text.slice(start, end)
}

/** The number that a text begins with; `NaN` if there is none. */
export function leadingNumber(value: string): number {
  const number = Number.parseFloat(value)
  return Number.isFinite(number) ? number : Number.NaN
}
