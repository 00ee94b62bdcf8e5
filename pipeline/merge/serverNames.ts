import { listNames, listParts } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type Earlier, type NamedText, listOurs, textsAt } from './brought.ts'
import { findSource } from './joinCreations.ts'
import type { Creation } from './planMerge.ts'

/** The names in a file of the server. */
export interface Names {
  /** What came from exports, with all texts that it had. They have single spaces between their words. */
  written: Map<string, string[]>
  /** What the server has of its own. */
  stood: ReadonlyMap<string, string>
  /** What others have changed, and stays as they left it. */
  staying: ReadonlySet<string>
  /** The export that brings a name. */
  sourceOf: (name: string) => string
}

export const isOurs = ({ written, stood }: Names, name: string) => written.has(name) && !stood.has(name)

export function noteWritten(written: Map<string, string[]>, filename: string, text: string) {
  for (const [name, parts] of listParts(filename, [text])) written.set(name, [...(written.get(name) ?? []), ...parts])
}

/** Remembers the names of each place, since many exports go into the same one. */
export function createNames(creations: readonly Creation[], earlier: Earlier, staying: readonly NamedText[]) {
  const known = new Map<Place, Names & { stood: Map<string, string> }>()
  const deployed = [...listOurs(earlier), ...earlier.others]
  return (place: Place) => {
    const filename = fileNameOf(place)
    const names = known.get(place) ?? {
      written: new Map<string, string[]>(),
      stood: new Map(listNames(filename, textsAt(earlier.stood, place))),
      staying: new Set(staying.filter(text => text.place === place).map(({ name }) => name)),
      sourceOf: (name: string) => findSource(creations, place, name),
    }
    if (!known.has(place)) for (const text of textsAt(deployed, place)) noteWritten(names.written, filename, text)
    known.set(place, names)
    return names
  }
}
