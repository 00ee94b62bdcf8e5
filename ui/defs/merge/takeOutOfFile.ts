import { GENERATED_HEADER } from '../text/defText.ts'
import { isBlank, restoreLineEnds, withEndOf, withLineEndsOf } from './fileLines.ts'
import { listNames, listParts, reviseFile } from './fileParts.ts'
import { isTuned } from './isTuned.ts'
import { hasEntries, listHead, reviseEntries, withHeadOf } from './mergeEntries.ts'
import type { Revise } from './replaces.ts'
import { isSameText, squeeze } from './sameText.ts'
import { findSharedFile, isMergedInto } from './sharedFiles.ts'

/** What is known about earlier exports into a file. */
export interface WrittenBefore {
  /** The texts that were written into it. */
  written: readonly string[]
  /** The texts that some record still exports into it. Their names stay. */
  kept: readonly string[]
  /** The texts that the file had under these names before. They come back when the written ones are removed. */
  originals?: readonly string[]
}

/**
 * Decides whether a text that is no longer exported is removed from the file. `isAsWritten` is false if somebody has
 * changed it since it was written.
 */
export type IsRemoved = (name: string, theirs: string, isAsWritten: boolean) => boolean

/** Whether two texts have the same parts, in any order. */
function hasSameParts(filename: string, one: string, other: string): boolean {
  const partsOf = (text: string) => Array.from(listParts(filename, [text]), part => part.flat().join('\n')).toSorted()
  return partsOf(one).join('\n') === partsOf(other).join('\n')
}

/** Whether a generated file has nothing left but comments and section headers. */
export const isEmptied = (text: string): boolean =>
  text.includes(GENERATED_HEADER.trim()) && isBlank(text.replace(/^[^\S\n]*(\/\/|\[).*/gm, ''))

/**
 * The counterpart of `mergeIntoFile`: removes from a file what was written into it and is no longer exported. Lists
 * lose single entries, and are removed once they are empty. Returns an empty text if the whole file is to be removed.
 */
export function takeOutOfFile(
  filename: string,
  theirs: string,
  { written, kept, originals = [] }: WrittenBefore,
  isRemoved: IsRemoved,
): string {
  const writtenParts = listParts(filename, written)
  const keptParts = listParts(filename, kept)
  const originalTexts = listNames(filename, originals)
  const kind = findSharedFile(filename)

  const wasWritten = (name: string, there: string) => writtenParts.get(name)?.includes(squeeze(there)) ?? false
  const wasListWritten = (list: string) =>
    [...listParts(filename, [list])].every(([name, texts]) => texts.every(text => wasWritten(name, text)))
  const hasNamesOf = (other: string, text: string) => {
    const names = listNames(filename, [text])
    return [...listNames(filename, [other]).keys()].every(name => names.has(name))
  }
  const writtenLists = (kind?.entries ? written : []).flatMap(text => [...listNames(filename, [text])])
  const wasExported = (name: string, list: string) =>
    writtenLists.some(([other, text]) => other === name && isSameText(text, list))
  /** Whether nobody exports this version of a text any more, so that the original comes back. */
  const isOutdated = (name: string, there: string) =>
    originalTexts.has(name) && wasWritten(name, there) && !keptParts.get(name)?.includes(squeeze(there))

  function settle(name: string, there: string, isAsWritten: boolean): string {
    if (!writtenParts.has(name) || (keptParts.has(name) && !isOutdated(name, there))) return there
    const own = originalTexts.get(name)
    const restored = own && restoreLineEnds(theirs, own)
    if (restored !== undefined) {
      // The file has the original again, or a newer version of it.
      if (isSameText(there, restored)) return there
      if (!isAsWritten && !isTuned(there, writtenParts.get(name) ?? [], restored)) return there
    }
    return isRemoved(name, there, isAsWritten) ? (restored ?? '') : there
  }
  const settleEntry: Revise = (name, there) => settle(name, there, wasWritten(name, there))
  const settleBlock: Revise = (name, there) =>
    settle(name, there, kind?.entries ? wasListWritten(there) : wasWritten(name, there))

  /** Removes only the written entries from a list that has others too. */
  const settleList = (entries: string): Revise => {
    return (name, there) => {
      const isStillNeeded = keptParts.has(name) || originalTexts.has(name)
      if (!writtenParts.has(name) || (!isStillNeeded && !kind?.shared?.test(name))) return settleBlock(name, there)
      const original = originalTexts.get(name) ?? ''
      // Otherwise, a new build may have changed the original's entries or their order.
      const isWhole = original ? hasNamesOf(original, there) && wasExported(name, there) : wasListWritten(there)
      if (!keptParts.has(name) && isWhole) return settleBlock(name, there)
      const head = listHead(there, entries)
      const isRestored =
        isOutdated(name, head) && !isSameText(head, listHead(original, entries)) && isRemoved(name, head, true)
      const list = isRestored ? withHeadOf(withLineEndsOf(theirs, original), there, entries) : there
      const rest = reviseEntries(list, entries, settleEntry)
      // Ours has changed the order of the entries.
      if (rest !== there && hasSameParts(filename, rest, original)) return restoreLineEnds(theirs, original)
      return rest === there || isStillNeeded || hasEntries(rest, entries) ? rest : ''
    }
  }

  const settled = reviseFile(filename, theirs, kind?.entries ? settleList(kind.entries) : settleBlock)
  const rest = isMergedInto(filename) ? withEndOf(theirs, settled) : settled
  return rest !== theirs && isEmptied(rest) ? '' : rest
}
