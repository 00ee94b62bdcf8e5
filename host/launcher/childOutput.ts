import type { ChildProcess } from 'node:child_process'
import { letProgramEnd } from '../letProgramEnd.ts'

export interface OutputChunk {
  type: 'stdout' | 'stderr'
  text: string
}

type Take = (chunk: OutputChunk) => Promise<void>

/**
 * Passes a stream on piece by piece: the child waits until each piece is taken. Returns a function that waits for all
 * of them.
 */
function followStream(child: ChildProcess, type: OutputChunk['type'], take: Take): () => Promise<void> {
  let taken = Promise.resolve()
  const stream = child[type]?.setEncoding('utf8')
  stream?.on('data', (text: string) => {
    stream.pause()
    // When the child has ended, the rest comes all at once, paused or not.
    taken = taken.then(() => take({ type, text })).finally(() => stream.resume())
  })
  return () => taken
}

/**
 * Passes on what a child prints as it arrives. Resolves with the exit code, null for a stopped child, once the child
 * has ended and everything has been taken; rejects if it could not be started.
 */
export function followChild(child: ChildProcess, take: Take): Promise<number | null> {
  const streams = [followStream(child, 'stdout', take), followStream(child, 'stderr', take)]
  letProgramEnd(child)
  return new Promise((resolve, reject) => {
    child.on('error', error => {
      if (child.pid === undefined) reject(error)
    })
    child.on('close', code => void Promise.all(streams.map(allTaken => allTaken())).then(() => resolve(code)))
  })
}
