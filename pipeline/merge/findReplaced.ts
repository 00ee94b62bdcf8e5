import { readSavedText } from '#ui/data/savedText.ts'
import { pickFromFile } from '#ui/defs/merge/fileParts.ts'
import { findSharedFile, isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type EarlierDeploys, type NamedText, type PlacedText, listDeployed, textsAt } from './earlierDeploys.ts'
import { isOneByte } from './encodeAsBefore.ts'

const linesOf = (text: string) =>
  new Set(
    text
      .split('\n')
      .map(line => line.trim())
      .filter(Boolean),
  )

/** Whether a text is a deployed one with some changes: at least half of its lines are the same. */
function isVersionOf(text: string, deployed: string): boolean {
  const known = linesOf(deployed)
  const lines = [...linesOf(text)]
  return lines.filter(line => known.has(line)).length * 2 >= lines.length
}

/**
 * Finds the texts to restore later, among those that the user lets a deploy replace: other people's own, such as a power
 * of the same name in a new build of the game. A deployed text in which somebody has changed some values isn't one, and
 * neither are entries of lists and lines of string tables.
 */
export function findReplaced(
  asked: readonly NamedText[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: EarlierDeploys,
): PlacedText[] {
  // The server's own texts are known already.
  return asked.flatMap(({ place, name, isServersOwn, from }) => {
    if (isServersOwn || from !== undefined) return []
    const filename = fileNameOf(place)
    const there = present.get(place)
    const kind = findSharedFile(filename)
    if (!there || (kind ? kind.entries : isMergedInto(filename))) return []
    const pick = (text: string) => pickFromFile(filename, text, other => other === name)
    const text = pick(readSavedText(there).text)
    if (isVersionOf(text, textsAt(listDeployed(earlier), place).map(pick).join(''))) return []
    return { place, text, ...(isOneByte(there) && { isOneByte: true }) }
  })
}
