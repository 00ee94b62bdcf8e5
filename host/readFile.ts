import { closeSync, openSync, read, readSync, statSync } from 'node:fs'
import { promisify } from 'node:util'
import { fileState } from '#bridge/archives.ts'

/** The most that is held in memory or sent to the page at once. */
export const MOST_BYTES_AT_ONCE = 256 * 1024 * 1024

/** Up to this size work is done synchronously: passing it to another thread would take longer. */
export const FEW_BYTES = 256 * 1024

const readAside = promisify(read)

/** The size of a file. Pipes and devices are refused: they would block or never end. */
export function sizeOfFile(path: string): number {
  const status = statSync(path)
  if (!status.isFile()) throw new Error('Path is not a file.')
  return status.size
}

/**
 * Identifies a file's current content by size and time. The time is made of whole numbers, as the browser's is: a
 * rounded one could be the next millisecond.
 */
export function stateOfFile(path: string): string {
  const { size, mtimeNs } = statSync(path, { bigint: true })
  return fileState(size, mtimeNs / 1_000_000n)
}

async function readInto(file: number, bytes: Buffer, offset: number): Promise<number> {
  if (bytes.length <= FEW_BYTES) return readSync(file, bytes, 0, bytes.length, offset)
  return (await readAside(file, bytes, 0, bytes.length, offset)).bytesRead
}

/** Reads a range of a file, or as much of it as the file has. */
export async function readRange(path: string, offset: number, length: number): Promise<Buffer> {
  const available = Math.trunc(Math.min(length, sizeOfFile(path) - offset))
  if (available > MOST_BYTES_AT_ONCE) throw new Error('File is too large to be read at once.')

  const file = openSync(path, 'r')
  try {
    const bytes = Buffer.allocUnsafe(Math.max(available, 0))
    return bytes.length > 0 ? bytes.subarray(0, await readInto(file, bytes, Math.trunc(offset))) : bytes
  } finally {
    closeSync(file)
  }
}

/** Reads a whole text file, without the byte-order mark that some editors add. */
export const readTextFile = async (path: string): Promise<string> =>
  new TextDecoder().decode(await readRange(path, 0, Infinity))
