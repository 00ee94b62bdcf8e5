import type { DefValue } from '#ui/records/defValue.ts'
import { skipSpace } from './defSpace.ts'

const QUOTE = 34
const MINUS = 45
const POINT = 46
const ZERO = 48

const isDigit = (code: number) => code >= ZERO && code <= 57

/** Powers of ten that a double holds exactly, so that one division gives the correctly rounded fraction. */
const TENS = Array.from({ length: 16 }, (_, power) => 10 ** power)

/** The number between two places of a text, or undefined unless it is `-12.5`, `12.5` or `12` and nothing else. */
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

/** The typed value between two places of a text, white space already left out. */
export function readValue(text: string, start: number, end: number): DefValue {
  if (end - start > 1 && text.charCodeAt(start) === QUOTE && text.charCodeAt(end - 1) === QUOTE) {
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

/** The value that begins at or after a place. A key alone on its line takes the next line that has text. */
export function valueAfter(text: string, at: number, end: number): string | undefined {
  const start = skipSpace(text, at, end)
  if (start === end) return undefined
  const line = text.indexOf('\n', start)
  const rest = text.slice(start, line < 0 || line > end ? end : line)
  const value = (rest.includes('\r') ? rest.slice(0, rest.indexOf('\r')) : rest).trim()
  return value.length > 1 && value.startsWith('"') && value.endsWith('"') ? value.slice(1, -1).trim() : value
}

/** The number that a text begins with; not-a-number when it begins with none. */
export function leadingNumber(value: string): number {
  const number = Number.parseFloat(value)
  return Number.isFinite(number) ? number : Number.NaN
}
