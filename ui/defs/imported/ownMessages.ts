import type { ExportFile } from '#ui/records/exportFile.ts'
import { messagesNamedIn } from '../messages/messageTexts.ts'
import { quoteDefString } from '../text/defText.ts'
import type { SameText } from './changeItems.ts'

export type Messages = ReadonlyMap<string, string>

const MESSAGE = /^(\S+) (".*")\n/gm
const MESSAGE_KEY = /\bP(?:_\w+|\d{6,}\b)/g

const isTable = ({ filename }: ExportFile) => filename.endsWith('.ms')

/** The texts in the string tables among a record's files, by their keys. */
export const messagesOf = (files: readonly ExportFile[]): Messages =>
  new Map(
    files
      .filter(isTable)
      .flatMap(({ content }) =>
        Array.from(content.matchAll(MESSAGE), ([, key = '', text = '']) => [key, text] as const),
      ),
  )

const keysIn = (text: string): readonly string[] => text.match(MESSAGE_KEY) ?? []
const keyOf = (text: string) => text.replace(/^"|"$/g, '')

/**
 * Compares lines by what players read, not by their keys. A line whose key has a new text has changed, since the source
 * may have a key of the game's there. A line with a new key for the same text has not, unless the source has the old
 * key.
 */
export function sameMessages(before: Messages, after: Messages, source: string): SameText {
  const changed = new Set([...after].flatMap(([key, text]) => (before.get(key) === text ? [] : [key])))
  return (was, is) => {
    if (was === is) return changed.size === 0 || !keysIn(is).some(key => changed.has(key))
    const text = before.get(keyOf(was))
    return text !== undefined && text === after.get(keyOf(is)) && !source.includes(keyOf(was))
  }
}

/** Whether a key's text describes what an inspiration does: it is exported although no definition refers to it. */
const isEffectsKey = (key: string) => key.endsWith('_Effects')

const OWN_ENDING = /_(?:Name|ShortHelp|Help|AttackerHit)$/

/**
 * Lines for those of Tessmark's own keys that a definition refers to but no string table has, because it was imported
 * without its texts. Players would see the key, so each gets the record's name.
 */
function missingMessages(named: ReadonlySet<string>, messages: Messages, imported: Readonly<Record<string, string>>) {
  const [, name] = [...messages].find(([key]) => /(?<!_Set)_Name$/.test(key) && named.has(key)) ?? []
  const missing = [...named].filter(key => OWN_ENDING.test(key) && !messages.has(key) && !Object.hasOwn(imported, key))
  return name === undefined ? '' : missing.map(key => `${key} ${name}\n`).join('')
}

/** Makes the string tables of an imported definition hold the texts of the keys that it refers to, and no others. */
export function fitMessages(
  files: readonly ExportFile[],
  imported: Readonly<Record<string, string>> = {},
): ExportFile[] {
  const texts = files.flatMap(file => (isTable(file) ? [] : file.content))
  const named = new Set(texts.flatMap(keysIn))
  const added = messagesNamedIn(texts, imported)
  const missing = missingMessages(named, messagesOf(files), imported)
  return files.map(file => {
    if (!isTable(file)) return file
    const content = file.content.replace(MESSAGE, (line, key: string) =>
      named.has(key) || isEffectsKey(key) ? line : '',
    )
    const lines = added.flatMap(([key, text]) =>
      content.includes(`\n${key} `) ? [] : `${key} ${quoteDefString(text)}\n`,
    )
    return { ...file, content: content + lines.join('') + missing }
  })
}
