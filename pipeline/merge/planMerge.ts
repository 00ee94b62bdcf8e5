import { readSavedText, readTextToExtend, savedTextOf } from '#ui/data/savedText.ts'
import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { listNames } from '#ui/defs/merge/fileParts.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import type { Replaces } from '#ui/defs/merge/replaces.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { inWords } from '../inWords.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import type { NamedText } from './earlierDeploys.ts'
import { inServerFile } from './inServerFile.ts'
import { isGamesOwn } from './targetOf.ts'

export interface MergePlan {
  /** The files that change, with their new content. */
  files: Map<Place, Uint8Array>
  /** Why nothing may be deployed, in words for the user. */
  conflicts: string[]
}

/** The names on the server that a merge may replace. All others are only added. */
type IsReplaced = (place: Place, name: string) => boolean

function createNameFinder(texts: readonly NamedText[]): IsReplaced {
  const known = new Set(texts.map(({ place, name }) => `${place}\n${name}`))
  return (place, name) => known.has(`${place}\n${name}`)
}

function addToFile({ place, content }: Creation, there: Uint8Array, isReplaced: IsReplaced) {
  const { text, encode } = readTextToExtend(there, content)
  const replaces: Replaces = name => isReplaced(place, name) && 'keep-entries'
  const merged = mergeIntoFile(fileNameOf(place), text, savedTextOf(content), replaces)
  return merged === text ? there : inServerFile(place, () => encode(merged))
}

function replaceFile({ place, content }: Creation, there: Uint8Array, isReplaced: IsReplaced) {
  if (!isReplaced(place, fileNameOf(place).toLowerCase())) return there
  const { text, encode } = readSavedText(there)
  return encode(withLineEndsOf(text, savedTextOf(content)))
}

function makeFile({ place, content }: Creation) {
  if (isGamesOwn(place)) throw new Error(`The server has no ${fileNameOf(place)} that it could go into.`)
  return content
}

function mergeCreation(creation: Creation, there: Uint8Array | undefined, isReplaced: IsReplaced): Uint8Array {
  if (!there) return makeFile(creation)
  const merge = isMergedInto(fileNameOf(creation.place)) ? addToFile : replaceFile
  return merge(creation, there, isReplaced)
}

/**
 * Merges exported files into the server's files, in their order. They replace only the names in `replaced`.
 */
export function planMerge(
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  replaced: readonly NamedText[],
): MergePlan {
  const files = new Map<Place, Uint8Array>()
  const conflicts: string[] = []
  const isReplaced = createNameFinder(replaced)
  for (const creation of creations) {
    const { place, source, content } = creation
    const filename = fileNameOf(place)
    const there = files.get(place) ?? present.get(place)
    // Some exports have a string table without texts.
    if (!there && isMergedInto(filename) && listNames(filename, [savedTextOf(content)]).size === 0) continue
    try {
      files.set(place, mergeCreation(creation, there, isReplaced))
    } catch (error) {
      conflicts.push(`${source}: ${inWords(error)}`)
    }
  }
  // One export may have undone the change of another.
  for (const [place, content] of files) {
    const there = present.get(place)
    if (there && Buffer.compare(there, content) === 0) files.delete(place)
  }
  return { files, conflicts }
}
