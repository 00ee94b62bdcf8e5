import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import type { Replaces } from '#ui/defs/merge/replaces.ts'
import { isMergedInto, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import { inWords } from '../inWords.ts'
import { type Place, fileNameOf, sameOnWindows } from '../places.ts'
import { isGamesOwn } from './targetOf.ts'

/** An exported file with the place that it goes to. */
export interface Creation {
  /** Its path below the folder of exports, for words to the user. */
  source: string
  place: Place
  content: Uint8Array
  /** Made to take the place of what the game has under the same names. */
  isOverride: boolean
}

/** What earlier deploys have put on the server: for each place the names in it, or `WHOLE_FILE`. All in small letters. */
export type Deployed = ReadonlyMap<string, ReadonlySet<string>>
const WHOLE_FILE = '*'

export interface MergePlan {
  /** The files that change, as they will be. */
  files: Map<Place, Uint8Array>
  /** Why nothing may be deployed, in words for the user. */
  conflicts: string[]
  deployed: Map<string, Set<string>>
}

/** What two may not share a name. Lists are not among them: they take in what they lack and keep the rest. */
const KINDS: readonly [filename: RegExp, kind: string][] = [
  [/\.powers$/i, 'power'],
  [/\.salvage$/i, 'salvage item'],
  [/\.recipe$/i, 'recipe'],
  [/^TrackedSalvage\.def$/i, 'tracked salvage'],
  [/^boostsets\.def$/i, 'enhancement set'],
]

const kindOf = (filename: string) => KINDS.find(([pattern]) => pattern.test(filename))?.[1]
const textOf = (content: Uint8Array) => readSavedText(content).text
const squeeze = (text: string) => text.replace(/\s+/g, ' ').trim()
const isTaken = (kind: string, name: string, source: string) =>
  `The server has a ${kind} of its own named ${name}. Rename yours in ${source}.`

/** A name as its author has spelled it. */
function spelledIn(text: string, name: string): string {
  const start = text.toLowerCase().indexOf(name)
  return start < 0 ? name : text.slice(start, start + name.length)
}

/** Every name that a text defines: merged with itself, it is asked about each. */
function namesIn(filename: string, text: string): string[] {
  const names: string[] = []
  mergeIntoFile(filename, text, text, name => {
    names.push(name)
    return false
  })
  return names
}

/** `ours` are the names that Tessmark has put into the file; what is put there now joins them. */
function addToFile({ place, source, content, isOverride }: Creation, there: Uint8Array, ours: Set<string>) {
  const filename = fileNameOf(place)
  const kind = kindOf(filename)
  const conflicts: string[] = []
  const kept = new Set<string>()
  const replaces: Replaces = (name, theirText, ourText) => {
    if (isOverride) return 'whole'
    if (ours.has(name)) return true
    kept.add(name)
    if (kind && squeeze(theirText) !== squeeze(ourText)) conflicts.push(isTaken(kind, spelledIn(ourText, name), source))
    return false
  }
  const { text, encode } = readSavedText(there)
  const merged = mergeIntoFile(filename, text, textOf(content), replaces)
  for (const name of namesIn(filename, textOf(content))) if (!kept.has(name)) ours.add(name)
  return { content: merged === text ? there : encode(merged), conflicts }
}

function replaceFile({ place, source, content }: Creation, there: Uint8Array, ours: Set<string>) {
  if (Buffer.compare(there, content) === 0) return { content: there, conflicts: [] }
  const conflicts = ours.has(WHOLE_FILE) ? [] : [isTaken('file', fileNameOf(place), source)]
  return { content, conflicts }
}

function makeFile({ place, content, isOverride }: Creation, ours: Set<string>) {
  const filename = fileNameOf(place)
  // A text may be new to the server; a block that is to take another's place can't be.
  if ((isOverride && !isStringTable(filename)) || isGamesOwn(place))
    throw new Error(`The server has no ${filename} that it could go into.`)
  for (const name of isMergedInto(filename) ? namesIn(filename, textOf(content)) : [WHOLE_FILE]) ours.add(name)
  return { content, conflicts: [] }
}

function mergeCreation(creation: Creation, there: Uint8Array | undefined, ours: Set<string>) {
  if (!there) return makeFile(creation, ours)
  return isMergedInto(fileNameOf(creation.place))
    ? addToFile(creation, there, ours)
    : replaceFile(creation, there, ours)
}

/**
 * Puts exported files, in their order, into the server's. What the server has of its own is never replaced: a name that
 * is taken is a conflict. What an earlier deploy or an earlier file has put there is brought up to date.
 */
export function planMerge(
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  before: Deployed,
): MergePlan {
  const files = new Map<Place, Uint8Array>()
  const conflicts: string[] = []
  const deployed = new Map(Array.from(before, ([place, names]) => [place, new Set(names)]))
  for (const creation of creations) {
    const { place, source } = creation
    const ours = deployed.get(sameOnWindows(place)) ?? new Set()
    deployed.set(sameOnWindows(place), ours)
    try {
      const merged = mergeCreation(creation, files.get(place) ?? present.get(place), ours)
      conflicts.push(...merged.conflicts)
      if (merged.content !== present.get(place)) files.set(place, merged.content)
    } catch (error) {
      conflicts.push(`${source}: ${inWords(error)}`)
    }
  }
  return { files, conflicts, deployed }
}
