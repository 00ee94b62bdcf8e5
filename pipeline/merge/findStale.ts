import { savedTextOf } from '#ui/data/savedText.ts'
import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { fileNameOf } from '../places.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import type { NamedText } from './earlierDeploys.ts'
import { listDefined } from './findDefined.ts'

/** The words of a definition file without its comments. Of a path, only the last part matters. */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .replace(/\/\/.*/g, '')
    .match(/[^\s"'`,;(){}<>=!$@/\\]+/g) ?? []

/** The names by which other files refer to a text. A class has another name than its file. */
const namesOf = ({ name, text }: NamedText) =>
  [fileNameOf(name), name.endsWith('.def') && /\bname\s+"?([\w.]+)/i.exec(text)?.[1]?.toLowerCase()].filter(Boolean)

/**
 * Finds the exported files that still refer to removed content, since they were exported before it was renamed or
 * deleted. For example, the powers of a set name the counter of a stack mechanic.
 */
export function findStale(creations: readonly Creation[], removed: readonly NamedText[]): string[] {
  const names = new Set(removed.flatMap(namesOf))
  if (names.size === 0) return []
  // A token may have become salvage, and a class and a powerset both export the name of their category.
  for (const creation of creations) for (const name of listDefined(exportedTextOf(creation))) names.delete(name)
  const naming = creations.filter(
    ({ source, content }) => !isStringTable(source) && wordsOf(savedTextOf(content)).some(word => names.has(word)),
  )
  return [...new Set(naming.map(({ source }) => source))].toSorted()
}
