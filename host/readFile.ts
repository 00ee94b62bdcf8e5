import { closeSync, openSync, read, readSync, statSync } from 'node:fs'
import { promisify } from 'node:util'
import { fileState } from '#bridge/archives.ts'

/** More than this is neither held in memory nor sent to the page at once. */
export const MOST_BYTES_AT_ONCE = 256 * 1024 * 1024

/** So much is done on the spot: handing it to another thread would take longer than the work. */
export const FEW_BYTES = 256 * 1024

const readAside = promisify(read)

/** The size of a file. Pipes and devices are refused: they would block or never end. */
export function sizeOfFile(path: string): number {
  const status = statSync(path)
  if (!status.isFile()) throw new Error('Path is not a file.')
  return status.size
}

/** Its time is taken from whole numbers, as the browser's is: a rounded one could be the next millisecond. */
export function stateOfFile(path: string): string {
  const { size, mtimeNs } = statSync(path, { bigint: true })
  return fileState(size, mtimeNs / 1_000_000n)
}

async function readInto(file: number, bytes: Buffer, offset: number): Promise<number> {
  if (bytes.length <= FEW_BYTES) return readSync(file, bytes, 0, bytes.length, offset)
  return (await readAside(file, bytes, 0, bytes.length, offset)).bytesRead
}

/** Reads what the file has of a range, however much was asked for. */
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

/** A text file whole, without the byte-order mark that some editors put before it. */
export const readTextFile = async (path: string): Promise<string> =>
  new TextDecoder().decode(await readRange(path, 0, Infinity))
