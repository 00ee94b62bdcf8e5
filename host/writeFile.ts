import { createHash } from 'node:crypto'
import { createReadStream, createWriteStream } from 'node:fs'
import { chmod, realpath, rename, rm, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { setTimeout as wait } from 'node:timers/promises'
import { sizeOfFile } from './readFile.ts'

const HELD_BY_ANOTHER = new Set(['EPERM', 'EACCES', 'EBUSY'])
const PATIENCE_MS = 2000
const RETRY_MS = 50
const WRITABLE = 0o666

/** The last write of each file that is still being written. */
const lastWrites = new Map<string, Promise<void>>()

export const errorCode = (error: unknown): string =>
  error instanceof Error && 'code' in error && typeof error.code === 'string' ? error.code : ''

/** Returns `missing` if a file or folder doesn't exist. Any other failure is thrown. */
export async function orWhenMissing<T>(work: Promise<T>, missing: T): Promise<T> {
  try {
    return await work
  } catch (error) {
    if (errorCode(error) === 'ENOENT') return missing
    throw error
  }
}

/**
 * Renames a file over another, or a folder to a free name. Windows refuses this while another program has the file open,
 * which is mostly over in a moment, so it is tried again.
 */
export async function renameOver(from: string, to: string, deadline = Date.now() + PATIENCE_MS): Promise<void> {
  try {
    await rename(from, to)
  } catch (error) {
    if (!HELD_BY_ANOTHER.has(errorCode(error)) || Date.now() > deadline) throw error
    // It also refuses, with the same error, to replace a file that is marked as read-only.
    if (process.platform === 'win32') await chmod(to, WRITABLE).catch(() => undefined)
    await wait(RETRY_MS)
    await renameOver(from, to, deadline)
  }
}

/**
 * The temporary file beside a target. Its name is the same for each write, so that the next one removes what a killed
 * host has left.
 */
export const besideOf = (target: string) =>
  join(dirname(target), `.tessmark-${createHash('sha256').update(basename(target)).digest('hex').slice(0, 16)}.tmp`)

/** Makes an error name the target instead of the temporary file, which nobody else knows. */
function aboutTarget(error: unknown, beside: string, target: string): unknown {
  if (!(error instanceof Error)) return error
  error.message = error.message.replaceAll(beside, target)
  return 'path' in error && error.path === beside ? Object.assign(error, { path: target }) : error
}

/** Writes a temporary file and renames it over the target, so that the target is complete at every moment. */
async function replaceFile(path: string, make: (beside: string) => Promise<void>): Promise<void> {
  const target = await realpath(path).catch(() => path)
  const beside = besideOf(target)
  try {
    await rm(beside, { force: true })
    await make(beside)
    await renameOver(beside, target)
  } catch (error) {
    await rm(beside, { force: true }).catch(() => undefined)
    throw aboutTarget(error, beside, target)
  }
}

/**
 * Replaces a file by what `make` writes to a temporary one, unless that fails. Writes of the same file happen in the
 * order in which they were requested.
 */
export async function replaceInTurn(path: string, make: (beside: string) => Promise<void>): Promise<void> {
  const write = (lastWrites.get(path) ?? Promise.resolve()).catch(() => undefined).then(() => replaceFile(path, make))
  lastWrites.set(path, write)
  try {
    await write
  } finally {
    if (lastWrites.get(path) === write) lastWrites.delete(path)
  }
}

/** Writes a file completely or not at all. Every host write that may replace a file goes through here. */
export const writeFileWhole = (path: string, data: string | Uint8Array) =>
  replaceInTurn(path, beside => writeFile(beside, data, { flag: 'wx', flush: true }))

/** Copies a file over another, completely or not at all. */
export const copyFileWhole = (source: string, path: string) =>
  replaceInTurn(path, async beside => {
    sizeOfFile(source)
    await pipeline(createReadStream(source), createWriteStream(beside, { flags: 'wx', flush: true }))
  })
