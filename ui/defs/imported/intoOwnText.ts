import { importedTextOf } from '#ui/records/importedText.ts'
import { writeIntoBlock } from './writeIntoText.ts'

const isSameText = (before: string, after: string) => before === after

/**
 * Writes a record that is a single block without string tables. An imported one keeps the text that has not changed.
 */
export function intoOwnText<R extends object>(record: R, keyword: string, write: (record: R) => string): string {
  const after = write(record)
  const importedText = importedTextOf(record)
  const before = importedText && write({ ...record, ...importedText.reading, importedText })
  return (before && writeIntoBlock(importedText.text, before, after, [keyword], isSameText)) ?? after
}
