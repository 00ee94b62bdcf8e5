import type { ChildProcess } from 'node:child_process'
import { Socket } from 'node:net'

/** A child that still runs must not keep the program alive, unseen, after its window has closed. */
export function letProgramEnd(child: ChildProcess): void {
  child.unref()
  // One that the system had no handles left for has no streams at all.
  for (const stream of child.stdio ?? []) {
    if (stream instanceof Socket) stream.unref()
  }
}
