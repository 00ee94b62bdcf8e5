import type { ExportFile } from '#ui/records/exportFile.ts'
import { quoteDefString } from '../text/defText.ts'
import type { SameText } from './changeItems.ts'

export type Messages = ReadonlyMap<string, string>

const MESSAGE = /^(\S+) (".*")\n/gm
const OWN_KEY = /\bP_\w+/g

const isTable = ({ filename }: ExportFile) => filename.endsWith('.ms')

/** The texts that a record's files bring along, by the keys that Tessmark has made for them. */
export const messagesOf = (files: readonly ExportFile[]): Messages =>
  new Map(
    files
      .filter(isTable)
      .flatMap(({ content }) =>
        Array.from(content.matchAll(MESSAGE), ([, key = '', text = '']) => [key, text] as const),
      ),
  )

const keysIn = (text: string): readonly string[] => text.match(OWN_KEY) ?? []
const keyOf = (text: string) => text.replace(/^"|"$/g, '')

/**
 * Compares what players read where a line holds a key: a new text changes the line, which may have had a key of the
 * game's, and a new key for the same text doesn't, unless the source has the old one.
 */
export function sameMessages(before: Messages, after: Messages, source: string): SameText {
  const changed = new Set([...after].flatMap(([key, text]) => (before.get(key) === text ? [] : [key])))
  return (was, is) => {
    if (was === is) return changed.size === 0 || !keysIn(is).some(key => changed.has(key))
    const text = before.get(keyOf(was))
    return text !== undefined && text === after.get(keyOf(is)) && !source.includes(keyOf(was))
  }
}

/** A text about what an inspiration does, which no definition names. */
const isForReaders = (key: string) => key.endsWith('_Effects')

const OWN_ENDING = /_(?:Name|ShortHelp|Help|AttackerHit)$/

/**
 * The keys of Tessmark's own that a definition names and no table explains: somebody took it in without its texts. Players
 * would read the key; the name of the thing says more.
 */
function unsaidMessages(named: ReadonlySet<string>, messages: Messages, imported: Readonly<Record<string, string>>) {
  const [, name] = [...messages].find(([key]) => /(?<!_Set)_Name$/.test(key) && named.has(key)) ?? []
  const unsaid = [...named].filter(key => OWN_ENDING.test(key) && !messages.has(key) && !Object.hasOwn(imported, key))
  return name === undefined ? '' : unsaid.map(key => `${key} ${name}\n`).join('')
}

/** The string tables of a definition that came in: with the texts of the keys that it has, and of no others. */
export function fitMessages(
  files: readonly ExportFile[],
  imported: Readonly<Record<string, string>> = {},
): ExportFile[] {
  const texts = files.flatMap(file => (isTable(file) ? [] : file.content))
  const named = new Set(texts.flatMap(keysIn))
  const added = Object.entries(imported).filter(([key]) => texts.some(text => text.includes(`"${key}"`)))
  const unsaid = unsaidMessages(named, messagesOf(files), imported)
  return files.map(file => {
    if (!isTable(file)) return file
    const content = file.content.replace(MESSAGE, (line, key: string) =>
      named.has(key) || isForReaders(key) ? line : '',
    )
    const lines = added.flatMap(([key, text]) =>
      content.includes(`\n${key} `) ? [] : `${key} ${quoteDefString(text)}\n`,
    )
    return { ...file, content: content + lines.join('') + unsaid }
  })
}
