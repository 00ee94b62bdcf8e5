import { statSync } from 'node:fs'
import { readRange } from '../readFile.ts'

/** How many bytes of two files are compared at once. */
const PIECE = 4 * 1024 * 1024

type Read = (offset: number, length: number) => Buffer | Promise<Buffer>

/** Whether a file exists with other content than what is about to replace it. */
export async function holdsOther(path: string, size: number, read: Read): Promise<boolean> {
  const present = statSync(path, { throwIfNoEntry: false })
  if (!present) return false
  if (present.size !== size) return true
  for (let offset = 0; offset < size; offset += PIECE) {
    const next = await read(offset, PIECE)
    if (!next.equals(await readRange(path, offset, PIECE))) return true
  }
  return false
}
