import { spawnSync } from 'node:child_process'
import { errorCode } from '#host/writeFile.ts'

/** The times of a file and of a process are not taken by the same clock everywhere. */
const CLOCKS_DIFFER_MS = 2000

function isThere(pid: number): boolean {
  try {
    return process.kill(pid, 0)
  } catch (error) {
    return errorCode(error) === 'EPERM'
  }
}

function ask(program: string, args: readonly string[]): string {
  const { stdout } = spawnSync(program, args, {
    encoding: 'utf8',
    env: { ...process.env, LC_ALL: 'C' },
    windowsHide: true,
  })
  return stdout ?? ''
}

/** When a process began, as a date behind a word on its state; empty when the system doesn't say. */
const askSystem = (pid: number): string =>
  process.platform === 'win32'
    ? ask('powershell.exe', [
        '-NoProfile',
        '-NonInteractive',
        '-Command',
        `'R ' + (Get-CimInstance Win32_Process -Filter 'ProcessId=${pid}').CreationDate.ToUniversalTime().ToString('o')`,
      ])
    : ask('ps', ['-o', 'stat=', '-o', 'lstart=', '-p', String(pid)])

/**
 * Whether a process of this number has run ever since. Systems give the number of one that has ended to another, and
 * some list it a while longer, with the state Z.
 */
export function runsSince(pid: number, time: number): boolean {
  if (!isThere(pid)) return false
  const [, state = '', began = ''] = /^(\S+)\s+(.*)/.exec(askSystem(pid)) ?? []
  return !state.startsWith('Z') && !(Date.parse(began) > time + CLOCKS_DIFFER_MS)
}
