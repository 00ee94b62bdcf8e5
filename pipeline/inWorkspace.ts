import { existsSync } from 'node:fs'
import { mkdir, readFile, rm, stat, writeFile } from 'node:fs/promises'
import { uptime } from 'node:os'
import { errorCode } from '#host/writeFile.ts'
import { listBackups } from './deploy/backup.ts'
import { undo } from './deploy/undo.ts'
import type { Workspace } from './workspace.ts'

function isRunning(pid: number): boolean {
  try {
    process.kill(pid, 0)
    return true
  } catch (error) {
    return errorCode(error) === 'EPERM'
  }
}

/**
 * The process that holds the workspace; undefined when it is gone. The numbers of processes begin anew with the system,
 * and an empty text is one that is just being written.
 */
async function findHolder(lock: string): Promise<string | undefined> {
  const [text, { mtimeMs }] = await Promise.all([readFile(lock, 'utf8'), stat(lock)])
  if (mtimeMs < Date.now() - uptime() * 1000) return undefined
  return text.split(' ').find(pid => pid === '' || isRunning(Number(pid)))
}

async function takeLock(lock: string): Promise<void> {
  try {
    await writeFile(lock, String(process.pid), { flag: 'wx' })
  } catch (error) {
    if (errorCode(error) !== 'EEXIST') throw error
    const holder = await findHolder(lock).catch(() => undefined)
    if (holder !== undefined) {
      console.error(`Process ${holder} holds ${lock}`)
      throw new Error('Another run is at work on this server. Try again when it has ended.')
    }
    await rm(lock, { force: true })
    await takeLock(lock)
  }
}

/** Adds a process that may outlive this one and go on writing. */
export const holdFor = ({ lock }: Workspace, pid: number) => writeFile(lock, `${process.pid} ${pid}`)

/** Works on a server's files alone, and on whole ones: a deploy that was cut short is undone first. */
export async function inWorkspace<T>(workspace: Workspace, work: () => Promise<T>): Promise<T> {
  const { binRoot, notes, lock, ouroRoot } = workspace
  if (!existsSync(binRoot)) throw new Error(`There is no bin workspace i2401-bin-server-develop in ${ouroRoot}.`)
  await mkdir(notes, { recursive: true })
  await takeLock(lock)
  try {
    for (const backup of await listBackups(workspace)) {
      const isUnfinished = backup.journal.state === 'writing' || backup.journal.state === 'binning'
      if (!isUnfinished) continue
      console.log('The last deploy was cut short. Its changes are taken back first.')
      await undo(workspace, backup)
    }
    return await work()
  } finally {
    await rm(lock, { force: true })
  }
}
