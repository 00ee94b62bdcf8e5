import { type FileHandle, open, stat } from 'node:fs/promises'

/** More than this is neither held in memory nor sent to the page at once. */
export const MOST_BYTES_AT_ONCE = 256 * 1024 * 1024

/** Pipes and devices would block or never end. */
export async function assertRegularFile(path: string): Promise<void> {
  const status = await stat(path)
  if (!status.isFile()) throw new Error('Path is not a file.')
}

async function readFrom(file: FileHandle, offset: number, length: number): Promise<Buffer> {
  const { size } = await file.stat()
  const available = Math.trunc(Math.min(length, size - offset))
  if (available <= 0) return Buffer.alloc(0)
  if (available > MOST_BYTES_AT_ONCE) throw new Error('File is too large to be read at once.')

  const bytes = Buffer.allocUnsafeSlow(available)
  const { bytesRead } = await file.read(bytes, 0, available, Math.trunc(offset))
  return bytes.subarray(0, bytesRead)
}

/** Reads what the file has of a range, however much was asked for. */
export async function readRange(path: string, offset: number, length: number): Promise<Buffer> {
  await assertRegularFile(path)
  const file = await open(path, 'r')
  try {
    return await readFrom(file, offset, length)
  } finally {
    await file.close()
  }
}
