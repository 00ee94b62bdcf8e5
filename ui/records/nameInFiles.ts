import { sanitizeIdentifier } from './identifier.ts'
import { importedTextOf } from './importedText.ts'
import { fieldsOf, textOf } from './looseValue.ts'

/** The signs of the names that files have without quotes. Tessmark itself gives no name a hyphen or an apostrophe. */
const PLAIN_NAME = /^[\w'-]+$/

/** Returns a name from a file as it is if it can stand there without quotes, else cleaned. */
export const plainName = (name: unknown): string =>
  PLAIN_NAME.test(textOf(name)) ? textOf(name) : sanitizeIdentifier(name)

/** Marks the name of a record as one from a file, for a record that has no imported text. */
export const withImportedName = <R extends object>(record: R): R & { importedName: string } => ({
  ...record,
  importedName: textOf(fieldsOf(record).name),
})

/**
 * Whether a name is still the one that the record was imported with, and can stay: with a blank or a quote in it, other
 * files could not name the record.
 */
export function hasImportedName(record: object, field = 'name'): boolean {
  const { importedName, [field]: name } = fieldsOf(record)
  const { [field]: before = field === 'name' ? importedName : undefined } = fieldsOf(importedTextOf(record)?.reading)
  return name === before && PLAIN_NAME.test(textOf(name))
}

/**
 * Returns what a record is called in files. An imported name stays as it is until the user changes it, because other
 * files have it too: `X-Ray_Beam`. Any other name is cleaned. `field` is for other names in the record, such as that of
 * its category.
 */
export function nameInFiles(record: object, field = 'name'): string {
  const name = textOf(fieldsOf(record)[field])
  return hasImportedName(record, field) ? name : sanitizeIdentifier(name)
}
