import type { ChildProcess } from 'node:child_process'
import { Socket } from 'node:net'

/**
 * Lets the program end while a child still runs. Otherwise it would stay alive, unseen, after its window has closed.
 */
export function letProgramEnd(child: ChildProcess): void {
  child.unref()
  // A child for which the system had no handles left has no streams at all.
  for (const stream of child.stdio ?? []) {
    if (stream instanceof Socket) stream.unref()
  }
}
