import type { NamedText } from './earlierDeploys.ts'
import { definitionKey, findDefined } from './findDefined.ts'
import type { ServerFiles } from './openServerFiles.ts'

/** Finds the files that now have some blocks and lines of the server, since people move definitions to other files. */
export async function followMoves<T extends NamedText>(
  files: ServerFiles,
  texts: readonly T[],
  known: readonly NamedText[] = [],
): Promise<T[]> {
  const usual: T[] = []
  for (const text of texts) usual.push({ ...text, place: await files.placeOf(text.place) })
  const found = await findDefined(files, usual, known)
  return usual.map(text => ({ ...text, place: found.get(definitionKey(text.place, text.name)) ?? text.place }))
}
