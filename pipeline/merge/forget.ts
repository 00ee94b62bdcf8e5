import { readSavedText } from '#ui/data/savedText.ts'
import { dropFromFile, dropWrittenAgain, listNames } from '#ui/defs/merge/fileParts.ts'
import { isSharedHead } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import type { NamedText, PlacedText } from './earlierDeploys.ts'

type Drop = typeof dropFromFile
type Names = ReadonlyMap<Place, ReadonlySet<string>>

/** Removes names from remembered texts, and the texts that have no other names. */
const forget = (remembered: readonly PlacedText[], names: Names, drop: Drop): PlacedText[] =>
  remembered.flatMap(placed => {
    const filename = fileNameOf(placed.place)
    const text = drop(filename, placed.text, name => names.get(placed.place)?.has(name) ?? false)
    return text && listNames(filename, [text]).size > 0 ? { ...placed, text } : []
  })

function namesByPlace(texts: Iterable<Pick<NamedText, 'place' | 'name'>>): Names {
  const names = new Map<Place, Set<string>>()
  for (const { place, name } of texts) names.set(place, (names.get(place) ?? new Set()).add(name))
  return names
}

/** Forgets the texts that are removed from the server. */
export const forgetRemoved = (remembered: readonly PlacedText[], removed: readonly NamedText[]): PlacedText[] =>
  forget(remembered, namesByPlace(removed), dropFromFile)

/** Forgets the texts under some names. Lists keep their other entries. */
export const forgetWritten = (remembered: readonly PlacedText[], written: readonly NamedText[]): PlacedText[] =>
  forget(remembered, namesByPlace(written), dropWrittenAgain)

/**
 * Returns a function that forgets the earlier texts of names that are exported again. If the server has such a text
 * later, somebody has put it back. Texts that an import has made up don't count, since they replace nothing. Neither do
 * the lines above a shared list, which only an override replaces, unless the notes are of a folder that is gone.
 */
export function createForgetter(creations: readonly Creation[]) {
  const written = creations.flatMap(({ place, content, madeUp }) =>
    [...listNames(fileNameOf(place), [readSavedText(content).text])]
      .filter(([name]) => !madeUp.has(name))
      .map(([name, text]) => ({ place, name, text })),
  )
  const names = namesByPlace(written.filter(({ place, name, text }) => !isSharedHead(fileNameOf(place), name, text)))
  const allNames = namesByPlace(written)
  return (remembered: readonly PlacedText[], isOfGone = false) =>
    forget(remembered, isOfGone ? allNames : names, dropWrittenAgain)
}
