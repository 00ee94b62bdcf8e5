import { createHash } from 'node:crypto'
import { createReadStream } from 'node:fs'
import { mkdir, stat, utimes } from 'node:fs/promises'
import { dirname } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { copyFileWhole, errorCode } from '#host/writeFile.ts'

/** Copies a file with its times, because binners tell by them what is new. */
export async function copyFile(from: string, to: string): Promise<void> {
  const { atime, mtime } = await stat(from)
  await mkdir(dirname(to), { recursive: true })
  await copyFileWhole(from, to)
  await utimes(to, atime, mtime)
}

/** A checksum of a file's content; null if it doesn't exist. */
export async function fingerprintOf(path: string): Promise<string | null> {
  const hash = createHash('sha256')
  try {
    await pipeline(createReadStream(path), hash)
  } catch (error) {
    if (errorCode(error) === 'ENOENT') return null
    throw error
  }
  return hash.digest('hex')
}

export const fingerprintOfBytes = (bytes: Uint8Array): string => createHash('sha256').update(bytes).digest('hex')
