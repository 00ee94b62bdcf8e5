import { readSavedText } from '#ui/data/savedText.ts'
import { isListHead, isSharedList } from '#ui/defs/merge/sharedFiles.ts'
import { dropFromFile, dropWrittenAgain, listNames } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { NamedText, PlacedText } from './brought.ts'
import type { Creation } from './planMerge.ts'

type Drop = typeof dropFromFile
type Names = ReadonlyMap<Place, ReadonlySet<string>>

/** Removes names from notes, and the notes that have no other. */
const forget = (notes: readonly PlacedText[], names: Names, drop: Drop): PlacedText[] =>
  notes.flatMap(note => {
    const filename = fileNameOf(note.place)
    const text = drop(filename, note.text, name => names.get(note.place)?.has(name) ?? false)
    return text && listNames(filename, [text]).size > 0 ? { ...note, text } : []
  })

function namesByPlace(texts: Iterable<Pick<NamedText, 'place' | 'name'>>): Names {
  const names = new Map<Place, Set<string>>()
  for (const { place, name } of texts) names.set(place, (names.get(place) ?? new Set()).add(name))
  return names
}

/** Forgets what was taken out of the server. */
export const forgetTaken = (notes: readonly PlacedText[], taken: readonly NamedText[]): PlacedText[] =>
  forget(notes, namesByPlace(taken), dropFromFile)

/** What stands above the entries of a list that many records write into. Only an override replaces it. */
const isHeadOfMany = (filename: string, name: string, text: string) =>
  isSharedList(filename, name) && isListHead(filename, text)

/**
 * Returns a function that forgets what the present exports write again. An earlier text is no longer ours: if the server
 * has it, somebody went back to it. What an import has made up is not written where there is something.
 */
export function createForgetter(creations: readonly Creation[]) {
  const written = namesByPlace(
    creations.flatMap(({ place, content, madeUp }) =>
      [...listNames(fileNameOf(place), [readSavedText(content).text])]
        .filter(([name, text]) => !madeUp.has(name) && !isHeadOfMany(fileNameOf(place), name, text))
        .map(([name]) => ({ place, name })),
    ),
  )
  return (notes: readonly PlacedText[]) => forget(notes, written, dropWrittenAgain)
}
