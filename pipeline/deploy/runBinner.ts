import { spawn } from 'node:child_process'
import { closeSync, openSync } from 'node:fs'
import { open } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { folderNames, readCommandLine } from './binnerCommand.ts'
import { holdFor } from '../inWorkspace.ts'
import type { Workspace } from '../workspace.ts'

const PIECE_BYTES = 64 * 1024
const LOOK_AGAIN_MS = 200

/** Goes on when the text has been taken, or when nobody is there any more to take it. */
const print = (text: Uint8Array) => new Promise<void>(resolve => process.stdout.write(text, () => resolve()))

/** Prints a file as it grows, piece by piece, until its writer has ended. */
async function follow(path: string, writer: Promise<unknown>): Promise<void> {
  let ended = false
  const note = () => {
    ended = true
  }
  writer.then(note, note)
  const file = await open(path)
  const piece = Buffer.alloc(PIECE_BYTES)
  try {
    for (;;) {
      const isLast = ended
      const { bytesRead } = await file.read(piece)
      if (bytesRead > 0) await print(piece.subarray(0, bytesRead))
      else if (isLast) return
      else await wait(LOOK_AGAIN_MS)
    }
  } finally {
    await file.close()
  }
}

/**
 * Runs the binner in the workspace's `bin` folder and shows what it prints. It writes into a file, not into this
 * process: when that is stopped, the binner still has somewhere to write to.
 */
export async function runBinner(workspace: Workspace, line: string, log: string): Promise<void> {
  const folder = join(workspace.binRoot, 'bin')
  const names = folderNames(workspace)
  const { program, args, verbatim } = readCommandLine(line, names, folder)
  const output = openSync(log, 'w')
  const child = spawn(program, args, {
    cwd: folder,
    env: { ...process.env, ...names },
    stdio: ['ignore', output, output],
    windowsHide: true,
    windowsVerbatimArguments: verbatim,
  })
  closeSync(output)
  const ended = new Promise<number | null>((resolve, reject) => {
    child.once('error', cause => reject(new Error(`${program} can't be started.`, { cause })))
    child.once('exit', resolve)
  })
  if (child.pid) await holdFor(workspace, child.pid)
  await follow(log, ended)
  const code = await ended
  if (code !== 0) throw new Error(code === null ? 'The binner was stopped.' : `The binner ended with code ${code}.`)
}
