import { spawn, spawnSync } from 'node:child_process'
import { closeSync, existsSync, openSync, readFileSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'

const PATIENCE_MS = 60_000

/** How a program there names a file on its own disk. */
export const windowsPath = path => path.replace(/^.*drive_c/, 'C:').replaceAll('/', '\\')

/** A Windows of its own in a folder, for as long as the work takes. */
export async function withWine(folder, work) {
  const { DISPLAY: _display, ...rest } = process.env
  // Wine reads the names of files as this says.
  const LC_ALL = 'C.UTF-8'
  const env = {
    ...rest,
    LC_ALL,
    WINEPREFIX: join(folder, 'wine'),
    WINEDEBUG: '-all',
    WINEDLLOVERRIDES: 'mscoree,mshtml=',
  }
  const output = join(folder, 'output.txt')

  /** Starts a Windows program. What it prints goes into a file. */
  const start = (program, ...args) => {
    const into = openSync(output, 'w')
    const child = spawn('wine', [program, ...args], { env, cwd: folder, stdio: ['ignore', into, into] })
    closeSync(into)
    return child
  }
  const run = (program, ...args) =>
    new Promise(resolve =>
      start(program, ...args).on('exit', exitCode => resolve({ exitCode, text: readFileSync(output, 'utf8') })),
    )

  try {
    await run('wineboot', '-i')
    await run('winecfg', '-v', 'win10')
    return await work({ start, run, drive: join(env.WINEPREFIX, 'drive_c') })
  } finally {
    // Ends the programs of this Windows alone.
    spawnSync('wineserver', ['-k'], { env })
    spawnSync('wineserver', ['-w'], { env })
  }
}

export async function until(what, isTrue) {
  const deadline = Date.now() + PATIENCE_MS
  while (!isTrue()) {
    if (Date.now() > deadline) throw new Error(`It did not happen: ${what}`)
    await wait(10)
  }
}

function commandOf(pid) {
  try {
    return readFileSync(`/proc/${pid}/cmdline`, 'utf8')
  } catch {
    return ''
  }
}

/** Whether a process of this machine was started with all of these words. */
export const isRunning = (...words) =>
  existsSync('/proc') &&
  readdirSync('/proc').some(pid => /^\d+$/.test(pid) && words.every(word => commandOf(pid).includes(word)))
