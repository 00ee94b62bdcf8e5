import { listNames } from '#ui/defs/merge/fileParts.ts'
import { findMadeUp } from '#ui/defs/merge/madeUp.ts'
import { type ExportNote, NOTES_FOLDER, readExportNote } from '#ui/export/write/exportNotes.ts'
import { fileNameOf } from '../places.ts'

const NOTE = new RegExp(`^(.*/)?${NOTES_FOLDER}/[^/]+\\.json$`)

/** What one export has written into a file, and which of its texts an import has made up. */
interface Export extends Pick<ExportNote, 'madeUp'> {
  content: string
}

/**
 * Returns a function that finds the names in an exported file whose text an import has made up. A name doesn't count if
 * another record has a real text for it.
 */
export async function createMadeUpFinder(paths: readonly string[], read: (path: string) => Promise<string>) {
  const exports = new Map<string, Export[]>()
  const notes = paths.filter(path => NOTE.test(path))
  const texts = await Promise.all(notes.map(read))
  for (const [index, path] of notes.entries()) {
    const folder = NOTE.exec(path)?.[1] ?? ''
    const { files = [], madeUp } = readExportNote(texts[index] ?? '') ?? {}
    for (const file of files) {
      const key = `${folder}${file.path}`.toLowerCase()
      exports.set(key, [...(exports.get(key) ?? []), { content: file.content, madeUp }])
    }
  }
  return (path: string, text: string): ReadonlySet<string> => {
    const written = exports.get(path.toLowerCase()) ?? []
    const filename = fileNameOf(path)
    const names = new Set(written.flatMap(({ madeUp }) => [...findMadeUp(filename, text, madeUp)]))
    if (names.size === 0) return names
    for (const { content, madeUp } of written) {
      const own = findMadeUp(filename, content, madeUp)
      for (const name of listNames(filename, [content]).keys()) if (!own.has(name)) names.delete(name)
    }
    return names
  }
}
