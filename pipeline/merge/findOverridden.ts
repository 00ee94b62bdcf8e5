import { closeLine } from '#ui/defs/merge/fileLines.ts'
import { isTuned } from '#ui/defs/merge/isTuned.ts'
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

  /** Whether a text came from a deploy, perhaps changed by somebody since. */
  function isDeployed(name: string, there: string, known: string): boolean {
    const written = names.written.get(name) ?? []
    return written.includes(squeeze(there)) || (known !== '' && isTuned(there, written, known))
  }
  const findOwn: Revise = (name, there) => {
    if (isAddedByDeploy(names, name)) return ''
    const known = names.originals.get(name) ?? ''
    return isDeployed(name, there, known) ? known : there
  }
  function findOwnList(name: string, there: string, key: string): string {
    const known = names.originals.get(name)
    const isKnown = known !== undefined && isDeployed(name, listHead(there, key), listHead(known, key))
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
