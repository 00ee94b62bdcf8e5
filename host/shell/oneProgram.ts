import { renameSync, rmSync } from 'node:fs'
import { type Server, connect, createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { errorCode } from '../writeFile.ts'
import { nameOfFolder } from './places.ts'

/** Longer socket paths are cut off by the system. */
const LONGEST_SOCKET_PATH = 100

/** No program takes longer to close its window. */
const PATIENCE_MS = 10_000

/** Where the first program listens for later ones: a named pipe on Windows, a socket elsewhere. */
export function meetingPoint(userDataFolder: string, platform = process.platform): string {
  const name = nameOfFolder(userDataFolder)
  if (platform === 'win32') return `\\\\.\\pipe\\tessmark-${name}`
  const inside = join(userDataFolder, 'program.sock')
  return inside.length <= LONGEST_SOCKET_PATH ? inside : join(tmpdir(), `tessmark-${name}.sock`)
}

/**
 * Asks the program that listens there to show its window. Returns false if there is none, or if it is just closing:
 * then the connection ends without an answer.
 */
const callFirst = (path: string) =>
  new Promise<boolean>(resolve => {
    const socket = connect(path)
    socket.setTimeout(PATIENCE_MS, () => {
      resolve(true)
      socket.destroy()
    })
    socket.on('data', () => resolve(true))
    socket.on('error', () => resolve(false))
    socket.on('close', () => resolve(false))
  })

const listen = (path: string, onCall: () => Promise<void>) =>
  new Promise<Server | undefined>((resolve, reject) => {
    const server = createServer(socket => {
      socket.on('error', () => undefined)
      socket.unref()
      onCall().then(
        () => socket.end('shown'),
        () => undefined,
      )
    })
    server.once('error', error => (errorCode(error) === 'EADDRINUSE' ? resolve(undefined) : reject(error)))
    server.listen(path, () => resolve(server.unref()))
  })

/**
 * Whether a killed program has left its socket behind, which is then removed. It is renamed first, in case another
 * start is just taking it over.
 */
async function isLeftBehind(path: string): Promise<boolean> {
  const aside = `${path}.${process.pid}`
  try {
    renameSync(path, aside)
  } catch {
    return true
  }
  if (await callFirst(aside)) {
    renameSync(aside, path)
    return false
  }
  rmSync(aside, { force: true })
  return true
}

/**
 * Makes this the only program of a user-data folder. Returns false when another one is running, which then shows its
 * window: a second browser on the same profile would open one without guards. `onSecondStart` fails when the window is
 * closing, and the next program then starts once this one has ended.
 */
export async function becomeOnlyProgram(userDataFolder: string, onSecondStart: () => Promise<void>): Promise<boolean> {
  const path = meetingPoint(userDataFolder)
  if (await listen(path, onSecondStart)) return true
  if (process.platform === 'win32') {
    // Without it the window only blinks in the taskbar.
    await import('./windows/yieldFront.ts').then(({ yieldFront }) => yieldFront()).catch(() => undefined)
  }
  if ((await callFirst(path)) || (process.platform !== 'win32' && !(await isLeftBehind(path)))) return false
  return (await listen(path, onSecondStart)) !== undefined
}
