import { readFile, rm } from 'node:fs/promises'
import { hostname } from 'node:os'
import { join, resolve } from 'node:path'
import { readPayload, readText } from '#host/answer.ts'
import { DEPLOY_JOURNAL } from '#host/launcher/binWorkspace.ts'
import { listIfThere } from '#host/listFolder.ts'
import { realPathOf } from '#host/realPath.ts'
import { errorCode, writeFileWhole } from '#host/writeFile.ts'
import { type Place, readPlace } from '../places.ts'
import type { Workspace } from '../workspace.ts'

/** A file that a deploy changes, with the fingerprints of its content; null where there is no file. */
export interface Change {
  place: Place
  before: string | null
  after: string | null
  /** Whether others had changed it between two deploys whose backups were joined. */
  isChangedBetween?: boolean
}

/** What a deploy has done so far. It is written before each step, so that any later run can undo the step. */
interface Journal {
  schemaVersion: 1
  /** How far the deploy has come. In `binning`, it isn't known yet what the binner changes. */
  state: (typeof STATES)[number]
  /** The name of the computer that the deploy was made on; empty in notes that don't say it. */
  machine: string
  /** The server's folder when the deploy was made. */
  server: string
  /** The client's folder as seen from the server's, since both may be copied or moved together. */
  client: string
  changes: Change[]
  /** The folders that didn't exist before. */
  madeFolders: Place[]
  /** The folders that existed in `binned` before the binner ran. */
  binnedFolders: Place[]
}

export interface Backup {
  folder: string
  journal: Journal
}

/**
 * Whether a deploy was made on another computer, whose client is another one, too. What its notes say may be meant for
 * that computer, or be made up by whoever has passed on the server.
 */
export const isFromElsewhere = ({ journal }: Backup): boolean => journal.machine !== hostname()

export const saveJournal = ({ folder, journal }: Backup) =>
  writeFileWhole(join(folder, DEPLOY_JOURNAL), JSON.stringify(journal, null, 1))

const FILES = 'files'
/** The folder in a backup for what others had changed since its deploy. */
export const CHANGED_SINCE = 'changed since'

/** The path of a backup's copy of a file. */
export const keptCopy = ({ folder }: Backup, place: Place) => join(folder, FILES, place)

/** The folder of the client that a deploy was made to. Older notes have its whole path. */
export const clientOf = ({ ouroRoot }: Workspace, { journal }: Backup) => resolve(realPathOf(ouroRoot), journal.client)

/** Removes the copies of a backup once nobody needs them. A file that is in use stays until the backup is moved aside. */
export const removeCopies = ({ folder }: Backup): Promise<void> =>
  rm(join(folder, FILES), { recursive: true, force: true }).catch(() => undefined)

/** Removes a backup. The journal is removed last, because nobody could use the rest without it. */
export async function removeBackup({ folder }: Backup): Promise<void> {
  for (const path of [join(folder, FILES), folder]) await rm(path, { recursive: true, force: true })
}

const STATES = ['writing', 'binning', 'deployed', 'undone', 'joined'] as const
const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])
const readFingerprint = (value: unknown) => readText(value) || null

/** Reads a journal. Throws if it is incomplete, because the server's files are restored by it. */
function readJournal(text: string): Journal {
  const { state, machine, server, client, changes, madeFolders, binnedFolders } = readPayload(JSON.parse(text))
  const known = STATES.find(name => name === state)
  if (!known) throw new Error('It does not say how far the deploy has come.')
  return {
    schemaVersion: 1,
    state: known,
    machine: readText(machine),
    server: readText(server),
    client: readText(client),
    changes: listOf(changes).map(change => {
      const { place, before, after, isChangedBetween } = readPayload(change)
      return {
        place: readPlace(place),
        before: readFingerprint(before),
        after: readFingerprint(after),
        ...(isChangedBetween === true && { isChangedBetween }),
      }
    }),
    madeFolders: listOf(madeFolders).map(readPlace),
    binnedFolders: listOf(binnedFolders).map(readPlace),
  }
}

async function readBackup(folder: string): Promise<Backup[]> {
  try {
    return [{ folder, journal: readJournal(await readFile(join(folder, DEPLOY_JOURNAL), 'utf8')) }]
  } catch (error) {
    // The server's own tools keep their backups here too.
    if (errorCode(error) === 'ENOENT') return []
    throw new Error(`The backup in ${folder} can't be read. Move that folder away to go on without it.`, {
      cause: error,
    })
  }
}

/** The backups that deploys have made, the latest first. */
export async function listBackups({ backups }: Workspace): Promise<Backup[]> {
  const folders = (await listIfThere(backups)).filter(entry => entry.isDirectory()).map(({ name }) => name)
  const found = await Promise.all(folders.map(name => readBackup(join(backups, name))))
  return found.flat().toSorted((one, other) => (one.folder < other.folder ? 1 : -1))
}

/** Whether a deploy was cut short, so that the server's files are half changed. */
export const isUnfinished = ({ journal }: Backup): boolean => journal.state === 'writing' || journal.state === 'binning'

/** The backup that undoes the server's last deploy; undefined if there is none. */
export const findStandingBackup = async (workspace: Workspace): Promise<Backup | undefined> =>
  (await listBackups(workspace)).find(({ journal }) => journal.state === 'deployed')
