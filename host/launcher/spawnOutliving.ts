import { type ChildProcessWithoutNullStreams, spawn } from 'node:child_process'
// The build gives the file's text as its default export.
// oxlint-disable-next-line import/default
import outlivingProgram from './outlivingProgram.mjs?raw'

/** Our own runtime with something to run. It goes on when the host ends, on every system. */
export const spawnRuntime = (args: readonly string[], cwd?: string): ChildProcessWithoutNullStreams =>
  spawn(process.execPath, args, { cwd, detached: true, windowsHide: true })

/** A program with hidden windows that goes on when the host ends. Its arguments reach Windows as they are. */
export const spawnOutliving = (
  program: string,
  args: readonly string[],
  cwd: string,
  platform = process.platform,
): ChildProcessWithoutNullStreams =>
  platform === 'win32'
    ? spawnRuntime(['--input-type=module', '--eval', outlivingProgram, program, ...args], cwd)
    : spawn(program, args, { cwd, detached: true })
