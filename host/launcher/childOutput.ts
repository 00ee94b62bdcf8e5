import type { ChildProcess } from 'node:child_process'
import { letProgramEnd } from '../letProgramEnd.ts'

export interface OutputChunk {
  type: 'stdout' | 'stderr'
  text: string
}

type Take = (chunk: OutputChunk) => Promise<void>

/** Hands a stream on piece by piece: while one is being taken, the child waits. Answers when all has been taken. */
function followStream(child: ChildProcess, type: OutputChunk['type'], take: Take): () => Promise<void> {
  let taken = Promise.resolve()
  const stream = child[type]?.setEncoding('utf8')
  stream?.on('data', (text: string) => {
    stream.pause()
    // What is left when the child has ended comes all at once, paused or not.
    taken = taken.then(() => take({ type, text })).finally(() => stream.resume())
  })
  return () => taken
}

/**
 * Hands on what a child prints as it arrives. Settles with the exit code, null for a stopped child, once it has ended
 * and everything has been taken; fails when the child could not be started.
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
