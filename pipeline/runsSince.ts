import { spawnSync } from 'node:child_process'
import { errorCode } from '#host/writeFile.ts'

/** The clocks for the times of files and of processes may differ by this much. */
const CLOCKS_DIFFER_MS = 2000

function isRunning(pid: number): boolean {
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

/** The state of a process and the date when it began; empty if the system doesn't say. */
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
 * Whether the process with this number has been running since that time. Systems reuse the numbers of ended processes,
 * and some list an ended one for a while, with the state Z.
 */
export function runsSince(pid: number, time: number): boolean {
  if (!isRunning(pid)) return false
  const [, state = '', began = ''] = /^(\S+)\s+(.*)/.exec(askSystem(pid)) ?? []
  return !state.startsWith('Z') && !(Date.parse(began) > time + CLOCKS_DIFFER_MS)
}

/** The numbers of all processes, those of their parents, and their names. */
const listProcesses = (): string =>
  process.platform === 'win32'
    ? ask('powershell.exe', [
        '-NoProfile',
        '-NonInteractive',
        '-Command',
        'Get-CimInstance Win32_Process | ForEach-Object { "$($_.ProcessId) $($_.ParentProcessId) $($_.Name)" }',
      ])
    : ask('ps', ['-A', '-o', 'pid=', '-o', 'ppid=', '-o', 'comm='])

/**
 * Names the program that a process waits for, such as the binner of a deploy: the innermost of its child processes.
 * Empty if the system doesn't say.
 */
export function nameLastStarted(pid: number, listing = listProcesses()): string {
  const processes = Array.from(listing.matchAll(/^\s*(\d+)\s+(\d+)\s+(.+?)\s*$/gm), ([, id, parent, name]) => ({
    id: Number(id),
    parent: Number(parent),
    name,
  }))
  // On Windows, the first child of each program with a hidden console is the one that draws the console.
  const waiting = new Set(processes.filter(({ parent, name }) => parent !== process.pid && name !== 'conhost.exe'))
  let last = processes.find(({ id }) => id === pid)
  // Systems reuse numbers, so a process can seem to be the parent of its own parent.
  for (let next = last; next; next = [...waiting].find(({ parent }) => parent === last?.id)) {
    last = next
    waiting.delete(next)
  }
  return last ? `${last.name}, process ${last.id}` : ''
}
