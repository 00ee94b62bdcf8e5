import { GENERATED_HEADER } from '../text/defText.ts'
import { closeLine, isBlank, restoreLineEnds, withEndOf, withLineEndsOf } from './fileLines.ts'
import { isTuned } from './isTuned.ts'
import { reviseBlocks } from './mergeBlocks.ts'
import { hasEntries, listHead, reviseEntries, withHeadOf } from './mergeEntries.ts'
import { reviseIncludes } from './mergeIncludes.ts'
import { reviseMessages } from './mergeMessages.ts'
import type { Revise } from './replaces.ts'
import { isSameText, squeeze } from './sameText.ts'
import { findSharedFile, isIncludeList, isMergedInto, isStringTable } from './sharedFiles.ts'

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

/** Replaces the text of each name in a file by what `revise` returns. A file that isn't merged has one name: its own. */
export function reviseFile(filename: string, text: string, revise: Revise): string {
  const kind = findSharedFile(filename)
  if (kind) return reviseBlocks(text, kind, revise)
  if (isIncludeList(filename)) return reviseIncludes(text, revise)
  return isStringTable(filename) ? reviseMessages(text, revise) : revise(filename.toLowerCase(), text)
}

/** The names of the blocks in a file, or of its lines, without the entries of lists. Names are in lower case. */
export function listBlockNames(filename: string, text: string): string[] {
  const names: string[] = []
  reviseFile(filename, text, (name, block) => {
    names.push(name)
    return block
  })
  return names
}

type Names = ReadonlyMap<string, string>

/** Maps each name in some texts of a file to its own text, including the entries of lists. Names are in lower case. */
export function listNames(filename: string, texts: readonly string[]): Names {
  const names = new Map<string, string>()
  const note: Revise = (name, part) => {
    names.set(name, part)
    return part
  }
  const entries = findSharedFile(filename)?.entries
  const noteList: Revise = (name, block) => (entries ? reviseEntries(note(name, block), entries, note) : block)
  for (const text of texts) reviseFile(filename, text, entries ? noteList : note)
  return names
}

/** All texts that each name has in several versions of a file, with single spaces between their words. */
export type Parts = ReadonlyMap<string, readonly string[]>

/** Lists the texts that can be changed separately in a file: blocks, lists without their entries, and entries. */
export function listParts(
  filename: string,
  texts: readonly string[],
  isWanted: (name: string) => boolean = () => true,
): Parts {
  const parts = new Map<string, string[]>()
  const entries = findSharedFile(filename)?.entries
  function note(name: string, part: string) {
    const known = parts.get(name)
    if (known) known.push(squeeze(part))
    else parts.set(name, [squeeze(part)])
    return ''
  }
  const noteBlock: Revise = (name, block) => {
    if (isWanted(name)) note(name, entries ? reviseEntries(block, entries, note) : block)
    return block
  }
  for (const text of texts) reviseFile(filename, text, noteBlock)
  return parts
}

/** Whether two texts have the same parts, in any order. */
function hasSameParts(filename: string, one: string, other: string): boolean {
  const partsOf = (text: string) => Array.from(listParts(filename, [text]), part => part.flat().join('\n')).toSorted()
  return partsOf(one).join('\n') === partsOf(other).join('\n')
}

/** Makes one text of some parts of a file. A file that isn't merged has a single part, which stays as it is. */
export const joinParts = (filename: string, parts: readonly string[]): string =>
  parts.map(part => (isMergedInto(filename) ? closeLine(part) : part)).join('')

/** Returns the wanted parts of a file as a text of their own: blocks, lines or the whole text. */
export function pickFromFile(
  filename: string,
  text: string,
  isWanted: (name: string, part: string) => boolean,
): string {
  const parts: string[] = []
  reviseFile(filename, text, (name, part) => {
    if (isWanted(name, part)) parts.push(part)
    return part
  })
  return joinParts(filename, parts)
}

/** Removes some names from a text: blocks, lines or entries. A list is removed with the last of its entries. */
export function dropFromFile(filename: string, text: string, isDropped: (name: string) => boolean): string {
  const entries = findSharedFile(filename)?.entries
  const drop: Revise = (name, there) => (isDropped(name) ? '' : there)
  return reviseFile(filename, text, (name, there) => {
    if (!entries || isDropped(name)) return drop(name, there)
    const rest = reviseEntries(there, entries, drop)
    return rest === there || hasEntries(rest, entries) ? rest : ''
  })
}

/** Removes from an older text the names that were written again since. Lists keep their other entries. */
export function dropWrittenAgain(filename: string, text: string, isWritten: (name: string) => boolean): string {
  const entries = findSharedFile(filename)?.entries
  const drop: Revise = (name, there) => (isWritten(name) ? '' : there)
  return reviseFile(filename, text, (name, there) => {
    if (!entries) return drop(name, there)
    const rest = reviseEntries(there, entries, drop)
    if (!isWritten(name)) return rest
    const emptied = `${rest.slice(0, rest.indexOf('{') + 1)}\n}`
    return hasEntries(rest, entries) ? withHeadOf(emptied, rest, entries) : ''
  })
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
  const keptTexts = listNames(filename, kept)
  const originalTexts = listNames(filename, originals)
  const kind = findSharedFile(filename)

  const wasWritten = (name: string, there: string) => writtenParts.get(name)?.includes(squeeze(there)) ?? false
  const wasListWritten = (list: string) =>
    [...listParts(filename, [list])].every(([name, texts]) => texts.every(text => wasWritten(name, text)))
  /** Whether the lines above the entries of a list are from an override that is no longer exported. */
  const isOldOverride = (name: string, head: string) =>
    originalTexts.has(name) &&
    wasWritten(name, head) &&
    !listParts(filename, [originalTexts.get(name) ?? '', ...kept])
      .get(name)
      ?.includes(squeeze(head))

  function settle(name: string, there: string, isAsWritten: boolean): string {
    if (!writtenParts.has(name) || keptTexts.has(name)) return there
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
      const isStillNeeded = keptTexts.has(name) || originalTexts.has(name)
      if (!writtenParts.has(name) || (!isStillNeeded && !kind?.shared?.test(name))) return settleBlock(name, there)
      if (!keptTexts.has(name) && wasListWritten(there)) return settleBlock(name, there)
      const head = listHead(there, entries)
      const isRestored = isOldOverride(name, head) && isRemoved(name, head, true)
      const original = originalTexts.get(name) ?? ''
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
