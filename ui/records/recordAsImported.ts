import { CONTENT_READERS } from './contentReaders.ts'
import type { ImportedText } from './importedText.ts'

const readers: ReadonlyMap<string, (stored: object) => object> = new Map(Object.entries(CONTENT_READERS))

const known = new WeakMap<ImportedText, object>()

/**
 * Returns an imported record as it was at the import. It is the same object each time, so that results made from it can
 * be cached.
 */
export function recordAsImported(kind: string, imported: ImportedText): object {
  const before = known.get(imported)
  if (before) return before
  const read = readers.get(kind) ?? (stored => stored)
  const record = read({ ...imported.reading, importedText: imported })
  known.set(imported, record)
  return record
}
