import { closeLine } from './fileLines.ts'
import { reviseBlocks } from './mergeBlocks.ts'
import { hasEntries, reviseEntries, withHeadOf } from './mergeEntries.ts'
import { reviseIncludes } from './mergeIncludes.ts'
import { reviseMessages } from './mergeMessages.ts'
import type { Revise } from './replaces.ts'
import { squeeze } from './sameText.ts'
import { findSharedFile, isIncludeList, isMergedInto, isStringTable } from './sharedFiles.ts'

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
