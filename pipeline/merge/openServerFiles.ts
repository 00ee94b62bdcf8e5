import { readFile } from 'node:fs/promises'
import { orWhenMissing } from '#host/writeFile.ts'
import { readSavedText, savedTextOf } from '#ui/data/savedText.ts'
import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { findHeaders } from '#ui/defs/merge/findHeaders.ts'
import { type Place, fileNameOf, hiddenBy, sameOnWindows } from '../places.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'
import { encodeAsBefore } from './encodeAsBefore.ts'

export const readWhenThere = (path: string) => orWhenMissing<Uint8Array | undefined>(readFile(path), undefined)

export const isSameContent = (one: Uint8Array | undefined, other: Uint8Array | null | undefined): boolean =>
  one && other ? Buffer.compare(one, other) === 0 : !one && !other

/** The usual places for a file, the best first. The game's files of categories begin with `Player_`. */
const placesToLook = (place: Place): Place[] => [
  ...new Set([place, place.replace(/([^/]+\.categories)$/i, 'Player_$1') as Place, ...hiddenBy(place)]),
]

/** The files of a server as far as they are read, by the places where a deploy writes them. */
export interface ServerFiles {
  workspace: Workspace
  spell: ReturnType<typeof createSpeller>
  present: Map<Place, Uint8Array | undefined>
  /** The files that `present` has otherwise than the server. */
  onServer: ReadonlyMap<Place, Uint8Array>
  /** Changes a file in `present`. */
  setContent: (place: Place, content: Uint8Array | undefined) => void
  /** Reads a file by its usual name. On the server, it may differ in upper and lower case. */
  placeOf: (wanted: Place) => Promise<Place>
  /** The names that a file that was read may define, in lower case. */
  headersAt: (place: Place) => ReadonlySet<string>
}

export function openServerFiles(workspace: Workspace): ServerFiles {
  const spell = createSpeller(workspace)
  const present = new Map<Place, Uint8Array | undefined>()
  const places = new Map<string, Place>()

  async function find(wanted: Place): Promise<Place> {
    for (const candidate of placesToLook(wanted)) {
      const there = await spell(candidate)
      const content = await readWhenThere(pathOf(workspace, there))
      if (!content) continue
      const place = there.startsWith('serverdata/') ? await spell(wanted) : there
      if (!present.has(place)) present.set(place, content)
      return place
    }
    return spell(wanted)
  }

  async function placeOf(wanted: Place): Promise<Place> {
    const key = sameOnWindows(wanted)
    const place = places.get(key) ?? (await find(wanted))
    places.set(key, place)
    return place
  }

  const headers = new Map<Place, ReadonlySet<string>>()
  function headersAt(place: Place): ReadonlySet<string> {
    const known = headers.get(place)
    if (known) return known
    const names = new Set(findHeaders(fileNameOf(place), savedTextOf(present.get(place))))
    headers.set(place, names)
    return names
  }

  const onServer = new Map<Place, Uint8Array>()
  function setContent(place: Place, content: Uint8Array | undefined) {
    const there = present.get(place)
    if (there && !onServer.has(place)) onServer.set(place, there)
    present.set(place, content)
    headers.delete(place)
  }
  return { workspace, spell, present, placeOf, headersAt, onServer, setContent }
}

/** Changes the text of a file in `present`, for an earlier one. */
export function setEarlierText({ present, setContent }: ServerFiles, place: Place, text: string, wasOneByte: boolean) {
  const now = present.get(place)
  if (!now || readSavedText(now).text === text) return
  setContent(place, text === '' ? undefined : encodeAsBefore(text, now, wasOneByte))
}

/** Reads the game's file in `serverdata` that one in `localdata` is used instead of. */
export async function readHidden({ workspace, spell }: ServerFiles, place: Place): Promise<Uint8Array | undefined> {
  for (const hidden of hiddenBy(place)) {
    const content = await readWhenThere(pathOf(workspace, await spell(hidden)))
    if (content) return content
  }
  return undefined
}

const hasSameLines = (one: string, other: string) => withLineEndsOf('', one) === withLineEndsOf('', other)

/** Removes copies in `localdata` that no longer differ from the game's file in `serverdata`. */
export async function dropCopies(
  { workspace, spell, onServer }: ServerFiles,
  files: Map<Place, Uint8Array | null>,
): Promise<void> {
  for (const [place, content] of new Map([...onServer, ...files])) {
    const text = content && readSavedText(content).text
    for (const hidden of placesToLook(place).filter(
      other => text && other.startsWith('serverdata/') && other !== place,
    )) {
      const there = await readWhenThere(pathOf(workspace, await spell(hidden)))
      if (text && there && hasSameLines(text, readSavedText(there).text)) files.set(place, null)
    }
  }
}
