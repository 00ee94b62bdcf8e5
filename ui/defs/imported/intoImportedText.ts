import type { ExportFile } from '#ui/records/exportFile.ts'
import { type ImportedText, importedTextOf } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { recordAsImported } from '#ui/records/recordAsImported.ts'
import { type ImportedKind, importedKeywordsOf } from './importedKinds.ts'
import { withTable } from './withTable.ts'
import { writeIntoText } from './writeIntoText.ts'

type Writer<R, Rest extends readonly unknown[]> = (record: Loose<R>, ...rest: Rest) => ExportFile[]

/**
 * Makes a writer export imported records as they came, except for what has changed since. A form calls the writer at
 * each keystroke, so the files of the record as it was imported are remembered.
 */
export function intoImportedText<R, Rest extends readonly unknown[]>(
  kind: ImportedKind,
  write: Writer<R, Rest>,
): Writer<R, Rest> {
  const keywords = importedKeywordsOf(kind)
  if (!keywords) return write
  const known = new WeakMap<ImportedText, ExportFile[]>()
  return (record, ...rest) => {
    const imported = importedTextOf(fieldsOf(record))
    const files = write(record, ...rest)
    if (!imported) return files
    const before = known.get(imported) ?? write(recordAsImported(kind, imported) as Loose<R>, ...rest)
    known.set(imported, before)
    return withTable(writeIntoText(imported, before, files, keywords), imported)
  }
}
