import { counted } from '#ui/kit/counted.ts'
import { collator } from '#ui/records/collation.ts'

/** Whether a block is a line of a string table. */
const isMessage = (block: string) => /^"?[^\s"]+"?[\s,]+"[^\r\n]*\s*$/.test(block)

/** A single text in full, because nobody can decide about "1 text". Several are counted. */
function nameTexts(texts: readonly string[]): string[] {
  const [first, ...others] = texts
  if (first === undefined) return []
  const said = /"(?:\\.|[^"\\])*"(?=[^"]*$)/.exec(first)?.[0]
  return [said && others.length === 0 ? `the text ${said}` : counted(texts.length, 'text')]
}

/** The path of a block, or the name of an included file. A file that is replaced as a whole comes as its name. */
const nameOf = (block: string) =>
  /^\s*include\s+(?:\S*\/)?(\S+)/i.exec(block)?.[1] ??
  /^\s*\w+[^\S\r\n]+(?!\/\/)"?([^\s"{]+)/.exec(block)?.[1] ??
  /^[^\S\r\n]*(?:Salvage)?Name\s+"?([^"\r\n]+)/im.exec(block)?.[1] ??
  block

/** The most names that are listed: more would hide the question. */
const MOST_NAMED = 5

function shorten(names: readonly string[]): string[] {
  const more = names.length - MOST_NAMED
  return [...names.slice(0, MOST_NAMED), ...(more > 0 ? [`${more} more`] : [])]
}

/** Names in a question: "Archery; Cog; 3 more". */
export const someOf = (names: readonly string[]): string => shorten(names).join('; ')

const LISTED_POWER = /^[^\S\r\n]*Powers\s+"?([^\s"]+)/gim
const countPowers = (set: string) => set.match(LISTED_POWER)?.length ?? 0
const isSet = (block: string) => /^powerset\s/i.test(block) && countPowers(block) > 0
const isPower = (block: string) => /^power\s/i.test(block)
const inPath = (block: string) => `${nameOf(block).toLowerCase()}.`

/** Blocks in words: "Blaster_Ranged.Archery, 4 powers". Powers are not listed when their set is. */
function nameBlocks(blocks: readonly string[]): { names: string[]; texts: string[] } {
  const texts = blocks.filter(isMessage)
  const sets = blocks.filter(isSet)
  const setPaths = sets.map(inPath)
  const others = blocks.filter(
    block => !texts.includes(block) && !setPaths.some(path => inPath(block).startsWith(path)),
  )
  const names = [
    ...new Set([...sets.map(set => `${nameOf(set)}, ${counted(countPowers(set), 'power')}`), ...others.map(nameOf)]),
  ]
  // A category is left out when one of its sets is listed, and a set when one of its levels is.
  const listed = [...sets, ...others].filter(block => !isPower(block)).map(nameOf)
  const told = names.filter(name => !listed.some(other => other.startsWith(`${name}.`)))
  return { names: told, texts: nameTexts(texts) }
}

/** Everything that blocks and texts are, for a list that scrolls. */
export function listInWords(blocks: readonly string[]): string[] {
  const { names, texts } = nameBlocks(blocks)
  return [...names.toSorted(collator.compare), ...texts]
}

/** Leaves out the blocks that are in another list already. Sets come without such powers. */
export function withoutTold(blocks: readonly string[], told: readonly string[]): string[] {
  const names = new Set(told.map(block => nameOf(block).toLowerCase()))
  const sets = told.filter(isSet).map(inPath)
  const isTold = (name: string) => names.has(name.toLowerCase()) || sets.some(set => name.toLowerCase().startsWith(set))
  return blocks
    .filter(block => !isTold(nameOf(block)))
    .map(block => block.replace(LISTED_POWER, (line, name) => (isTold(name) ? '' : line)))
}

/** The first few of them, for a sentence. */
export function describeBlocks(blocks: readonly string[]): string {
  const { names, texts } = nameBlocks(blocks)
  return [...shorten(names), ...texts].join('; ')
}
