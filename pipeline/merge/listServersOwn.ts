import { savedTextOf } from '#ui/data/savedText.ts'
import { listNames } from '#ui/defs/merge/fileParts.ts'
import { isSameText } from '#ui/defs/merge/sameText.ts'
import { isSharedList, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type EarlierDeploys, type PlacedText, textsAt } from './earlierDeploys.ts'
import { textsOrFileNames } from './groupByFolder.ts'

/** The names in a file of the server. A damaged one has none: nothing is changed there, so it is no reason to stop. */
function namesIn(filename: string, content: Uint8Array | undefined): ReadonlyMap<string, string> {
  try {
    return listNames(filename, [savedTextOf(content)])
  } catch {
    return new Map()
  }
}

/**
 * Lists what is no longer exported, but stays since it is the server's own: users may expect a power to go that they
 * have dropped from a set. Texts and shared lists are left out, because nobody thinks of them as content.
 */
export function listServersOwn(
  exported: readonly PlacedText[],
  { thisFolder, others, originals }: EarlierDeploys,
  contentOf: (place: Place) => Uint8Array | undefined,
): string[] {
  const places = new Set(thisFolder.files.map(({ place }) => place).filter(place => !isStringTable(fileNameOf(place))))
  return [...places].flatMap(place => {
    const filename = fileNameOf(place)
    const kept = listNames(filename, textsAt([...exported, ...others], place))
    const ownTexts = listNames(filename, textsAt(originals, place))
    const gone = [...listNames(filename, textsAt(thisFolder.files, place)).keys()].filter(
      name => ownTexts.has(name) && !kept.has(name) && !isSharedList(filename, name),
    )
    if (gone.length === 0) return []
    const there = namesIn(filename, contentOf(place))
    const staying = gone
      .map(name => ({ place, name, text: there.get(name) ?? '' }))
      .filter(({ name, text }) => isSameText(text, ownTexts.get(name) ?? ''))
    return textsOrFileNames(staying)
  })
}
