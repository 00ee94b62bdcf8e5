import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'
import { counted } from '#ui/kit/counted.ts'

/** The line of a string table. */
const isMessage = (block: string) => /^"?[^\s"]+"?[\s,]+"[^\r\n]*\s*$/.test(block)

/** A file that is replaced as a whole is given by its name. */
const pathOf = (block: string) =>
  /^\s*\w+\s+"?([^\s"{]+)/.exec(block)?.[1] ?? /^[^\S\r\n]*Name\s+"?([^"\r\n]+)/im.exec(block)?.[1]

const nameOf = (block: string) => lastPathSegment(pathOf(block) ?? '') || block

/** More would hide the question. */
const MOST_NAMED = 5

/** What stands in a folder, in words: "Archery, 4 powers". The powers of a set that is named are part of it. */
export function describeBlocks(blocks: readonly string[]): string {
  const texts = blocks.filter(isMessage)
  const sets = blocks.filter(block => /^powerset\s/i.test(block))
  const inPath = (block: string) => `${pathOf(block)?.toLowerCase()}.`
  const setPaths = sets.map(inPath)
  const others = blocks.filter(
    block => !texts.includes(block) && !setPaths.some(path => inPath(block).startsWith(path)),
  )
  const countPowers = (set: string) => set.match(/^[^\S\r\n]*Powers\s/gim)?.length ?? 0
  const names = [
    ...new Set([...sets.map(set => `${nameOf(set)}, ${counted(countPowers(set), 'power')}`), ...others.map(nameOf)]),
  ]
  const more = names.length - MOST_NAMED
  return [
    ...names.slice(0, MOST_NAMED),
    ...(more > 0 ? [`${more} more`] : []),
    ...(texts.length > 0 ? [counted(texts.length, 'text')] : []),
  ].join('; ')
}
