import { counted } from '#ui/kit/counted.ts'

/** The line of a string table. */
const isMessage = (block: string) => /^"?[^\s"]+"?[\s,]+"[^\r\n]*\s*$/.test(block)

/** The path of a block. A file that is replaced as a whole is given by its name, and so is one that is included. */
const nameOf = (block: string) =>
  /^\s*include\s+(?:\S*\/)?(\S+)/i.exec(block)?.[1] ??
  /^\s*\w+[^\S\r\n]+"?([^\s"{]+)/.exec(block)?.[1] ??
  /^[^\S\r\n]*Name\s+"?([^"\r\n]+)/im.exec(block)?.[1] ??
  block

/** More would hide the question. */
const MOST_NAMED = 5

function shorten(names: readonly string[]): string[] {
  const more = names.length - MOST_NAMED
  return [...names.slice(0, MOST_NAMED), ...(more > 0 ? [`${more} more`] : [])]
}

/** Names in a question: "Archery; Cog; 3 more". */
export const someOf = (names: readonly string[]): string => shorten(names).join('; ')

/** Blocks and texts in words: "Blaster_Ranged.Archery, 4 powers". The powers of a set that is named are part of it. */
export function listInWords(blocks: readonly string[]): string[] {
  const texts = blocks.filter(isMessage)
  const sets = blocks.filter(block => /^powerset\s/i.test(block))
  const inPath = (block: string) => `${nameOf(block).toLowerCase()}.`
  const setPaths = sets.map(inPath)
  const others = blocks.filter(
    block => !texts.includes(block) && !setPaths.some(path => inPath(block).startsWith(path)),
  )
  const countPowers = (set: string) => set.match(/^[^\S\r\n]*Powers\s/gim)?.length ?? 0
  const names = [
    ...new Set([...sets.map(set => `${nameOf(set)}, ${counted(countPowers(set), 'power')}`), ...others.map(nameOf)]),
  ]
  // A category goes without saying where its sets are named.
  const told = names.filter(name => !names.some(other => other.startsWith(`${name}.`)))
  return [...shorten(told), ...(texts.length > 0 ? [counted(texts.length, 'text')] : [])]
}

export const describeBlocks = (blocks: readonly string[]): string => listInWords(blocks).join('; ')
