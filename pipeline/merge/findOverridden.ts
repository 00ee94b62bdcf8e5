import { closeLine } from '#ui/defs/merge/fileLines.ts'
import { listHead, reviseEntries, withHeadOf } from '#ui/defs/merge/mergeEntries.ts'
import type { Revise } from '#ui/defs/merge/replaces.ts'
import { findSharedFile } from '#ui/defs/merge/sharedFiles.ts'
import { isSameText, listNames, reviseFile, squeeze } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Names, isAddedByDeploy } from './serverNames.ts'

/**
 * Finds the server's own texts that an override is about to replace, so that they can be restored later. Texts that are
 * already known, or that came from a deploy, are left out.
 */
export function findOverridden(filename: string, theirs: string, override: string, names: Names): string {
  const overridden = listNames(filename, [override])
  const entries = findSharedFile(filename)?.entries
  const found: string[] = []

  const isWritten = (name: string, there: string) => names.written.get(name)?.includes(squeeze(there)) ?? false
  const findOwn: Revise = (name, there) => {
    if (isAddedByDeploy(names, name)) return ''
    return isWritten(name, there) ? (names.originals.get(name) ?? '') : there
  }
  function findOwnList(name: string, there: string, key: string): string {
    const known = names.originals.get(name)
    const isKnown = known !== undefined && isWritten(name, listHead(there, key))
    return reviseEntries(isKnown ? withHeadOf(known, there, key) : there, key, findOwn)
  }
  reviseFile(filename, theirs, (name, there) => {
    if (!overridden.has(name) || isAddedByDeploy(names, name)) return there
    const own = entries ? findOwnList(name, there, entries) : findOwn(name, there)
    if (own && !isSameText(own, names.originals.get(name) ?? '')) found.push(closeLine(own))
    return there
  })
  return found.join('')
}
