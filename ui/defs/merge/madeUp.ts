import type { ExportFile } from '#ui/records/exportFile.ts'
import { extensionOf } from '#ui/records/extensionOf.ts'
import { isMergedInto, isStringTable, listWholeBlocks } from './sharedFiles.ts'
import { isSameText, listNames } from './takeOutOfFile.ts'

/**
 * What the files of an imported record say without anybody having written it: a file was missing at the import, or no
 * field holds what stood there. Each name has the print of its text, so that a text that changes is the user's.
 */
export type MadeUp = Readonly<Record<string, string>>

/** Tells two texts apart, whatever their white space. Short, for there are many names and little room. */
function printOf(text: string): string {
  let hash = 0x811c9dc5
  for (const letter of text.replace(/\s+/g, ' ').trim())
    hash = Math.imul(hash ^ (letter.codePointAt(0) ?? 0), 0x01000193)
  return (hash >>> 0).toString(36)
}

/** One name can stand in several files: a power has a block in one, and its level in another. */
const placeOf = (filename: string, name: string) => `${extensionOf(filename)} ${name}`

/** What a record was read from: definitions, string tables, and lists of the powersets in each category. */
export interface SourceTexts {
  defs: string
  tables: string
  categories: string
}

function textFor(filename: string, { defs, tables, categories }: SourceTexts): string {
  if (isStringTable(filename)) return tables
  return extensionOf(filename) === '.categories' ? categories : defs
}

/** A name of a file that a record does not have from its source. */
interface Unread {
  name: string
  text: string
  /** Nothing stood there under this name; otherwise it read otherwise, and no field holds that. */
  isMissing: boolean
}

/** A block counts as read as soon as it is there: its record holds it. */
export function listUnread({ filename, content }: ExportFile, source: SourceTexts): Unread[] {
  if (!isMergedInto(filename)) return []
  const theirs = listNames(filename, [textFor(filename, source)])
  const blocks = listWholeBlocks(filename, content)
  return [...listNames(filename, [content])].flatMap(([name, text]) => {
    const there = theirs.get(name)
    const isRead = there !== undefined && (blocks.has(name) || isSameText(there, text))
    return isRead ? [] : { name, text, isMissing: there === undefined }
  })
}

export const listMadeUp = (files: readonly ExportFile[], source: SourceTexts): MadeUp =>
  Object.fromEntries(
    files.flatMap(file =>
      listUnread(file, source).map(({ name, text }) => [placeOf(file.filename, name), printOf(text)]),
    ),
  )

/** The names of a file that still say what was made up for them. */
export function findMadeUp(filename: string, content: string, madeUp: MadeUp | undefined): ReadonlySet<string> {
  if (!madeUp) return new Set()
  const isMadeUp = ([name, text]: [string, string]) => madeUp[placeOf(filename, name)] === printOf(text)
  return new Set([...listNames(filename, [content])].filter(isMadeUp).map(([name]) => name))
}
