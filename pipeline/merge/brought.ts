import { createHash } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import { hostname } from 'node:os'
import { readPayload } from '#host/answer.ts'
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
}

/** What earlier deploys have written to a server, in its original form. */
export interface Earlier {
  /** From the export folder that is deployed now. */
  own: readonly PlacedText[]
  /** From other folders, which still have it. */
  others: readonly PlacedText[]
  /** From folders that no longer exist. */
  abandoned: readonly PlacedText[]
  /** The server's own texts under the names that were deployed to it. */
  stood: readonly PlacedText[]
}

export const textsAt = (texts: readonly PlacedText[], place: Place): string[] =>
  texts.filter(other => sameOnWindows(other.place) === sameOnWindows(place)).map(({ text }) => text)

/** The file with the server's own texts. It is backed up and restored with the files that it describes. */
const STOOD_FILE: Place = 'records/server.json'

interface Source {
  folder: string
  machine: string
}

const sourceOf = (creationsRoot: string): Source => ({ folder: realPathOf(creationsRoot), machine: hostname() })

const fileOf = ({ folder, machine }: Source): Place =>
  `records/${createHash('sha256').update(`${machine}\n${folder}`).digest('hex').slice(0, 16)}.json`

/**
 * Whether an export folder may still have its content. One that was moved or removed on this machine has none; for a
 * folder on another machine, or one out of reach, nobody can tell.
 */
function mayStillHold({ folder, machine }: Source): boolean {
  try {
    return machine !== hostname() || isThere(folder)
  } catch {
    return true
  }
}

function readRecord(content: string) {
  const { folder, machine, files } = readPayload(JSON.parse(content))
  const texts = Array.isArray(files) ? files.map(readPayload) : []
  return {
    source: { folder: String(folder), machine: String(machine) },
    files: texts.map(({ place, text, isOneByte }): PlacedText => ({
      place: readPlace(place),
      text: String(text),
      ...(isOneByte === true && { isOneByte }),
    })),
  }
}

/** Reads what is known of earlier deploys to a server, for a deploy from a folder. */
export async function readEarlier(workspace: Workspace, creationsRoot: string): Promise<Earlier> {
  const own = fileOf(sourceOf(creationsRoot))
  const earlier: Record<keyof Earlier, PlacedText[]> = { own: [], others: [], abandoned: [], stood: [] }
  for (const { name } of await listIfThere(workspace.areas.records)) {
    const place: Place = `records/${name}`
    const { source, files } = readRecord(await readFile(pathOf(workspace, place), 'utf8'))
    if (place === STOOD_FILE) earlier.stood = files
    else if (place === own) earlier.own = files
    else earlier[mayStillHold(source) ? 'others' : 'abandoned'].push(...files)
  }
  return earlier
}

/**
 * The server's own texts under names that are still deployed. Under all other names they have been restored, or are the
 * server's own business.
 */
const stillCovered = ({ own, others, stood }: Omit<Earlier, 'abandoned'>): PlacedText[] =>
  stood.flatMap(({ place, text, ...encoding }) => {
    const brought = listNames(fileNameOf(place), textsAt([...own, ...others], place))
    const covered = pickFromFile(fileNameOf(place), text, name => brought.has(name))
    return covered ? { place, text: covered, ...encoding } : []
  })

/** The files for the next deploy to read, by their places. */
export function writeEarlier(creationsRoot: string, earlier: Omit<Earlier, 'abandoned'>): Map<Place, Uint8Array> {
  const source = sourceOf(creationsRoot)
  const write = (record: object) => Buffer.from(JSON.stringify(record, null, 1))
  return new Map([
    [fileOf(source), write({ ...source, files: earlier.own })],
    [STOOD_FILE, write({ files: stillCovered(earlier) })],
  ])
}
