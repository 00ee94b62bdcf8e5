import { GENERATED_HEADER } from '../text/defText.ts'
import { closeLine, isBlank, withLineEndsOf } from './fileLines.ts'
import { reviseBlocks } from './mergeBlocks.ts'
import { hasEntries, reviseEntries } from './mergeEntries.ts'
import { reviseIncludes } from './mergeIncludes.ts'
import { reviseMessages } from './mergeMessages.ts'
import type { Revise } from './replaces.ts'
import { findSharedFile, isIncludeList, isStringTable } from './sharedFiles.ts'

/** What is known of a file that was written into. */
export interface WrittenBefore {
  /** What was written into it, as it was written. Of two texts with one name the later holds. */
  written: readonly string[]
  /** What is written there now, by whomever: the names in these texts stay. */
  kept: readonly string[]
  /** What stood there under the names that were written. It comes back when they go. */
  stood?: readonly string[]
}

/**
 * Whether a name that is gone leaves the file. Asked with the text that stands there, and whether that still reads as it
 * was written; if not, somebody has changed it since.
 */
export type Leaves = (name: string, theirs: string, isAsWritten: boolean) => boolean

export const isSameText = (one: string, other: string): boolean => {
  const squeeze = (text: string) => text.replace(/\s+/g, ' ').trim()
  return one === other || squeeze(one) === squeeze(other)
}

/** Hands over every name of a file: blocks before what they list. A file that nothing is merged into is one name. */
function reviseFile(filename: string, text: string, revise: Revise): string {
  const kind = findSharedFile(filename)
  if (kind) return reviseBlocks(text, kind, revise)
  if (isIncludeList(filename)) return reviseIncludes(text, revise)
  return isStringTable(filename) ? reviseMessages(text, revise) : revise(filename.toLowerCase(), text)
}

type Names = ReadonlyMap<string, string>

/** Everything that texts of a file define, what their lists name included, by its names in small letters. */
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

/** The blocks, lines or the whole text under the names that are wanted, as a text of their own. */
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

/** Nothing is left in a file of ours but what its writer has put above the first name. */
const isEmptied = (text: string) =>
  text.includes(GENERATED_HEADER.trim()) && isBlank(text.replace(/^[^\S\n]*(\/\/|\[).*/gm, ''))

/**
 * The counterpart of `mergeIntoFile`: the file without what was written into it and is written no more. Lists lose their
 * entries one by one, and go when nothing is left in them. The text of a file that goes is empty.
 */
export function takeOutOfFile(
  filename: string,
  theirs: string,
  { written, kept, stood = [] }: WrittenBefore,
  leaves: Leaves,
): string {
  const ours = listNames(filename, written)
  const staying = listNames(filename, kept)
  const before = listNames(filename, stood)
  const kind = findSharedFile(filename)

  const settle: Revise = (name, there) => {
    const own = ours.get(name)
    const earlier = before.get(name)
    if (own === undefined || staying.has(name) || (earlier !== undefined && isSameText(there, earlier))) return there
    if (!leaves(name, there, isSameText(there, own))) return there
    return earlier === undefined ? '' : withLineEndsOf(theirs, earlier)
  }

  /** A list that others write into as well loses only what it has from us. */
  const settleList = (entries: string): Revise => {
    return (name, there) => {
      const own = ours.get(name)
      const isOthersToo = staying.has(name) || before.has(name)
      if (own === undefined || (!isOthersToo && !kind?.shared?.test(name))) return settle(name, there)
      if (!staying.has(name) && isSameText(there, own)) return settle(name, there)
      const rest = reviseEntries(there, entries, settle)
      return rest === there || isOthersToo || hasEntries(rest, entries) ? rest : ''
    }
  }

  const rest = reviseFile(filename, theirs, kind?.entries ? settleList(kind.entries) : settle)
  return rest !== theirs && isEmptied(rest) ? '' : rest
}
