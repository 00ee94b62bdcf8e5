import { mkdir, readFile, rm, stat, writeFile } from 'node:fs/promises'
import { hostname } from 'node:os'
import { basename, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { realPathOf } from '#host/realPath.ts'
import { errorCode, orWhenMissing, writeFileWhole } from '#host/writeFile.ts'
import { isUnfinished, listBackups } from './deploy/backup.ts'
import { undo } from './deploy/undo.ts'
import { isThere } from './isThere.ts'
import { pathRules } from './pathRules.ts'
import { nameLastStarted, runsSince } from './runsSince.ts'
import type { Workspace } from './workspace.ts'

/** How long an empty lock counts as one that is just being written. A full disk also leaves empty locks behind. */
const BEING_WRITTEN_MS = 5000
const LOOK_AGAIN_MS = 200
/** No run takes longer. */
const DAY_MS = 24 * 60 * 60 * 1000

/** What a lock says: the processes that hold it, and their computer, since several may share a server. */
const lockText = (...pids: readonly number[]): string => `${pids.join(' ')}\n${hostname()}`

interface Holder {
  machine: string
  /** Undefined if it isn't known. */
  pid?: string
}

/** The run that has locked the workspace; undefined if it has ended. */
async function findHolder(lock: string): Promise<Holder | undefined> {
  const [text, { mtimeMs }] = await Promise.all([readFile(lock, 'utf8'), stat(lock)])
  const [pids = '', machine = hostname()] = text.split('\n')
  const age = Date.now() - mtimeMs
  if (text === '') return age < BEING_WRITTEN_MS ? { machine } : undefined
  // From here, nobody can tell whether a process of another computer has ended.
  if (machine !== hostname()) return age < DAY_MS ? { machine } : undefined
  const pid = pids.split(' ').find(one => runsSince(Number(one), mtimeMs))
  return pid === undefined ? undefined : { machine, pid }
}

function describeHolder(lock: string, { machine, pid }: Holder): string {
  if (machine !== hostname())
    return `Another run is at work on this server, on the computer ${machine}. Try again when it has ended. If nothing runs there, remove ${lock}.`
  const program = nameLastStarted(Number(pid))
  return `Another run is at work on this server${program && `: ${program}`}. Try again when it has ended.${program && ' If it hangs, end that process yourself, which frees the server.'}`
}

async function takeLock(lock: string, deadline: number): Promise<void> {
  try {
    await writeFile(lock, lockText(process.pid), { flag: 'wx' })
  } catch (error) {
    if (errorCode(error) !== 'EEXIST') throw error
    const holder = await orWhenMissing(findHolder(lock), undefined)
    if (holder === undefined) await rm(lock, { force: true })
    else if (Date.now() < deadline) await wait(LOOK_AGAIN_MS)
    else throw new Error(describeHolder(lock, holder))
    await takeLock(lock, deadline)
  }
}

/** Adds a process to the lock that may outlive this one and go on writing. */
export const holdFor = ({ lock }: Workspace, pid: number) => writeFileWhole(lock, lockText(process.pid, pid))

/** Throws if a link leads from Tessmark's own folders out of the server: what looks old there is moved or removed. */
function checkNotes({ binRoot, notes, logs, quarantine, areas }: Workspace): void {
  const server = realPathOf(binRoot)
  const own = [notes, logs, quarantine, areas.records, join(areas.records, 'server.json')]
  const link = own.find(path => !pathRules.isPathInsideRoot(realPathOf(path), server))
  if (link === undefined) return
  throw new Error(`${link} leads to another folder, whose files Tessmark would change. Remove that link to go on.`)
}

/**
 * Runs work that needs a server's files for itself and in a sound state: an interrupted deploy is undone first. The work
 * gets sentences about that, for its report. A caller who knows that the last run is about to end can wait for it.
 */
export async function inWorkspace<T>(
  workspace: Workspace,
  work: (tookBack: readonly string[]) => Promise<T>,
  patienceMs = 0,
): Promise<T> {
  const { binRoot, notes, lock, ouroRoot } = workspace
  if (!isThere(binRoot)) {
    throw new Error(
      `There is no build folder in ${ouroRoot}. It must be called ${basename(binRoot)}, or be the only folder there that holds ${join('bin', 'localdata')}.`,
    )
  }
  checkNotes(workspace)
  await mkdir(notes, { recursive: true })
  await takeLock(lock, Date.now() + patienceMs)
  try {
    const tookBack: string[] = []
    for (const backup of (await listBackups(workspace)).filter(isUnfinished)) {
      console.log('The last deploy was cut short. Its changes are taken back first.')
      tookBack.push('The last deploy was cut short, and is taken back.', ...(await undo(workspace, backup)))
    }
    return await work(tookBack)
  } finally {
    // A lock that can't be removed blocks nobody here, because the process that it names is about to end.
    await rm(lock, { force: true }).catch(() => undefined)
  }
}
