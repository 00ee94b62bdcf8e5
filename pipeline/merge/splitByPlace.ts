import { readSavedText } from '#ui/data/savedText.ts'
import { reviseFile } from '#ui/defs/merge/fileParts.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import type { PlacedText } from './earlierDeploys.ts'
import { definitionKey, listDefined } from './findDefined.ts'
import type { ServerFiles } from './openServerFiles.ts'

/** Splits a text by the files of the server that its definitions belong to. */
function split<T extends PlacedText>(placed: T, placeOf: (name: string) => Place): T[] {
  const places = new Set(listDefined(placed).map(placeOf))
  const [only = placed.place] = places
  if (places.size <= 1) return [{ ...placed, place: only }]
  return Array.from(places, place => ({
    ...placed,
    place,
    text: reviseFile(fileNameOf(placed.place), placed.text, (name, part) => (placeOf(name) === place ? part : '')),
  }))
}

/** Splits an export by the files that it goes into. `found` has those that the server defines in another file. */
export function splitByPlace(creation: Creation, found: ReadonlyMap<string, Place>): Creation[] {
  const { text, encode } = readSavedText(creation.content)
  const parts = split(
    { place: creation.place, text },
    name => found.get(definitionKey(creation.place, name)) ?? creation.place,
  )
  return parts.map(part => ({
    ...creation,
    place: part.place,
    ...(part.text !== text && { content: encode(part.text) }),
  }))
}

/**
 * Returns a function that moves notes about deployed texts to other files, where somebody has moved the definitions
 * themselves on the server.
 */
export function createMoveFollower(creations: readonly Creation[], { headersAt }: ServerFiles) {
  const places = new Map(
    creations.flatMap(creation =>
      listDefined(exportedTextOf(creation)).map(name => [definitionKey(creation.place, name), creation.place]),
    ),
  )
  return (notes: readonly PlacedText[]): PlacedText[] =>
    notes.flatMap(note => {
      const { place } = note
      const there = headersAt(place)
      return split(note, name => (there.has(name) ? place : (places.get(definitionKey(place, name)) ?? place)))
    })
}
