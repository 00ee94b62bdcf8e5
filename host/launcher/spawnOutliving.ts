import { type ChildProcessWithoutNullStreams, spawn } from 'node:child_process'
// The build gives the file's text as its default export.
// oxlint-disable-next-line import/default
import outlivingProgram from './outlivingProgram.mjs?raw'

/** Starts our own runtime. It goes on running when the host ends, on every system. */
export const spawnRuntime = (args: readonly string[], cwd?: string): ChildProcessWithoutNullStreams =>
  spawn(process.execPath, args, { cwd, detached: true, windowsHide: true })

/**
 * Starts a program with hidden windows that goes on running when the host ends. Its arguments reach Windows unchanged.
 */
export const spawnOutliving = (
  program: string,
  args: readonly string[],
  cwd: string,
  platform = process.platform,
): ChildProcessWithoutNullStreams =>
  platform === 'win32'
    ? spawnRuntime(['--input-type=module', '--eval', outlivingProgram, program, ...args], cwd)
    : spawn(program, args, { cwd, detached: true })
