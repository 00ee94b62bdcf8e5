export type JsonObject = Readonly<Record<string, unknown>>

/** A token's kind is its first character; `0` stands for numbers and words. */
const SIGNS = '{}[],:"'
const A_VALUE = '{["0'

const BLANKS = /[ \t\n\r]*/y
const NUMBER_OR_WORD = /true|false|null|-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?/y
const ESCAPE = /\\(?:["\\/bfnrt]|u[\dA-Fa-f]{4})/y

/** Where the pattern's match at this place ends; the place itself when it does not match there. */
function endOfMatch(pattern: RegExp, text: string, at: number): number {
  pattern.lastIndex = at
  return pattern.test(text) ? pattern.lastIndex : at
}

function endOfString(text: string, quote: number): number {
  let at = quote + 1
  while (at < text.length && text[at] !== '"') {
    const next = text[at] === '\\' ? endOfMatch(ESCAPE, text, at) : at + 1
    if (next === at || text.charCodeAt(at) < 32) return quote
    at = next
  }
  return at < text.length ? at + 1 : quote
}

function endOfToken(text: string, at: number, kind: string): number {
  if (kind === '"') return endOfString(text, at)
  return kind === '0' ? endOfMatch(NUMBER_OR_WORD, text, at) : at + 1
}

/** The kinds that may come next, after a token that stands inside an object, a list or (at the end) nothing. */
function kindsAfter(kind: string, isKey: boolean, inObject: boolean): string {
  if (kind === '{') return '"}'
  if (kind === '[') return `${A_VALUE}]`
  if (kind === ',') return inObject ? '"' : A_VALUE
  if (kind === ':') return A_VALUE
  if (isKey) return ':'
  return inObject ? ',}' : ',]'
}

/**
 * Reads on from an opening brace for as long as the text is JSON, and notes where each bracket on the way is closed:
 * undefined for those that never are.
 */
function followObject(text: string, start: number, ends: Map<number, number | undefined>): void {
  const open: number[] = []
  let expected = '{'
  let at = start
  do {
    at = endOfMatch(BLANKS, text, at)
    const sign = text.charAt(at)
    const kind = sign && SIGNS.includes(sign) ? sign : '0'
    const end = expected.includes(kind) ? endOfToken(text, at, kind) : at
    if (end === at) return

    if (kind === '{' || kind === '[') {
      open.push(at)
      ends.set(at, undefined)
    }
    if (kind === '}' || kind === ']') ends.set(open.pop() ?? start, end)
    const isKey = kind === '"' && !expected.includes('0')
    expected = kindsAfter(kind, isKey, text[open.at(-1) ?? start] === '{')
    at = end
  } while (open.length > 0)
}

/**
 * The last JSON object in text that mixes log lines with JSON; null when there is none. An object inside another is
 * not looked at by itself. No part of the text is read more than twice, however many braces stay open.
 */
export function parseLastJsonObject(output = ''): JsonObject | null {
  const ends = new Map<number, number | undefined>()
  let last = ''
  let at = output.indexOf('{')
  while (at >= 0) {
    if (!ends.has(at)) followObject(output, at, ends)
    const end = ends.get(at)
    if (end !== undefined) last = output.slice(at, end)
    at = output.indexOf('{', end ?? at + 1)
  }
  return last ? JSON.parse(last) : null
}
