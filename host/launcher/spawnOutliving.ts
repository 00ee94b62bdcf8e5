import { type ChildProcess, type ChildProcessWithoutNullStreams, spawn } from 'node:child_process'
import { randomUUID } from 'node:crypto'
// The build gives the file's text as its default export.
// oxlint-disable-next-line import/default
import outlivingProgram from './outlivingProgram.mjs?raw'

/** Starts our own runtime. It goes on running when the host ends, on every system. */
export const spawnRuntime = (args: readonly string[], cwd?: string): ChildProcessWithoutNullStreams =>
  spawn(process.execPath, args, { cwd, detached: true, windowsHide: true })

const jobs = new WeakMap<ChildProcess, string>()

/** The name of the Windows job that holds a program with everything it has started. No other run ever has the same. */
export const jobOf = (child: ChildProcess): string | undefined => jobs.get(child)

/** Where the package that calls Windows lies. It is optional: without it, a program runs without a job. */
function koffiAddress(): string {
  try {
    return import.meta.resolve('koffi')
  } catch {
    return ''
  }
}

function spawnInJob(program: string, args: readonly string[], cwd: string): ChildProcessWithoutNullStreams {
  const job = `Tessmark-${randomUUID()}`
  // It runs in the program's folder, where it wouldn't find our packages.
  const given = [koffiAddress(), job, program, ...args]
  const child = spawnRuntime(['--input-type=module', '--eval', outlivingProgram, ...given], cwd)
  jobs.set(child, job)
  return child
}

/**
 * Starts a program with hidden windows that goes on running when the host ends. Its arguments reach Windows unchanged.
 */
export const spawnOutliving = (
  program: string,
  args: readonly string[],
  cwd: string,
  platform = process.platform,
): ChildProcessWithoutNullStreams =>
  platform === 'win32' ? spawnInJob(program, args, cwd) : spawn(program, args, { cwd, detached: true })
