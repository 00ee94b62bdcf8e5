import { isSameName } from '#ui/records/sameName.ts'
import { isSpace, trimEnd } from './defSpace.ts'

/** Reads the header before an opening brace. Returns the block's name, or undefined for a block of another kind. */
export type HeaderRule = (text: string, start: number, brace: number) => string | undefined

function startsLine(text: string, start: number, at: number): boolean {
  const before = trimEnd(text, start, at)
  return before === start || text.slice(before, at).includes('\n')
}

/** Whether a word, in any letter case, begins its line and ends at `end`. */
function wordBefore(text: string, start: number, end: number, word: string): boolean {
  const from = end - word.length
  return from >= start && isSameName(text.slice(from, end), word) && startsLine(text, start, from)
}

/** Letters, digits, underscore, hyphen, apostrophe, dot and slash. */
const isNameChar = (code: number) =>
  (code >= 97 && code <= 122) || (code >= 65 && code <= 90) || (code >= 45 && code <= 57) || code === 95 || code === 39

function startOfName(text: string, start: number, end: number): number {
  if (text[end - 1] === '"') {
    const quote = text.lastIndexOf('"', end - 2)
    return quote < start || quote > end - 3 || /[\r\n]/.test(text.slice(quote, end)) ? end : quote
  }
  let from = end
  while (from > start && isNameChar(text.charCodeAt(from - 1))) from--
  return from
}

function startOfWanted(text: string, start: number, end: number, name: string): number {
  const written = text[end - 1] === '"' && !name.endsWith('"') ? `"${name}"` : name
  const from = end - written.length
  return from >= start && isSameName(text.slice(from, end), written) ? from : end
}

/** Recognises a header such as `Power Blaster_Ranged.Fire_Blast.Flares {`, also with quotes or line breaks. */
export function namedHeader(keyword: string, wanted?: string | null): HeaderRule {
  return (text, start, brace) => {
    const end = trimEnd(text, start, brace)
    const from = wanted ? startOfWanted(text, start, end, wanted) : startOfName(text, start, end)
    const keyEnd = trimEnd(text, start, from)
    if (from === end || keyEnd === from || !wordBefore(text, start, keyEnd, keyword)) return undefined
    return wanted || text.slice(from, end).replace(/^"|"$/g, '')
  }
}

/** Recognises a header such as `Inherent.Inherent.Gauntlet {`, where the keyword is the first part of the name. */
export function dottedHeader(keyword: string, wanted?: string | null): HeaderRule {
  return (text, start, brace) => {
    const end = trimEnd(text, start, brace)
    if (wanted) {
      const found = wordBefore(text, start, end, `${keyword}.${wanted}`) || wordBefore(text, start, end, wanted)
      return found ? wanted : undefined
    }
    let from = end
    while (from > start && !isSpace(text.charCodeAt(from - 1)) && text[from - 1] !== '{') from--
    const name = text.slice(from, end)
    return name.length > keyword.length + 1 &&
      isSameName(name.slice(0, keyword.length + 1), `${keyword}.`) &&
      startsLine(text, start, from)
      ? name
      : undefined
  }
}

/** Recognises a header that is only the keyword, as in class files. */
export const namelessHeader =
  (keyword: string): HeaderRule =>
  (text, start, brace) =>
    wordBefore(text, start, trimEnd(text, start, brace), keyword) ? '' : undefined
