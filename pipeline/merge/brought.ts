import { createHash } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import { hostname } from 'node:os'
import { type Payload, readPayload } from '#host/answer.ts'
import { listIfThere } from '#host/listFolder.ts'
import { realPathOf } from '#host/realPath.ts'
import { listNames, pickFromFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { isThere } from '../isThere.ts'
import { type Place, fileNameOf, readPlace, sameOnWindows } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'

/** A text that was written into a file of the server, or that the file had before. */
export interface PlacedText {
  place: Place
  text: string
  /** Whether the server's file has the old Windows encoding. */
  isOneByte?: boolean
  /** The export folder that it is from, if that is another one. */
  from?: string
}

/** A text that the server has under one name. */
export interface NamedText {
  place: Place
  name: string
  text: string
  /** The export folder that has brought it, if that is known. */
  from?: string
}

/** What deploys from one export folder have done to a server. */
export interface Brought {
  folder: string
  /** What was written, in its original form. */
  files: readonly PlacedText[]
  /**
   * What the server has under our names, and the user wants to keep there. It has single spaces between its words, since
   * line ends and indents say nothing.
   */
  leftAlone: readonly NamedText[]
}

/** What earlier deploys have done to a server. */
export interface Earlier {
  /** From the export folder that is deployed now. */
  own: Brought
  /** From folders that no longer exist, or whose drive is unplugged. */
  abandoned: readonly Brought[]
  /** What other folders have written, which still have it. */
  others: readonly PlacedText[]
  /** The server's own texts under the names that were deployed to it. */
  stood: readonly PlacedText[]
  /** Texts of others that ours have replaced, because the user has agreed. They come back once ours are taken out. */
  replaced: readonly PlacedText[]
}

export const textsAt = (texts: readonly PlacedText[], place: Place): string[] =>
  texts.filter(other => sameOnWindows(other.place) === sameOnWindows(place)).map(({ text }) => text)

/** What was written from this folder, and from those that are gone: it may be the same folder under another name. */
export const listOurs = ({ own, abandoned }: Pick<Earlier, 'own' | 'abandoned'>): PlacedText[] =>
  [...abandoned, own].flatMap(({ files }) => files)

/** The file with the server's own texts. It is backed up and restored with the files that it describes. */
const STOOD_FILE: Place = 'records/server.json'
/** Others put files of their own into any folder, such as `desktop.ini`. */
const NOTE = /^(server|[0-9a-f]{16})\.json$/

const fileOf = (folder: string, machine = hostname()): Place =>
  `records/${createHash('sha256').update(`${machine}\n${folder}`).digest('hex').slice(0, 16)}.json`

/**
 * Whether an export folder may still have its content. One that was moved or removed on this machine has none; for a
 * folder on another machine, or one out of reach, nobody can tell.
 */
function mayStillHold(folder: string, machine: string): boolean {
  try {
    return machine !== hostname() || isThere(folder)
  } catch {
    return true
  }
}

const listOf = (value: unknown): Payload[] => (Array.isArray(value) ? value.map(readPayload) : [])

const readTexts = (texts: unknown): PlacedText[] =>
  listOf(texts).map(({ place, text, isOneByte }) => ({
    place: readPlace(place),
    text: String(text),
    ...(isOneByte === true && { isOneByte }),
  }))

function readNote(content: string) {
  const { folder, machine, files, leftAlone, replaced } = readPayload(JSON.parse(content))
  return {
    folder: String(folder),
    machine: String(machine),
    files: readTexts(files),
    replaced: readTexts(replaced),
    leftAlone: listOf(leftAlone).map(({ place, name, text }) => ({
      place: readPlace(place),
      name: String(name),
      text: String(text),
    })),
  }
}

/** Reads what is known of earlier deploys to a server, for a deploy from a folder. */
export async function readEarlier(workspace: Workspace, creationsRoot: string): Promise<Earlier> {
  const folder = realPathOf(creationsRoot)
  const own = fileOf(folder)
  const texts: readonly PlacedText[] = []
  const earlier = { own: { folder, files: texts, leftAlone: [] } as Brought, stood: texts, replaced: texts }
  const abandoned: Brought[] = []
  const others: PlacedText[] = []
  for (const entry of await listIfThere(workspace.areas.records)) {
    if (!entry.isFile() || !NOTE.test(entry.name)) continue
    const place: Place = `records/${entry.name}`
    const { machine, replaced, ...brought } = readNote(await readFile(pathOf(workspace, place), 'utf8'))
    if (place === STOOD_FILE) Object.assign(earlier, { stood: brought.files, replaced })
    else if (place === own) earlier.own = brought
    else if (mayStillHold(brought.folder, machine))
      others.push(...brought.files.map(file => ({ ...file, from: brought.folder })))
    else abandoned.push(brought)
  }
  return { ...earlier, abandoned, others }
}

/**
 * The texts under names that are still deployed, by whichever folder. Under all other names they have been
 * restored, or are the server's own business.
 */
function stillCovered(texts: readonly PlacedText[], { others, ...earlier }: Earlier): PlacedText[] {
  const deployed = [...listOurs(earlier), ...others]
  return texts.flatMap(({ place, text, ...encoding }) => {
    const brought = listNames(fileNameOf(place), textsAt(deployed, place))
    const covered = pickFromFile(fileNameOf(place), text, name => brought.has(name))
    return covered ? { place, text: covered, ...encoding } : []
  })
}

/** The files for the next deploy to read, by their places; null for the note about a folder that has left nothing. */
export function writeEarlier(earlier: Earlier): Map<Place, Uint8Array | null> {
  const write = (note: object) => Buffer.from(JSON.stringify(note, null, 1))
  const noteOf = (brought: Brought) => write({ ...brought, machine: hostname() })
  return new Map([
    ...earlier.abandoned.map(
      brought => [fileOf(brought.folder), brought.files.length > 0 ? noteOf(brought) : null] as const,
    ),
    [fileOf(earlier.own.folder), noteOf(earlier.own)],
    [
      STOOD_FILE,
      write({ files: stillCovered(earlier.stood, earlier), replaced: stillCovered(earlier.replaced, earlier) }),
    ],
  ])
}
