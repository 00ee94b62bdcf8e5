import type { ChildProcess } from 'node:child_process'
import { Socket } from 'node:net'

export interface OutputChunk {
  type: 'stdout' | 'stderr'
  text: string
}

/** A server that still runs must not keep the program alive, unseen, after its window has closed. */
function letProgramEnd(child: ChildProcess): void {
  child.unref()
  // One that the system had no handles left for has no streams at all.
  for (const stream of child.stdio ?? []) {
    if (stream instanceof Socket) stream.unref()
  }
}

/**
 * Hands on what a child prints as it arrives. Settles with the exit code, null for a stopped child, once it has ended
 * and both streams are closed; fails when the child could not be started.
 */
export function followChild(child: ChildProcess, take: (chunk: OutputChunk) => void): Promise<number | null> {
  for (const type of ['stdout', 'stderr'] as const) {
    child[type]?.setEncoding('utf8').on('data', (text: string) => take({ type, text }))
  }
  letProgramEnd(child)
  return new Promise((resolve, reject) => {
    child.on('error', error => {
      if (child.pid === undefined) reject(error)
    })
    child.on('close', resolve)
  })
}
