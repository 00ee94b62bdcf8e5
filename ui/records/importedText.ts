import { fieldsOf, isFields } from './looseValue.ts'

/** The text that a record was imported from. It never changes. */
export interface ImportedText {
  /** The text of the record's own block, unchanged. */
  text: string
  /** The record as it was read from the text. An export writes only the differences from this into the text. */
  reading: object
  /** The texts from string tables that were imported with it, by their keys. */
  messages?: Readonly<Record<string, string>>
}

/** Returns the text that a record was imported from; undefined for a record that was made in the program. */
export function importedTextOf(record: object): ImportedText | undefined {
  const { importedText } = fieldsOf(record)
  const { text, reading } = fieldsOf(importedText)
  return typeof text === 'string' && isFields(reading) ? (importedText as ImportedText) : undefined
}

/** Adds the texts of string tables to an imported record, and to each power of a set. */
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
 * Whether a record was imported. Its empty fields have no line in the file, whereas those of a record made in the
 * program get the usual value.
 */
export const isImported = (record: object): boolean => importedTextOf(record) !== undefined

/** Removes the lines of some keys from a text, without leaving empty lines. */
export const withoutLines = (text: string, keys: readonly string[]): string =>
  text.replace(/^[^\S\n]*(\w+)\b.*\n/gm, (line, key: string) => (keys.includes(key) ? '' : line))

/** Returns the record without its imported text, which never changes: each stored version would contain it again. */
export const withoutImportedText = (record: object): object =>
  Object.fromEntries(Object.entries(record).filter(([field]) => field !== 'importedText'))
