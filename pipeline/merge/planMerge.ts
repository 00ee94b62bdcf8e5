import { readSavedText } from '#ui/data/savedText.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import type { Replaces } from '#ui/defs/merge/replaces.ts'
import { findSharedFile, isMergedInto, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { isSameText, listNames, pickFromFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { inWords } from '../inWords.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Earlier, NamedText, PlacedText } from './brought.ts'
import { findCovered } from './findCovered.ts'
import { joinCreations } from './joinCreations.ts'
import { type Names, createNames, isOurs, noteWritten } from './serverNames.ts'
import { isGamesOwn } from './targetOf.ts'

/** An exported file with the place that it goes to. */
export interface Creation {
  /** Its path below the folder of exports, for words to the user. */
  source: string
  place: Place
  content: Uint8Array
  /** Whether it replaces what the game has under the same names. */
  isOverride: boolean
  /** The names that only an import has made up. They are added where the server has nothing. */
  madeUp: ReadonlySet<string>
}

export interface MergePlan {
  /** The files that change, with their new content. */
  files: Map<Place, Uint8Array>
  /** Why nothing may be deployed, in words for the user. */
  conflicts: string[]
  /** The server's own texts under the names that were deployed to it, now or earlier. */
  stood: PlacedText[]
}

const textOf = (content: Uint8Array) => readSavedText(content).text
export const isOneByte = (content: Uint8Array) => readSavedText(content).encode('é').length === 1
const isTaken = (word: string, name: string, source: string) =>
  `The server has a ${word} of its own named ${name}. Rename yours in ${source}.`

/** A name in the spelling of its author. */
export function spelledIn(text: string, name: string): string {
  const start = text.toLowerCase().indexOf(name)
  return start < 0 ? name : text.slice(start, start + name.length)
}

function addToFile({ place, content, isOverride, madeUp }: Creation, there: Uint8Array, names: Names) {
  const filename = fileNameOf(place)
  const word = findSharedFile(filename)?.word
  const conflicts: string[] = []
  const theirOwn = new Set<string>()
  const { text, encode } = readSavedText(there)

  const replaces: Replaces = (name, theirText, ourText) => {
    if (isOverride) return 'whole'
    if (names.staying.has(name)) return false
    if (isOurs(names, name)) return !madeUp.has(name) && 'alone'
    if (!names.stood.has(name)) theirOwn.add(name)
    if (word && !madeUp.has(name) && !isSameText(theirText, ourText))
      conflicts.push(isTaken(word, spelledIn(ourText, name), names.sourceOf(name)))
    return false
  }
  const merged = mergeIntoFile(filename, text, textOf(content), replaces)
  return {
    content: merged === text ? there : encode(merged),
    conflicts,
    stood: isOverride
      ? findCovered(filename, text, textOf(content), names)
      : pickFromFile(filename, text, name => theirOwn.has(name)),
  }
}

function replaceFile({ place, source, content }: Creation, there: Uint8Array, names: Names) {
  const name = fileNameOf(place)
  if (names.staying.has(name.toLowerCase())) return { content: there, conflicts: [], stood: '' }
  if (isOurs(names, name.toLowerCase())) return { content, conflicts: [], stood: '' }
  const isSame = Buffer.compare(there, content) === 0
  return {
    content: isSame ? there : content,
    conflicts: isSame ? [] : [isTaken('file', name, source)],
    stood: textOf(there),
  }
}

function makeFile({ place, content, isOverride }: Creation) {
  const filename = fileNameOf(place)
  // A string table may be new to the server, but a block that replaces another can't be.
  if ((isOverride && !isStringTable(filename)) || isGamesOwn(place))
    throw new Error(`The server has no ${filename} that it could go into.`)
  return { content, conflicts: [], stood: '' }
}

function mergeCreation(creation: Creation, there: Uint8Array | undefined, names: Names) {
  if (!there) return makeFile(creation)
  return isMergedInto(fileNameOf(creation.place))
    ? addToFile(creation, there, names)
    : replaceFile(creation, there, names)
}

/**
 * Merges exported files into the server's, in their order. The server's own content is never replaced: a name that it
 * already uses is a conflict. Content from earlier deploys or files is updated, except for what others have changed and
 * the user wants to keep.
 */
export function planMerge(
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: Earlier,
  staying: readonly NamedText[] = [],
): MergePlan {
  const files = new Map<Place, Uint8Array>()
  const conflicts: string[] = []
  const stood = [...earlier.stood]
  const namesAt = createNames(creations, earlier, staying)
  for (const creation of joinCreations(creations)) {
    const { place, source, content } = creation
    const names = namesAt(place)
    try {
      const there = files.get(place) ?? present.get(place)
      const merged = mergeCreation(creation, there, names)
      conflicts.push(...merged.conflicts)
      files.set(place, merged.content)
      if (merged.stood) {
        stood.push({ place, text: merged.stood, ...(there && isOneByte(there) && { isOneByte: true }) })
        for (const [name, text] of listNames(fileNameOf(place), [merged.stood])) names.stood.set(name, text)
      }
      noteWritten(names.written, fileNameOf(place), textOf(content))
    } catch (error) {
      conflicts.push(`${source}: ${inWords(error)}`)
    }
  }
  // A later export may have restored what an earlier one has changed.
  for (const [place, content] of files) {
    const there = present.get(place)
    if (there && Buffer.compare(there, content) === 0) files.delete(place)
  }
  return { files, conflicts, stood }
}
