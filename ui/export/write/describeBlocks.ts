import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'

const pathOf = (block: string) =>
  /^\w+\s+"?([^\s"{]+)/.exec(block)?.[1] ?? /^[^\S\r\n]*Name\s+"?([^"\r\n]+)/im.exec(block)?.[1] ?? ''

/** More would hide the question. */
const MOST_NAMED = 5

/** What stands in a folder, in words: "Archery, 4 powers". The powers of a set that is named are part of it. */
export function describeBlocks(blocks: readonly string[]): string {
  const sets = blocks.filter(block => /^powerset\s/i.test(block))
  const setPaths = sets.map(set => `${pathOf(set).toLowerCase()}.`)
  const others = blocks.filter(
    block => !sets.includes(block) && !setPaths.some(path => pathOf(block).toLowerCase().startsWith(path)),
  )
  const countPowers = (set: string) => set.match(/^[^\S\r\n]*Powers\s/gim)?.length ?? 0
  const names = [
    ...sets.map(set => `${lastPathSegment(pathOf(set))}, ${countPowers(set)} powers`),
    ...others.map(block => lastPathSegment(pathOf(block))),
  ]
  const more = names.length - MOST_NAMED
  return [...names.slice(0, MOST_NAMED), ...(more > 0 ? [`${more} more`] : [])].join('; ')
}
