import { savedTextOf } from '#ui/data/savedText.ts'
import { type Parts, listParts, pickFromFile } from '#ui/defs/merge/fileParts.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import { type EarlierDeploys, type PlacedText, textsAt } from './earlierDeploys.ts'
import { inServerFile } from './inServerFile.ts'

/**
 * Lists the deployed texts that stay because the export now has only a made-up text for them, or because another folder
 * exports another text of that name. They are remembered, so that they can be removed later. What the server has as its
 * own isn't among them.
 */
export function listKeptWritten(
  creations: readonly Creation[],
  { thisFolder, others, originals }: EarlierDeploys,
  contentOf: (place: Place) => Uint8Array | null | undefined,
): PlacedText[] {
  const madeUp = new Map<Place, ReadonlySet<string>>()
  for (const { place, madeUp: names } of creations) {
    if (names.size > 0) madeUp.set(place, new Set([...(madeUp.get(place) ?? []), ...names]))
  }

  /** What other folders export into a file, what it has, and what of that is its own. A large file is read once. */
  const files = new Map<Place, { fromOthers: Parts; there: Parts; own: Parts }>()
  function readFile(place: Place) {
    const filename = fileNameOf(place)
    const fromOthers = listParts(filename, textsAt(others, place))
    const isNeeded = madeUp.has(place) || fromOthers.size > 0
    const texts = isNeeded ? [savedTextOf(contentOf(place) ?? undefined)] : []
    const there = inServerFile(place, () => listParts(filename, texts))
    const file = { fromOthers, there, own: listParts(filename, isNeeded ? textsAt(originals, place) : []) }
    files.set(place, file)
    return file
  }

  return thisFolder.files.flatMap(({ place, text }) => {
    const filename = fileNameOf(place)
    const names = madeUp.get(place)
    const { fromOthers, there, own } = files.get(place) ?? readFile(place)
    if (there.size === 0) return []
    const isKept = ([name, [part = '']]: [string, readonly string[]]) =>
      (names?.has(name) || fromOthers.get(name)?.includes(part) === false) &&
      there.get(name)?.includes(part) &&
      !own.get(name)?.includes(part)
    const kept = pickFromFile(filename, text, (_, block) => [...listParts(filename, [block])].some(isKept))
    return kept ? { place, text: kept } : []
  })
}
