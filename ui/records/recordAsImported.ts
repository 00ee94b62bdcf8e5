import { CONTENT_READERS } from './contentReaders.ts'
import type { ImportedText } from './importedText.ts'

const readers: ReadonlyMap<string, (stored: object) => object> = new Map(Object.entries(CONTENT_READERS))

const known = new WeakMap<ImportedText, object>()

/** An imported record as it was when it came in: the same object each time, so that what is made of it can be kept. */
export function recordAsImported(kind: string, imported: ImportedText): object {
  const before = known.get(imported)
  if (before) return before
  const read = readers.get(kind) ?? (stored => stored)
  const record = read({ ...imported.reading, importedText: imported })
  known.set(imported, record)
  return record
}
