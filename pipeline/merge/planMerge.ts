import { readSavedText, readTextToExtend } from '#ui/data/savedText.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import type { Replaces } from '#ui/defs/merge/replaces.ts'
import { findSharedFile, isMergedInto, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { isSameText, listNames, pickFromFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { inWords } from '../inWords.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import type { EarlierDeploys, NamedText, PlacedText } from './earlierDeploys.ts'
import { findOverridden } from './findOverridden.ts'
import { joinCreations } from './joinCreations.ts'
import { type Names, createNames, isAddedByDeploy, noteWritten } from './serverNames.ts'
import { isGamesOwn } from './targetOf.ts'

export interface MergePlan {
  /** The files that change, with their new content. */
  files: Map<Place, Uint8Array>
  /** Why nothing may be deployed, in words for the user. */
  conflicts: string[]
  /** The server's own texts under names that are deployed too, now or earlier. */
  originals: PlacedText[]
}

const textOf = (content: Uint8Array) => readSavedText(content).text
export const isOneByte = (content: Uint8Array) => readSavedText(content).encode('é').length === 1
const isTaken = (word: string, name: string, source: string) =>
  `The server has a ${word} of its own named ${name}. Rename yours in ${source}, or take the server's out first if it is an older version of yours.`

/** A name as it is spelled in a text. Names are compared in lower case. */
export function spelledIn(text: string, name: string): string {
  const start = text.toLowerCase().indexOf(name)
  return start < 0 ? name : text.slice(start, start + name.length)
}

function addToFile({ place, content, isOverride, madeUp }: Creation, there: Uint8Array, names: Names) {
  const filename = fileNameOf(place)
  const word = findSharedFile(filename)?.word
  const conflicts: string[] = []
  const newOriginals = new Set<string>()
  const { text, encode } = readTextToExtend(there, content)

  const replaces: Replaces = (name, theirText, ourText) => {
    if (isOverride) return 'override'
    if (names.keptOnServer.has(name)) return false
    if (isAddedByDeploy(names, name)) return !madeUp.has(name) && 'keep-entries'
    if (!names.originals.has(name)) newOriginals.add(name)
    if (word && !madeUp.has(name) && !isSameText(theirText, ourText))
      conflicts.push(isTaken(word, spelledIn(ourText, name), names.sourceOf(name)))
    return false
  }
  const merged = mergeIntoFile(filename, text, textOf(content), replaces)
  return {
    content: merged === text ? there : encode(merged),
    conflicts,
    originals: isOverride
      ? findOverridden(filename, text, textOf(content), names)
      : pickFromFile(filename, text, name => newOriginals.has(name)),
  }
}

function replaceFile({ place, source, content }: Creation, there: Uint8Array, names: Names) {
  const name = fileNameOf(place)
  if (names.keptOnServer.has(name.toLowerCase())) return { content: there, conflicts: [], originals: '' }
  if (isAddedByDeploy(names, name.toLowerCase())) return { content, conflicts: [], originals: '' }
  const isSame = Buffer.compare(there, content) === 0
  return {
    content: isSame ? there : content,
    conflicts: isSame ? [] : [isTaken('file', name, source)],
    originals: textOf(there),
  }
}

function makeFile({ place, content, isOverride }: Creation) {
  const filename = fileNameOf(place)
  // An override needs a block to replace. Only string tables may be new to the server.
  if ((isOverride && !isStringTable(filename)) || isGamesOwn(place))
    throw new Error(`The server has no ${filename} that it could go into.`)
  return { content, conflicts: [], originals: '' }
}

function mergeCreation(creation: Creation, there: Uint8Array | undefined, names: Names) {
  if (!there) return makeFile(creation)
  return isMergedInto(fileNameOf(creation.place))
    ? addToFile(creation, there, names)
    : replaceFile(creation, there, names)
}

/**
 * Merges exported files into the server's files, in their order. The server's own content is replaced only by
 * overrides; another export of the same name is a conflict. Content from earlier deploys is updated, except for
 * `keptOnServer`.
 */
export function planMerge(
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: EarlierDeploys,
  keptOnServer: readonly NamedText[] = [],
): MergePlan {
  const files = new Map<Place, Uint8Array>()
  const conflicts: string[] = []
  const originals = [...earlier.originals]
  const namesAt = createNames(creations, earlier, keptOnServer)
  for (const creation of joinCreations(creations)) {
    const { place, source, content } = creation
    const names = namesAt(place)
    try {
      const there = files.get(place) ?? present.get(place)
      const merged = mergeCreation(creation, there, names)
      conflicts.push(...merged.conflicts)
      files.set(place, merged.content)
      if (merged.originals) {
        originals.push({ place, text: merged.originals, ...(there && isOneByte(there) && { isOneByte: true }) })
        for (const [name, text] of listNames(fileNameOf(place), [merged.originals])) names.originals.set(name, text)
      }
      noteWritten(names.written, fileNameOf(place), textOf(content))
    } catch (error) {
      conflicts.push(`${source}: ${inWords(error)}`)
    }
  }
  // One export may have undone the change of another.
  for (const [place, content] of files) {
    const there = present.get(place)
    if (there && Buffer.compare(there, content) === 0) files.delete(place)
  }
  return { files, conflicts, originals }
}
