export type JsonObject = Readonly<Record<string, unknown>>

/** A token's kind is its first character; `0` stands for numbers and words. */
const SIGNS = '{}[],:"'
const A_VALUE = '{["0'

const BLANKS = /[ \t\n\r]*/y
const NUMBER_OR_WORD = /true|false|null|-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?/y
const ESCAPE = /\\(?:["\\/bfnrt]|u[\dA-Fa-f]{4})/y

/** The end of the pattern's match at this position; the position itself if it doesn't match there. */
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

/** The kinds of tokens that may follow a token, depending on whether it is inside an object or a list. */
function kindsAfter(kind: string, isKey: boolean, inObject: boolean): string {
  if (kind === '{') return '"}'
  if (kind === '[') return `${A_VALUE}]`
  if (kind === ',') return inObject ? '"' : A_VALUE
  if (kind === ':') return A_VALUE
  if (isKey) return ':'
  return inObject ? ',}' : ',]'
}

/**
 * Reads from an opening brace for as long as the text is JSON, and notes in `ends` where each bracket is closed;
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
 * Returns the last JSON object in a text that mixes log lines with JSON; null if there is none. Objects inside others
 * don't count. No part of the text is read more than twice, however many braces stay open.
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
