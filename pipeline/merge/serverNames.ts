import { listNames, listParts } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import { type EarlierDeploys, type NamedText, listDeployed, textsAt } from './earlierDeploys.ts'
import { findSource } from './joinCreations.ts'

/** What is known about the names in a file of the server. */
export interface Names {
  /** The texts that were deployed under each name, with single spaces between words. */
  written: Map<string, string[]>
  /** The server's own texts. */
  originals: ReadonlyMap<string, string>
  /** The names whose text on the server must not be replaced, since somebody has changed it. */
  keptOnServer: ReadonlySet<string>
  /** Returns the path of the export that has a name. */
  sourceOf: (name: string) => string
}

/** Whether the server has a name only because it was deployed. */
export const isAddedByDeploy = ({ written, originals }: Names, name: string) =>
  written.has(name) && !originals.has(name)

export function noteWritten(written: Map<string, string[]>, filename: string, text: string) {
  for (const [name, parts] of listParts(filename, [text])) written.set(name, [...(written.get(name) ?? []), ...parts])
}

/** Returns a function that lists the names at a place. They are read once, since many exports go into the same file. */
export function createNames(
  creations: readonly Creation[],
  earlier: EarlierDeploys,
  keptOnServer: readonly NamedText[],
) {
  const known = new Map<Place, Names & { originals: Map<string, string> }>()
  const deployed = [...listDeployed(earlier), ...earlier.others]
  return (place: Place) => {
    const filename = fileNameOf(place)
    const names = known.get(place) ?? {
      written: new Map<string, string[]>(),
      originals: new Map(listNames(filename, textsAt(earlier.originals, place))),
      keptOnServer: new Set(keptOnServer.filter(text => text.place === place).map(({ name }) => name)),
      sourceOf: (name: string) => findSource(creations, place, name),
    }
    if (!known.has(place)) for (const text of textsAt(deployed, place)) noteWritten(names.written, filename, text)
    known.set(place, names)
    return names
  }
}
