import { readSavedText } from '#ui/data/savedText.ts'
import { listParts, pickFromFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import type { PlacedText } from './earlierDeploys.ts'

/**
 * Lists the deployed texts that stay because the export now has only a made-up text for them. They are remembered, so
 * that they can be removed once the record is deleted.
 */
export function listKeptWritten(
  creations: readonly Creation[],
  written: readonly PlacedText[],
  contentOf: (place: Place) => Uint8Array | undefined,
): PlacedText[] {
  const madeUp = new Map<Place, ReadonlySet<string>>()
  for (const { place, madeUp: names } of creations) {
    if (names.size > 0) madeUp.set(place, new Set([...(madeUp.get(place) ?? []), ...names]))
  }
  return written.flatMap(({ place, text }) => {
    const names = madeUp.get(place)
    if (!names) return []
    const filename = fileNameOf(place)
    const there = listParts(filename, [readSavedText(contentOf(place) ?? new Uint8Array()).text])
    const isThere = ([name, [part = '']]: [string, readonly string[]]) =>
      names.has(name) && there.get(name)?.includes(part)
    const kept = pickFromFile(filename, text, (_, block) => [...listParts(filename, [block])].some(isThere))
    return kept ? { place, text: kept } : []
  })
}
