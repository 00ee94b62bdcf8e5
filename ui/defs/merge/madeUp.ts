import type { ExportFile } from '#ui/records/exportFile.ts'
import { extensionOf } from '#ui/records/extensionOf.ts'
import { listNames, listParts } from './fileParts.ts'
import { isSameText, squeeze } from './sameText.ts'
import { isCategoryList, isIncludeList, isMergedInto, isStringTable, listWholeBlocks } from './sharedFiles.ts'

/**
 * The texts that an import has made up, because a file was missing or no field can hold what was there. Maps each name to
 * a checksum of its text: once the user changes the text, it no longer counts as made up.
 */
export type MadeUp = Readonly<Record<string, string>>

/** A checksum of a text that ignores white space. It is short, because many are stored and there is little room. */
function checksumOf(text: string): string {
  let hash = 0x811c9dc5
  for (const letter of squeeze(text)) hash = Math.imul(hash ^ (letter.codePointAt(0) ?? 0), 0x01000193)
  return (hash >>> 0).toString(36)
}

/** The key of a name in `MadeUp`. It has the file's extension too, since several kinds of files name the same power. */
const keyOf = (filename: string, name: string) => `${extensionOf(filename)} ${name}`

/** What a record was read from: definitions, string tables, and lists of powersets or class files. */
export interface SourceTexts {
  defs: string
  tables: string
  lists: string
}

function textFor(filename: string, { defs, tables, lists }: SourceTexts): string {
  if (isStringTable(filename)) return tables
  return isCategoryList(filename) || isIncludeList(filename) ? lists : defs
}

/** The file with the entry of a currency for the game's list of currencies. It is named after the currency. */
const CURRENCY_ENTRY = /^.*_(TrackedSalvage)_FRAGMENT(?=\.def$)/i

/** Maps the names in an exported file to their texts. The entry of a currency is read like the list that it goes into. */
const namesIn = (filename: string, content: string) => listNames(filename.replace(CURRENCY_ENTRY, '$1'), [content])

/** A name in an exported file whose text does not come from the record's source. */
interface Unread {
  name: string
  text: string
  /** True if the source lacks the name; false if it has another text for it, which no field holds. */
  isMissing: boolean
}

/**
 * Lists the names of a file whose text was not read from the source. A block counts as read if the source has it at
 * all, since the record holds its content. The entry of a currency has to say the same: it is made from the currency.
 */
export function listUnread({ filename, content }: ExportFile, source: SourceTexts): Unread[] {
  if (!isMergedInto(filename) && !CURRENCY_ENTRY.test(filename)) return []
  const partsOf = (text: string) => listParts(filename.replace(CURRENCY_ENTRY, '$1'), [text])
  const [ours, theirs] = [partsOf(content), partsOf(textFor(filename, source))]
  const blocks = listWholeBlocks(filename, content)
  return [...namesIn(filename, content)].flatMap(([name, text]) => {
    // Two sets may list the same power at different levels.
    const there = theirs.get(name)
    const isThere = (part: string) => there?.some(one => isSameText(one, part))
    const isRead = there !== undefined && (blocks.has(name) || ours.get(name)?.every(isThere))
    return isRead ? [] : { name, text, isMissing: there === undefined }
  })
}

export const listMadeUp = (files: readonly ExportFile[], source: SourceTexts): MadeUp =>
  Object.fromEntries(
    files.flatMap(file =>
      listUnread(file, source).map(({ name, text }) => [keyOf(file.filename, name), checksumOf(text)]),
    ),
  )

const HELP = /(?<=^p_\w+)_(?:short)?help$/
const messageIn = (line = '') => line.slice(line.indexOf('"'))

/** Whether a help says the same as the name of its power, as it does until somebody writes one. */
const repeatsName = (names: ReadonlyMap<string, string>, key: string) =>
  HELP.test(key) && messageIn(names.get(key)) === messageIn(names.get(key.replace(HELP, '_name')))

/** The names in a file whose text is still a made-up one. That of a help changes with the name of its power. */
export function findMadeUp(filename: string, content: string, madeUp: MadeUp | undefined): ReadonlySet<string> {
  if (!madeUp) return new Set()
  const names = namesIn(filename, content)
  const isMadeUp = ([name, text]: [string, string]) => {
    const known = madeUp[keyOf(filename, name)]
    return known !== undefined && (known === checksumOf(text) || repeatsName(names, name))
  }
  return new Set([...names].filter(isMadeUp).map(([name]) => name))
}
