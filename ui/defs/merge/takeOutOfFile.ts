import { GENERATED_HEADER } from '../text/defText.ts'
import { closeLine, isBlank, withLineEndsOf } from './fileLines.ts'
import { reviseBlocks } from './mergeBlocks.ts'
import { hasEntries, listHead, reviseEntries, withHeadOf } from './mergeEntries.ts'
import { reviseIncludes } from './mergeIncludes.ts'
import { reviseMessages } from './mergeMessages.ts'
import type { Revise } from './replaces.ts'
import { findSharedFile, isIncludeList, isStringTable } from './sharedFiles.ts'

/** What is known about earlier exports into a file. */
export interface WrittenBefore {
  /** The texts that were written into it. */
  written: readonly string[]
  /** The texts that are still written into it, by any record. The names in them stay. */
  kept: readonly string[]
  /** The texts that had these names before. They are restored when ours are removed. */
  originals?: readonly string[]
}

/**
 * Decides whether a name that is no longer exported is removed from the file. `isAsWritten` is false if somebody has
 * changed its text since.
 */
export type Leaves = (name: string, theirs: string, isAsWritten: boolean) => boolean

/**
 * A text as we would write it: with single spaces between its words, since files are indented in many ways, and without
 * the quotes that string tables may have around a key.
 */
export const squeeze = (text: string): string =>
  text
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/^"([^\s",]+)"[ ,]+(?=")/, '$1 ')

export const isSameText = (one: string, other: string): boolean => one === other || squeeze(one) === squeeze(other)

/** Calls `revise` for every name in a file. A file that nothing is merged into has only one: the file's own. */
export function reviseFile(filename: string, text: string, revise: Revise): string {
  const kind = findSharedFile(filename)
  if (kind) return reviseBlocks(text, kind, revise)
  if (isIncludeList(filename)) return reviseIncludes(text, revise)
  return isStringTable(filename) ? reviseMessages(text, revise) : revise(filename.toLowerCase(), text)
}

type Names = ReadonlyMap<string, string>

/** Everything that texts of a file define, including the entries of their lists, by names in lower case. */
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
  return parts.map(closeLine).join('')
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

/** Removes from an older text what was written again since. Of a list, the entries that only the older text has stay. */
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

/** Whether a file of ours has nothing left but the comments and the section header at its top. */
const isEmptied = (text: string) =>
  text.includes(GENERATED_HEADER.trim()) && isBlank(text.replace(/^[^\S\n]*(\/\/|\[).*/gm, ''))

/**
 * The counterpart of `mergeIntoFile`: removes from a file what was written into it and is no longer exported. Lists
 * lose single entries, and are removed once they are empty. Returns an empty text if the whole file is to be removed.
 */
export function takeOutOfFile(
  filename: string,
  theirs: string,
  { written, kept, originals = [] }: WrittenBefore,
  leaves: Leaves,
): string {
  const ours = listParts(filename, written)
  const staying = listNames(filename, kept)
  const before = listNames(filename, originals)
  const kind = findSharedFile(filename)

  const isOurs = (name: string, there: string) => ours.get(name)?.includes(squeeze(there)) ?? false
  /** Whether the lines above the entries of a list are those of an override that is no longer exported. */
  const isHeadLeft = (name: string, head: string) =>
    before.has(name) &&
    isOurs(name, head) &&
    !listParts(filename, [before.get(name) ?? '', ...kept])
      .get(name)
      ?.includes(squeeze(head))
  const isOurList = (list: string) =>
    [...listParts(filename, [list])].every(([name, texts]) => texts.every(text => isOurs(name, text)))

  function settle(name: string, there: string, isAsWritten: boolean): string {
    const earlier = before.get(name)
    if (!ours.has(name) || staying.has(name) || (earlier !== undefined && isSameText(there, earlier))) return there
    // Under an override that is gone, the server's own has changed.
    if (earlier !== undefined && !isAsWritten) return there
    if (!leaves(name, there, isAsWritten)) return there
    return earlier === undefined ? '' : withLineEndsOf(theirs, earlier)
  }
  const settleBlock: Revise = (name, there) =>
    settle(name, there, kind?.entries ? isOurList(there) : isOurs(name, there))
  const settleEntry: Revise = (name, there) => settle(name, there, isOurs(name, there))

  /** Removes only our entries from a list that others write into as well. */
  const settleList = (entries: string): Revise => {
    return (name, there) => {
      const isOthersToo = staying.has(name) || before.has(name)
      if (!ours.has(name) || (!isOthersToo && !kind?.shared?.test(name))) return settleBlock(name, there)
      if (!staying.has(name) && isOurList(there)) return settleBlock(name, there)
      const head = listHead(there, entries)
      const isRestored = isHeadLeft(name, head) && leaves(name, head, true)
      const list = isRestored ? withHeadOf(withLineEndsOf(theirs, before.get(name) ?? ''), there, entries) : there
      const rest = reviseEntries(list, entries, settleEntry)
      return rest === there || isOthersToo || hasEntries(rest, entries) ? rest : ''
    }
  }

  const rest = reviseFile(filename, theirs, kind?.entries ? settleList(kind.entries) : settleBlock)
  return rest !== theirs && isEmptied(rest) ? '' : rest
}
