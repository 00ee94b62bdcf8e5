import { isSameName } from '#ui/records/sameName.ts'
import { lastPathSegment } from './categoryKey.ts'
import { type BlockSpan, findBlocks } from './defBlocks.ts'
import { stripLineComments } from './defComments.ts'
import { readDefField } from './defFields.ts'
import { type HeaderRule, namedHeader, namelessHeader } from './defHeaders.ts'
import { type DefSpan, textOfSpan, wholeText } from './defSpan.ts'
import { splitBody } from './splitBody.ts'

interface SourceBlock {
  name: string
  /** The whole block exactly as in the file, from its header to its closing brace. */
  source: string
}

/** Cuts out a block, from the line of its keyword to the closing brace. */
function cutOut({ body }: BlockSpan, keyword: string): string {
  const { text, start, end, pairs, firstPair } = body
  const brace = pairs[firstPair - 1]?.before ?? 0
  const before = /[{}]/.test(text.charAt(brace)) ? brace + 1 : brace
  const header = new RegExp(String.raw`^[^\S\r\n]*${keyword}\b`, 'gim')
  const at = Array.from(text.slice(before, start).matchAll(header), ({ index }) => index).at(-1) ?? 0
  return text.slice(before + at, text[end] === '}' ? end + 1 : text.length)
}

/** The name in a block's own lines. Blocks inside it have names too. */
const nameInside = (body: DefSpan) => readDefField(splitBody(stripLineComments(textOfSpan(body))).lines, 'Name') ?? ''

/** The blocks of a keyword, in the order of the file. */
export function listSourceBlocks(text: string, keyword: string): SourceBlock[] {
  const named = namedHeader(keyword)
  const nameless = namelessHeader(keyword)
  const either: HeaderRule = (...head) => named(...head) ?? nameless(...head)
  return findBlocks(wholeText(text), either).map(block => ({
    name: block.name || nameInside(block.body),
    source: cutOut(block, keyword),
  }))
}

/** The block of that name, exactly as its file has it. */
export const findSourceBlock = (text: string, keyword: string, name: string): string | undefined =>
  listSourceBlocks(text, keyword).find(block => isSameName(block.name, name))?.source

/**
 * The part of a file that defines one entry. Records don't keep whole files: some have a thousand entries, and three
 * such records would fill the program's store. `ownNameOf` shortens the names of blocks as their records do.
 */
export function sourceOfEntry(
  text: string,
  keywords: readonly string[],
  name: string,
  ownNameOf: (name: string) => string = lastPathSegment,
): string {
  const blocks = keywords.flatMap(keyword => listSourceBlocks(text, keyword))
  if (blocks.length < 2) return text
  const own =
    blocks.find(block => isSameName(block.name, name)) ??
    blocks.find(block => isSameName(ownNameOf(block.name), ownNameOf(name)))
  return own?.source ?? text
}
