import { listNames } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type Earlier, type NamedText, listOurs, textsAt } from './brought.ts'
import { findSource } from './joinCreations.ts'
import type { Creation } from './planMerge.ts'

/** The names in a file of the server. */
export interface Names {
  /** What came from exports, with all texts that it had. */
  written: Map<string, string[]>
  /** What the server has of its own. */
  stood: ReadonlySet<string>
  /** What others have changed, and stays as they left it. */
  staying: ReadonlySet<string>
  /** The export that brings a name. */
  sourceOf: (name: string) => string
}

export const isOurs = ({ written, stood }: Names, name: string) => written.has(name) && !stood.has(name)

export function noteWritten(written: Map<string, string[]>, filename: string, text: string) {
  for (const [name, part] of listNames(filename, [text])) {
    const known = written.get(name)
    if (known) known.push(part)
    else written.set(name, [part])
  }
}

/** Remembers the names of each place, since many exports go into the same one. */
export function createNames(creations: readonly Creation[], earlier: Earlier, staying: readonly NamedText[]) {
  const known = new Map<Place, Names & { stood: Set<string> }>()
  const deployed = [...listOurs(earlier), ...earlier.others]
  return (place: Place) => {
    const filename = fileNameOf(place)
    const names = known.get(place) ?? {
      written: new Map<string, string[]>(),
      stood: new Set(listNames(filename, textsAt(earlier.stood, place)).keys()),
      staying: new Set(staying.filter(text => text.place === place).map(({ name }) => name)),
      sourceOf: (name: string) => findSource(creations, place, name),
    }
    if (!known.has(place)) for (const text of textsAt(deployed, place)) noteWritten(names.written, filename, text)
    known.set(place, names)
    return names
  }
}
