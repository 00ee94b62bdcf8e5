import { type ImportedText, importedTextOf } from '#ui/records/importedText.ts'
import { writeIntoBlock } from './writeIntoText.ts'

const asImported = <R extends object>(record: R, importedText: ImportedText): R => ({
  ...record,
  ...importedText.reading,
  importedText,
})

const isSameText = (before: string, after: string) => before === after

/**
 * Writes a record that is a single block without string tables. An imported one keeps the text that has not changed.
 */
export function intoOwnText<R extends object>(record: R, keyword: string, write: (record: R) => string): string {
  const after = write(record)
  const imported = importedTextOf(record)
  const before = imported && write(asImported(record, imported))
  return (before && writeIntoBlock(imported.text, before, after, [keyword], isSameText)) ?? after
}

/** Whether a record was imported and has not changed since. */
export function isUntouched<R extends object>(record: R, write: (record: R) => string): boolean {
  const imported = importedTextOf(record)
  return imported !== undefined && write(asImported(record, imported)) === write(record)
}
