import { stripLineComments } from '#ui/defs/text/defComments.ts'

/**
 * A block that the checks have found in a generated file. They deliberately don't use the readers for imported files: a
 * check must not share the mistakes of the code that it checks.
 */

export interface FoundDefBlock {
  /** The keyword or prefix that found it. */
  blockName: string
  /** Its title, without quotes; empty when it has none. */
  name: string
  body: string
}

/** The text from just behind an opening brace to the brace that closes it. Braces in quotes and comments count too. */
function bodyFrom(text: string, start: number): string {
  const rest = text.slice(start)
  let depth = 1
  for (const { 0: brace, index } of rest.matchAll(/[{}]/g)) {
    depth += brace === '{' ? 1 : -1
    if (depth === 0) return rest.slice(0, index)
  }
  return rest
}

/**
 * Finds the block of the first keyword that has one, even when the block of a later keyword comes before it in the
 * text. There may be comments between its title and its brace.
 */
export function findDefBlock(text: string, keywords: readonly string[]): FoundDefBlock | null {
  for (const keyword of keywords) {
    const opener = new RegExp(
      String.raw`^[^\S\r\n]*${keyword}(?:\s+(?:"([^"\r\n]*)"|([^\s{]+)))?(?:\s|//.*$)*\{`,
      'im',
    ).exec(text)
    if (opener)
      return {
        blockName: keyword,
        name: opener[1] ?? opener[2] ?? '',
        body: bodyFrom(text, opener.index + opener[0].length),
      }
  }
  return null
}

/** The first block whose header is a dotted name alone; none when that name does not begin with the prefix. */
export function findDefBlockByPath(text: string, prefix = ''): FoundDefBlock | null {
  const opener = /^[^\S\r\n]*(\w+(?:\.\w+)+)\s*\{/m.exec(text)
  const name = opener?.[1]
  if (!name || (prefix && !name.startsWith(`${prefix}.`))) return null
  return { blockName: prefix || 'PathBlock', name, body: bodyFrom(text, opener.index + opener[0].length) }
}

function fieldNameOf(line: string): string | undefined {
  if (line === '{' || line === '}' || line.startsWith('//')) return undefined
  return line.includes('{') ? line.replace('{', ' ').trim().split(/\s/, 1)[0] : /^\w+/.exec(line)?.[0]
}

/** The first word of every line, those of nested blocks included. */
export const collectBlockFieldNames = (body: string): Set<string> =>
  new Set(body.split('\n').flatMap(line => fieldNameOf(line.trim()) || []))

/** The value of the first line with this key, without its quotes and comment; empty when there is none. */
export function readFirstFieldValue(text: string, key: string): string {
  const line = new RegExp(String.raw`^[^\S\r\n]*${key}[^\S\r\n]+(\S.*)$`, 'im').exec(text)
  return stripLineComments(line?.[1] ?? '')
    .trim()
    .replace(/^"(.*)"$/, '$1')
}

/** The first capture of every match of a global pattern. */
export const collectCaptures = (text: string, pattern: RegExp): string[] =>
  Array.from(text.matchAll(pattern), match => match[1] ?? '')

/** Every key of a string table that has a text. A key that occurs twice is listed twice. */
export const listMessageStoreKeys = (text: string): string[] =>
  collectCaptures(text, /^[^\S\r\n]*([\w.-]+)[^\S\n]+\S/gm)

export const collectMessageStoreKeys = (text: string): Set<string> => new Set(listMessageStoreKeys(text))
