import { isSameName } from '#ui/records/sameName.ts'
import { stripLineComments } from './defComments.ts'
import { readDefField } from './defFields.ts'
import { dottedHeader, type HeaderRule, namedHeader, namelessHeader } from './defHeaders.ts'
import { type DefSpan, textOfSpan, wholeText } from './defSpan.ts'

export interface DefBlock {
  /** The name that the caller asked for. If it asked for none, the name in the file, without quotes. */
  name: string
  body: string
}

export interface BlockSpan {
  name: string
  body: DefSpan
}

/** The deepest level of nested blocks that is read. Damaged text may nest far deeper, which would take very long. */
const DEEPEST = 8

/** The blocks whose headers fit a rule, in text order, a nested one after its parent. */
export function findBlocks(span: DefSpan, header: HeaderRule, most = Infinity): BlockSpan[] {
  const { text, start, end, pairs } = span
  const found: BlockSpan[] = []
  const around: number[] = []
  for (let index = span.firstPair; found.length < most; index++) {
    const pair = pairs[index]
    if (!pair || pair.open >= end) break
    while (around.length > 0 && (around.at(-1) ?? 0) < pair.open) around.pop()
    if (around.length === DEEPEST || text[pair.open] !== '{') continue
    const before = stripLineComments(text.slice(Math.max(start, pair.before), pair.open))
    const name = header(before, 0, before.length)
    if (name === undefined) continue
    around.push(pair.close)
    found.push({
      name,
      body: { text, start: pair.open + 1, end: Math.max(pair.open + 1, pair.close), pairs, firstPair: index + 1 },
    })
  }
  return found
}

export const findBlock = (span: DefSpan, header: HeaderRule): BlockSpan | undefined => findBlocks(span, header, 1)[0]

/** Finds a block whose header is only the keyword, and whose `Name` line has its name. */
export function findNamelessBlock(span: DefSpan, keyword: string, wanted?: string | null): BlockSpan | undefined {
  return findBlocks(span, namelessHeader(keyword))
    .map(({ body }) => ({ name: readDefField(textOfSpan(body), 'Name') ?? '', body }))
    .find(({ name }) => !wanted || isSameName(name, wanted))
}

const cutOut = ({ name, body }: BlockSpan): DefBlock => ({ name, body: textOfSpan(body) })

function firstOf(text: string, header: HeaderRule): DefBlock | undefined {
  const block = findBlock(wholeText(text), header)
  return block && cutOut(block)
}

/** The first `<keyword> <name> { ... }` of a text without comments, keyword and name in any letter case. */
export const extractDefBlock = (text: string, keyword: string, name?: string | null): DefBlock | undefined =>
  firstOf(text, namedHeader(keyword, name))

/** The first `<keyword>.<name> { ... }`. */
export const extractDottedDefBlock = (text: string, keyword: string, name?: string | null): DefBlock | undefined =>
  firstOf(text, dottedHeader(keyword, name))

export const listDefBlocks = (text: string, keyword: string): DefBlock[] =>
  findBlocks(wholeText(text), namedHeader(keyword)).map(cutOut)

/** Like `extractDefBlock`, for a text with comments. */
export const locateDefBlock = (text: string, keyword: string, name?: string | null): DefBlock | undefined =>
  extractDefBlock(stripLineComments(text), keyword, name)

/** The names of all blocks of a kind, in a text with comments. */
export const listDefBlockNames = (text: string, keyword: string): string[] =>
  findBlocks(wholeText(stripLineComments(text)), namedHeader(keyword)).map(block => block.name)
