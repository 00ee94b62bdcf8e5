import type { ChildProcess } from 'node:child_process'
import { letProgramEnd } from '../letProgramEnd.ts'

export interface OutputChunk {
  type: 'stdout' | 'stderr'
  text: string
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
