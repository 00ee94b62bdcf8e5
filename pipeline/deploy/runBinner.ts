import { spawn } from 'node:child_process'
import { closeSync, openSync } from 'node:fs'
import { open } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { holdFor } from '../inWorkspace.ts'
import { ownCommandFile } from '../ownCommandFile.ts'
import type { Workspace } from '../workspace.ts'
import { folderNames, readCommandLine } from './binnerCommand.ts'
// The build gives the file's text as its default export.
// oxlint-disable-next-line import/default
import heldProgram from './heldProgram.mjs?raw'

/** How many bytes of new output are shown at once. */
const MOST_AT_ONCE = 32 * 1024
const LOOK_AGAIN_MS = 200
/** The exit code of shells, and of `heldProgram.mjs`, for a program that doesn't exist. */
const NOT_STARTED = 127

/** Prints a text. Resolves when it was read, or when its reader has ended. */
const print = (text: Uint8Array) => new Promise<void>(resolve => process.stdout.write(text, () => resolve()))

/** Prints a log as it grows, until its writer has ended. What comes too fast to be read is only in the log. */
async function follow(log: string, writer: Promise<unknown>): Promise<void> {
  let hasEnded = false
  const note = () => {
    hasEnded = true
  }
  const end = writer.then(note, note)
  const file = await open(log)
  try {
    for (let shown = 0, isLast = false; !isLast;) {
      isLast = hasEnded
      const { size } = await file.stat()
      if (size - shown > MOST_AT_ONCE) {
        await print(Buffer.from(`\n[More than can be shown. All of it is in ${log}]\n`))
        shown = size - MOST_AT_ONCE
      }
      const { buffer, bytesRead } = await file.read(Buffer.alloc(size - shown), 0, size - shown, shown)
      if (bytesRead > 0) await print(buffer.subarray(0, bytesRead))
      shown += bytesRead
      if (!isLast) await Promise.race([wait(LOOK_AGAIN_MS), end])
    }
  } finally {
    await file.close()
  }
}

/**
 * Runs the binner in the workspace's `bin` folder and shows its output. The binner writes that to a file, not to this
 * process, so that it can go on writing if this process is stopped.
 */
export async function runBinner(workspace: Workspace, line: string, log: string): Promise<void> {
  const folder = join(workspace.binRoot, 'bin')
  const names = folderNames(workspace)
  const { program, args, verbatim } = readCommandLine(line, names, folder)
  const output = openSync(log, 'w')
  const held = ['--input-type=module', '--eval', heldProgram, String(verbatim), program, ...args]
  const child = spawn(process.execPath, held, {
    cwd: folder,
    env: { ...process.env, ...names },
    stdio: ['pipe', output, output],
    windowsHide: true,
  })
  closeSync(output)
  const ended = new Promise<number | null>((resolve, reject) => {
    child.once('error', reject)
    child.once('exit', resolve)
  })
  child.stdin?.on('error', () => undefined)
  let code: number | null
  try {
    if (child.pid) await holdFor(workspace, child.pid)
    child.stdin?.end('begin')
    await follow(log, ended)
  } finally {
    child.stdin?.destroy()
    // Even after a failure this waits for the binner: its files can't be restored while it still writes them.
    code = await ended
  }
  if (code === NOT_STARTED) throw new Error(`${program} can't be started. Check the line in ${ownCommandFile()}.`)
  if (code !== 0) throw new Error(code === null ? 'The binner was stopped.' : `The binner ended with code ${code}.`)
}
