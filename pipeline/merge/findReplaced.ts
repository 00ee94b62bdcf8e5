import { readSavedText } from '#ui/data/savedText.ts'
import { findSharedFile, isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { pickFromFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type Earlier, type NamedText, type PlacedText, listOurs, textsAt } from './brought.ts'
import { isOneByte } from './planMerge.ts'

const linesOf = (text: string) =>
  new Set(
    text
      .split('\n')
      .map(line => line.trim())
      .filter(Boolean),
  )

/** Whether a text is one of ours with some changes. */
function isVersionOf(theirs: string, ours: string): boolean {
  const known = linesOf(ours)
  const lines = [...linesOf(theirs)]
  return lines.filter(line => known.has(line)).length * 2 >= lines.length
}

/**
 * Finds what is not ours among the texts that ours replace: a new build of the game may have a power of the same name.
 * Values that somebody has tuned in a text of ours go with it. So do entries of lists and lines of string tables.
 */
export function findReplaced(
  asked: readonly NamedText[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: Earlier,
): PlacedText[] {
  return asked.flatMap(({ place, name }) => {
    const filename = fileNameOf(place)
    const there = present.get(place)
    if (!there || (isMergedInto(filename) && !findSharedFile(filename)?.word)) return []
    const pick = (text: string) => pickFromFile(filename, text, other => other === name)
    const text = pick(readSavedText(there).text)
    if (isVersionOf(text, textsAt(listOurs(earlier), place).map(pick).join(''))) return []
    return { place, text, ...(isOneByte(there) && { isOneByte: true }) }
  })
}
