import { readSavedText } from '#ui/data/savedText.ts'
import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { fileNameOf } from '../places.ts'
import type { NamedText } from './brought.ts'
import type { Creation } from './planMerge.ts'

/** The words of a definition file but for its comments. A path counts as the name of its file. */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .replace(/\/\/.*/g, '')
    .match(/[^\s"'`,;(){}<>=!$@/\\]+/g) ?? []

/** What others call a text: by its name, and a class by the name that its file gives it. */
const namesOf = ({ name, text }: NamedText) =>
  [fileNameOf(name), name.endsWith('.def') && /\bname\s+"?([\w.]+)/i.exec(text)?.[1]?.toLowerCase()].filter(Boolean)

/**
 * Finds the exported files that still name what was taken out of the server. They were exported before that was renamed
 * or deleted: a stack mechanic, for one, writes its effect into the powers of a set.
 */
export function findStale(creations: readonly Creation[], taken: readonly NamedText[]): string[] {
  const names = new Set(taken.flatMap(namesOf))
  if (names.size === 0) return []
  const naming = creations.filter(
    ({ source, content }) =>
      !isStringTable(source) && wordsOf(readSavedText(content).text).some(word => names.has(word)),
  )
  return naming.map(({ source }) => source).toSorted()
}
