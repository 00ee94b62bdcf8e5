import { fieldsOf, isFields } from './looseValue.ts'

/** What a record was imported from. It stays as it is for as long as the record lives. */
export interface ImportedText {
  /** The record's own block, letter by letter. */
  text: string
  /** The record as it was read then. What differs from it by now goes into the text, and nothing else does. */
  reading: object
  /** The texts of the string tables that came in with it, by their keys. */
  messages?: Readonly<Record<string, string>>
}

/** The text that a record came with; none for a record that was begun in the program. */
export function importedTextOf(record: object): ImportedText | undefined {
  const { importedText } = fieldsOf(record)
  const { text, reading } = fieldsOf(importedText)
  return typeof text === 'string' && isFields(reading) ? (importedText as ImportedText) : undefined
}

/** A record, and each power of a set, with what string tables have said of it. */
export function withImportedMessages(record: object, messagesOf: (text: string) => ImportedText['messages']): object {
  const imported = importedTextOf(record)
  const { powers } = fieldsOf(record)
  return {
    ...record,
    ...(imported && { importedText: { ...imported, messages: messagesOf(imported.text) } }),
    ...(Array.isArray(powers) && { powers: powers.map(power => withImportedMessages(fieldsOf(power), messagesOf)) }),
  }
}

/**
 * Whether a record says only what its text says. One that was begun in the program has the usual value for what nobody
 * has filled in; here an empty field means that there is no such line.
 */
export const isImported = (record: object): boolean => importedTextOf(record) !== undefined

/** A text without the lines of some keys, which leave no more. */
export const withoutLines = (text: string, keys: readonly string[]): string =>
  text.replace(/^[^\S\n]*(\w+)\b.*\n/gm, (line, key: string) => (keys.includes(key) ? '' : line))

/** What changes of a record. Its versions would keep the same text once each. */
export const withoutImportedText = (record: object): object =>
  Object.fromEntries(Object.entries(record).filter(([field]) => field !== 'importedText'))
