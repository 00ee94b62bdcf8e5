import { readSavedText } from '#ui/data/savedText.ts'
import { reviseFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import { definitionKey, listDefined } from './findDefined.ts'

/** Splits an export by the files that it goes into. `found` has those that the server defines in another file. */
export function splitByPlace(creation: Creation, found: ReadonlyMap<string, Place>): Creation[] {
  const { place, content } = creation
  const { text, encode } = readSavedText(content)
  const placeOf = (name: string) => found.get(definitionKey(place, name)) ?? place
  const places = new Set(listDefined({ place, text }).map(placeOf))
  const [only = place] = places
  if (places.size <= 1) return [{ ...creation, place: only }]
  return Array.from(places, other => {
    const part = reviseFile(fileNameOf(place), text, (name, there) => (placeOf(name) === other ? there : ''))
    return { ...creation, place: other, content: encode(part) }
  })
}
