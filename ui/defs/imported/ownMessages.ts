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

/** What a key of Tessmark's own says before the kind of its text: the path of its record. */
const pathInKey = (key: string) => key.replace(/_(?:Name|ShortHelp|Help|AttackerHit)$/, '')

/**
 * Texts for those of a record's own keys that its definition refers to, in case it was imported without its texts.
 * Players would see the key, so each gets the record's name. The texts of all other keys are on the server.
 */
function textsForOwnKeys(named: ReadonlySet<string>, own: Messages): [key: string, text: string][] {
  const names = [...own].filter(([key]) => /(?<!_Set)_Name$/.test(key))
  const [, name] = names.findLast(([key]) => named.has(key)) ?? []
  const paths = new Set(names.map(([key]) => pathInKey(key)))
  return name === undefined ? [] : [...named].flatMap(key => (paths.has(pathInKey(key)) ? [[key, name]] : []))
}

/**
 * Makes the string tables of an imported definition hold the texts of the keys that it refers to, and no others. `own`
 * are the messages that Tessmark has made for a single record, also under the name with which it was imported.
 */
export function fitMessages(
  files: readonly ExportFile[],
  imported: Readonly<Record<string, string>> = {},
  own: Messages = new Map(),
): ExportFile[] {
  const texts = files.flatMap(file => (isTable(file) ? [] : file.content))
  const named = new Set(texts.flatMap(keysIn))
  const added = new Map(textsForOwnKeys(named, own))
  for (const [key, text] of messagesNamedIn(texts, imported)) added.set(key, quoteDefString(text))
  return files.map(file => {
    if (!isTable(file)) return file
    const content = file.content.replace(MESSAGE, (line, key: string) =>
      named.has(key) || isEffectsKey(key) ? line : '',
    )
    const lines = Array.from(added, ([key, text]) => (content.includes(`\n${key} `) ? '' : `${key} ${text}\n`))
    return { ...file, content: content + lines.join('') }
  })
}
