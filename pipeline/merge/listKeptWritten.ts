import { readSavedText } from '#ui/data/savedText.ts'
import { listParts, pickFromFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { PlacedText } from './brought.ts'
import type { Creation } from './planMerge.ts'

/**
 * What an earlier deploy has written, and stays since the present export has only made-up texts for it. It has to be
 * remembered: once the record is deleted, it can go.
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
