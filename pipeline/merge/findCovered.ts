import { closeLine } from '#ui/defs/merge/fileLines.ts'
import { listHead, reviseEntries, withHeadOf } from '#ui/defs/merge/mergeEntries.ts'
import type { Revise } from '#ui/defs/merge/replaces.ts'
import { findSharedFile } from '#ui/defs/merge/sharedFiles.ts'
import { isSameText, listNames, reviseFile, squeeze } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Names, isOurs } from './serverNames.ts'

/**
 * The server's own texts that an override covers, if they are not known yet. Where the server has the override itself,
 * from an earlier deploy, what was known holds. Ours are no part of the server's lists.
 */
export function findCovered(filename: string, theirs: string, override: string, names: Names): string {
  const overridden = listNames(filename, [override])
  const entries = findSharedFile(filename)?.entries
  const covered: string[] = []

  const isWritten = (name: string, there: string) => names.written.get(name)?.includes(squeeze(there)) ?? false
  const findOwn: Revise = (name, there) => {
    if (isOurs(names, name)) return ''
    return isWritten(name, there) ? (names.stood.get(name) ?? '') : there
  }
  function findOwnList(name: string, there: string, key: string): string {
    const known = names.stood.get(name)
    const isKnown = known !== undefined && isWritten(name, listHead(there, key))
    return reviseEntries(isKnown ? withHeadOf(known, there, key) : there, key, findOwn)
  }
  reviseFile(filename, theirs, (name, there) => {
    if (!overridden.has(name) || isOurs(names, name)) return there
    const own = entries ? findOwnList(name, there, entries) : findOwn(name, there)
    if (own && !isSameText(own, names.stood.get(name) ?? '')) covered.push(closeLine(own))
    return there
  })
  return covered.join('')
}
