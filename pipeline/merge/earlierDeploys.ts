import { createHash } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import { hostname } from 'node:os'
import { type Payload, readPayload } from '#host/answer.ts'
import { listIfThere } from '#host/listFolder.ts'
import { realPathOf } from '#host/realPath.ts'
import { listNames, pickFromFile } from '#ui/defs/merge/fileParts.ts'
import { isThere } from '../isThere.ts'
import { type Place, fileNameOf, readDefinitionPlace, sameOnWindows } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'

/** A text that was written into a file of the server, or that the file had before. */
export interface PlacedText {
  place: Place
  text: string
  /** Whether the server's file has the old Windows encoding. */
  isOneByte?: boolean
  /** The export folder that it came from, if that isn't the one deployed now. */
  from?: string
}

/** A text on the server with the name that it defines. */
export interface NamedText {
  place: Place
  name: string
  text: string
  /** The other export folder that it came from, if any. */
  from?: string
  /** Whether no deploy has brought it. */
  isServersOwn?: boolean
  /** Whether the export only has what the server had there earlier. */
  isFollowed?: boolean
}

/** A block of the game, or a line of its string tables, as somebody has changed it in Server Content. */
export interface Override extends NamedText {
  /** The game's block that it was written into. Only their differences are deployed; without it, the whole text is. */
  madeFrom?: string
}

/**
 * A block or line of the server as overrides have changed it. Without a name, it is a part of a string table with lines
 * that were not there.
 */
export interface OverriddenText extends NamedText {
  /** How it is without them. */
  before: string
  /** Whether an override has replaced the whole block, and not only some of its fields. */
  isWhole?: boolean
  isOneByte?: boolean
}

/** A file in `localdata` that a deploy has copied from `serverdata`, to change it. */
export interface CopiedFile {
  place: Place
  /** Of the file in `serverdata`. */
  checksum: string
}

/** What was deployed to a server from one export folder. */
export interface DeployedFolder {
  folder: string
  /** Higher than for all folders that were deployed earlier. */
  turn: number
  /** The texts as they were exported. */
  files: readonly PlacedText[]
  /**
   * The server's versions that stay instead of the exported ones: the user chose to keep them, or they follow a new
   * build. With single spaces between words.
   */
  leftAlone: readonly NamedText[]
  /**
   * What the server had under exported names when the export last had it unchanged, or else before any deploy. Also with
   * single spaces between words.
   */
  former: readonly NamedText[]
  /** Undefined in notes of older versions, which have overrides among the files. */
  overrides: readonly Override[] | undefined
}

/** A folder in the notes, with the name of its computer. */
export interface NotedFolder extends DeployedFolder {
  machine: string
}

/** What is known about earlier deploys to a server. */
export interface EarlierDeploys {
  /** From the export folder that is deployed now. */
  thisFolder: DeployedFolder
  /** Where the notes about it are; undefined before its first deploy. */
  record: Place | undefined
  /** From folders that no longer exist, or whose drive is unplugged. */
  abandoned: readonly DeployedFolder[]
  /** Other folders that still exist. */
  otherFolders: readonly NotedFolder[]
  /** What was deployed from these. */
  others: readonly PlacedText[]
  otherOverrides: readonly Override[]
  /** What all overrides together have changed in the server's files. */
  overridden: readonly OverriddenText[]
  copied: readonly CopiedFile[]
  /** The server's own texts under names that are deployed too. They come back when the deployed ones are removed. */
  originals: readonly PlacedText[]
  /** Texts of other people that a deploy has replaced with the user's consent. They come back in the same way. */
  replaced: readonly PlacedText[]
}

/** The notes about one file. */
export const notesAt = <Note extends { place: Place }>(notes: readonly Note[], place: Place): Note[] =>
  notes.filter(other => sameOnWindows(other.place) === sameOnWindows(place))

export const textsAt = (texts: readonly PlacedText[], place: Place): string[] =>
  notesAt(texts, place).map(({ text }) => text)

/** Whether the server still has anything from a folder. */
export const hasDeployed = ({ files, overrides = [] }: DeployedFolder): boolean => files.length + overrides.length > 0

/** The texts from this folder and from those that no longer exist: it may have been moved from there. */
export const listDeployed = ({
  thisFolder,
  abandoned,
}: Pick<EarlierDeploys, 'thisFolder' | 'abandoned'>): PlacedText[] =>
  [...abandoned, thisFolder].flatMap(({ files }) => files)

const NEW_FOLDER = { files: [], leftAlone: [], former: [], overrides: [] }

/** The file with the original texts. It is backed up and restored together with the server's files. */
const ORIGINALS_FILE: Place = 'records/server.json'
/** Matches our own files only: Windows may put a `desktop.ini` beside them. */
const RECORD = /^(server|[0-9a-f]{16})\.json$/

export const recordOf = (folder: string, machine = hostname()): Place =>
  `records/${createHash('sha256').update(`${machine}\n${folder}`).digest('hex').slice(0, 16)}.json`

/** Whether an export folder may still exist. If it is on another machine or can't be reached, nobody can tell. */
function mayExist(folder: string, machine: string): boolean {
  try {
    return machine !== hostname() || isThere(folder)
  } catch {
    return true
  }
}

const listOf = (value: unknown): Payload[] => (Array.isArray(value) ? value.map(readPayload) : [])

const readTexts = (texts: unknown): PlacedText[] =>
  listOf(texts).map(({ place, text, isOneByte }) => ({
    place: readDefinitionPlace(place),
    text: String(text),
    ...(isOneByte === true && { isOneByte }),
  }))

const readNamed = ({ place, name, text }: Payload): NamedText => ({
  place: readDefinitionPlace(place),
  name: String(name),
  text: String(text),
})

const readOverride = (override: Payload): Override => ({
  ...readNamed(override),
  ...(typeof override.madeFrom === 'string' && { madeFrom: override.madeFrom }),
})

const readOverridden = (text: Payload): OverriddenText => ({
  ...readNamed(text),
  before: String(text.before),
  ...(text.isWhole === true && { isWhole: true }),
  ...(text.isOneByte === true && { isOneByte: true }),
})

/** Reads a record: that of a folder, or what is known of the server's own texts. */
function readRecord(content: string) {
  const { folder, machine, turn, files, leftAlone, former, replaced, overrides, overridden, copied } = readPayload(
    JSON.parse(content),
  )
  return {
    ofFolder: {
      folder: String(folder),
      machine: String(machine),
      turn: Number(turn) || 0,
      files: readTexts(files),
      leftAlone: listOf(leftAlone).map(readNamed),
      former: listOf(former).map(readNamed),
      overrides: Array.isArray(overrides) ? listOf(overrides).map(readOverride) : undefined,
    },
    ofServer: {
      originals: readTexts(files),
      replaced: readTexts(replaced),
      overridden: listOf(overridden).map(readOverridden),
      copied: listOf(copied).map(({ place, checksum }) => ({
        place: readDefinitionPlace(place),
        checksum: String(checksum),
      })),
    },
  }
}

async function openRecord(path: string) {
  const content = await readFile(path, 'utf8')
  try {
    return readRecord(content)
  } catch (cause) {
    throw new Error(
      `${path} can't be read. Tessmark notes there what it has deployed. Move that file away to go on without it.`,
      { cause },
    )
  }
}

/**
 * Reads what is known about earlier deploys to a server, as seen from the folder that is deployed now. Without one, all
 * folders count as abandoned. `movedFrom` is the record of the same folder in its earlier place, if the user has said so.
 */
export async function readEarlierDeploys(
  workspace: Workspace,
  creationsRoot?: string,
  movedFrom?: string,
): Promise<EarlierDeploys> {
  let ofServer = readRecord('{}').ofServer
  const folders: NotedFolder[] = []
  for (const entry of await listIfThere(workspace.areas.records)) {
    if (!entry.isFile() || !RECORD.test(entry.name)) continue
    const place: Place = `records/${entry.name}`
    const record = await openRecord(pathOf(workspace, place))
    if (place === ORIGINALS_FILE) ofServer = record.ofServer
    else folders.push(record.ofFolder)
  }
  const folder = creationsRoot === undefined ? '' : realPathOf(creationsRoot)
  const findFolder = (record: string | undefined) => folders.find(one => recordOf(one.folder, one.machine) === record)
  const known = findFolder(recordOf(folder)) ?? findFolder(movedFrom)
  const rest = folders.filter(one => one !== known).toSorted((one, other) => one.turn - other.turn)
  const isOther = (one: NotedFolder) => creationsRoot !== undefined && mayExist(one.folder, one.machine)
  const otherFolders = rest.filter(isOther)
  return {
    thisFolder: { ...(known ?? NEW_FOLDER), folder, turn: (rest.at(-1)?.turn ?? 0) + 1 },
    record: known && recordOf(known.folder, known.machine),
    abandoned: rest.filter(one => !isOther(one)),
    otherFolders,
    others: otherFolders.flatMap(({ folder: from, files }) => files.map(file => ({ ...file, from }))),
    otherOverrides: otherFolders.flatMap(({ overrides = [] }) => overrides),
    ...ofServer,
  }
}

/** Keeps only the texts whose names are still deployed from some folder. All others have been restored by now. */
function keepDeployed(texts: readonly PlacedText[], { others, ...earlier }: EarlierDeploys): PlacedText[] {
  const deployed = [...listDeployed(earlier), ...others]
  return texts.flatMap(({ place, text, ...encoding }) => {
    const names = listNames(fileNameOf(place), textsAt(deployed, place))
    const kept = pickFromFile(fileNameOf(place), text, name => names.has(name))
    return kept ? { place, text: kept, ...encoding } : []
  })
}

/** Returns the records for the next deploy to read; null for one to remove, since nothing from its folder is left. */
export function writeEarlierDeploys(earlier: EarlierDeploys): Map<Place, Uint8Array | null> {
  const write = (record: object) => Buffer.from(JSON.stringify(record, null, 1))
  const writeFolder = (deployed: DeployedFolder) => write({ ...deployed, machine: hostname() })
  return new Map([
    ...(earlier.record ? [[earlier.record, null] as const] : []),
    ...earlier.abandoned.map(
      deployed => [recordOf(deployed.folder), hasDeployed(deployed) ? writeFolder(deployed) : null] as const,
    ),
    [recordOf(earlier.thisFolder.folder), writeFolder(earlier.thisFolder)],
    [
      ORIGINALS_FILE,
      write({
        files: keepDeployed(earlier.originals, earlier),
        replaced: keepDeployed(earlier.replaced, earlier),
        overridden: earlier.overridden,
        copied: earlier.copied,
      }),
    ],
  ])
}
