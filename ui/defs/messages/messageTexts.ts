import { fieldsOf, listOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { listNames } from '../merge/fileParts.ts'
import { unescapeText } from '../text/blockFields.ts'
import { quoteDefString } from '../text/defText.ts'

/** The texts of string tables, by their keys in lower case. */
export type MessageTexts = ReadonlyMap<string, string>

const TEXT_BEHIND_KEY = /^\s*"?[^\s",]+"?[\s,]+"((?:\\.|[^"\\])*)"/

/** Reads the texts of string tables, in the language that Tessmark writes. */
export const readMessageTexts = (tables: string): MessageTexts =>
  new Map(
    Array.from(listNames('.ms', [tables]), ([key, line]) => [key, unescapeText(TEXT_BEHIND_KEY.exec(line)?.[1] ?? '')]),
  )

/** Matches the first value of a line and all quoted words, since message keys may have quotes or not. */
const KEY_PLACE = /^[^\S\n]*\w+[^\S\n]+([^"\s]+)|"([^"\s]+)"/gm

/** The words of a definition that may be message keys. */
const possibleKeys = (defs: string): ReadonlySet<string> =>
  new Set(Array.from(defs.matchAll(KEY_PLACE), ([, bare, quoted = '']) => bare ?? quoted))

/** The texts of the message keys that a definition refers to, by the keys in its spelling. */
export const textsNamedIn = (defs: string, texts: MessageTexts): Readonly<Record<string, string>> =>
  Object.fromEntries(
    [...possibleKeys(defs)].flatMap(key => {
      const text = texts.get(key.toLowerCase())
      return text === undefined ? [] : [[key, text]]
    }),
  )

/** Matches the lines with the name and the helps of a power or set. Those of its effects keep their keys. */
const NAMING_LINE = /^([^\S\r\n]*Display(?:Name|ShortHelp|Help)[^\S\r\n]+)"?([^\s"]+)"?(?=[^\S\r\n]*(?:\/\/.*)?$)/gim

/** Replaces the message keys of names and helps in a definition by their texts. */
export const withTextsForKeys = (defs: string, texts: MessageTexts): string =>
  defs.replace(NAMING_LINE, (line, start: string, key: string) => {
    const text = texts.get(key.toLowerCase())
    return text === undefined ? line : start + quoteDefString(text)
  })

/** The messages, by their keys, that some definitions still refer to. */
export function messagesNamedIn(
  defs: readonly string[],
  messages: Readonly<Record<string, string>>,
): [key: string, text: string][] {
  const entries = Object.entries(messages)
  if (entries.length === 0) return []
  const words = possibleKeys(defs.join('\n'))
  return entries.filter(([key]) => words.has(key))
}

const SHOWN = ['displayName', 'displayShortHelp', 'displayHelp'] as const

/** Replaces the message keys of a powerset or power by their texts. Stock keys are kept too, for the export. */
export function withMessageTexts<R extends object>(record: R, texts: MessageTexts): R {
  const { powers, ...fields } = fieldsOf(record)
  const found = SHOWN.flatMap(field => {
    const key = textOf(fields[`${field}Raw`]).trim()
    const text = texts.get(key.toLowerCase())
    if (text === undefined) return []
    return [
      [field, text],
      [`${field}Raw`, text],
      [`${field}Key`, isPStringKey(key) ? key : ''],
    ]
  })
  return {
    ...record,
    ...Object.fromEntries(found),
    ...(Array.isArray(powers) && { powers: listOf(powers).map(power => withMessageTexts(fieldsOf(power), texts)) }),
  }
}
