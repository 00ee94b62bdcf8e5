import { fieldsOf, listOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { listNames } from '../merge/takeOutOfFile.ts'
import { unescapeText } from '../text/blockFields.ts'
import { quoteDefString } from '../text/defText.ts'

/** Texts of string tables by their keys in small letters. */
export type MessageTexts = ReadonlyMap<string, string>

const LAST_QUOTED = /"((?:\\.|[^"\\])*)"[^"]*$/

/** The texts that string tables give, in the language that Tessmark writes. */
export const readMessageTexts = (tables: string): MessageTexts =>
  new Map(
    Array.from(listNames('.ms', [tables]), ([key, line]) => [key, unescapeText(LAST_QUOTED.exec(line)?.[1] ?? '')]),
  )

/** The texts behind the keys that a definition names, by the keys as they stand there. */
export const textsNamedIn = (defs: string, texts: MessageTexts): Readonly<Record<string, string>> =>
  Object.fromEntries(
    Array.from(defs.matchAll(/"([^"\s]+)"/g), ([, key = '']) => [key, texts.get(key.toLowerCase())] as const).filter(
      (entry): entry is [string, string] => entry[1] !== undefined,
    ),
  )

/** What a power or set is called. The texts of its effects follow from that, and keep their keys. */
const NAMING_LINE = /^([^\S\r\n]*Display(?:Name|ShortHelp|Help)[^\S\r\n]+)"?([^\s"]+)"?(?=[^\S\r\n]*(?:\/\/.*)?$)/gim

/** A definition with its names and helps in the place of their keys. */
export const withTextsForKeys = (defs: string, texts: MessageTexts): string =>
  defs.replace(NAMING_LINE, (line, start: string, key: string) => {
    const text = texts.get(key.toLowerCase())
    return text === undefined ? line : start + quoteDefString(text)
  })

const SHOWN = ['displayName', 'displayShortHelp', 'displayHelp'] as const

/**
 * A powerset, or a power, with the texts behind its keys. A key of the game's stays beside its text, so that the file
 * goes on naming it.
 */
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
