import { fieldsOf, listOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { listNames } from '../merge/takeOutOfFile.ts'
import { unescapeText } from '../text/blockFields.ts'
import { quoteDefString } from '../text/defText.ts'

/** The texts of string tables, by their keys in lower case. */
export type MessageTexts = ReadonlyMap<string, string>

const LAST_QUOTED = /"((?:\\.|[^"\\])*)"[^"]*$/

/** Reads the texts of string tables, in the language that Tessmark writes. */
export const readMessageTexts = (tables: string): MessageTexts =>
  new Map(
    Array.from(listNames('.ms', [tables]), ([key, line]) => [key, unescapeText(LAST_QUOTED.exec(line)?.[1] ?? '')]),
  )

/** The texts of the message keys that a definition refers to, by the keys in its spelling. */
export const textsNamedIn = (defs: string, texts: MessageTexts): Readonly<Record<string, string>> =>
  Object.fromEntries(
    Array.from(defs.matchAll(/"([^"\s]+)"/g), ([, key = '']) => [key, texts.get(key.toLowerCase())] as const).filter(
      (entry): entry is [string, string] => entry[1] !== undefined,
    ),
  )

/** Matches the lines with the name and the helps of a power or set. Those of its effects keep their keys. */
const NAMING_LINE = /^([^\S\r\n]*Display(?:Name|ShortHelp|Help)[^\S\r\n]+)"?([^\s"]+)"?(?=[^\S\r\n]*(?:\/\/.*)?$)/gim

/** Replaces the message keys of names and helps in a definition by their texts. */
export const withTextsForKeys = (defs: string, texts: MessageTexts): string =>
  defs.replace(NAMING_LINE, (line, start: string, key: string) => {
    const text = texts.get(key.toLowerCase())
    return text === undefined ? line : start + quoteDefString(text)
  })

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
