import { createHash } from 'node:crypto'
import { createReadStream, createWriteStream } from 'node:fs'
import { realpath, rename, rm, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { setTimeout as wait } from 'node:timers/promises'
import { sizeOfFile } from './readFile.ts'

const HELD_BY_ANOTHER = new Set(['EPERM', 'EACCES', 'EBUSY'])
const PATIENCE_MS = 2000
const RETRY_MS = 50

/** The last write of each file that is being written. */
const lastWrites = new Map<string, Promise<void>>()

export const errorCode = (error: unknown): string =>
  error instanceof Error && 'code' in error && typeof error.code === 'string' ? error.code : ''

/** What a missing file or folder stands for; any other failure goes on. */
export async function orWhenMissing<T>(work: Promise<T>, missing: T): Promise<T> {
  try {
    return await work
  } catch (error) {
    if (errorCode(error) === 'ENOENT') return missing
    throw error
  }
}

/** Windows refuses to replace a file that another program has open, which mostly is over in a moment. */
async function renameOver(from: string, to: string, deadline = Date.now() + PATIENCE_MS): Promise<void> {
  try {
    await rename(from, to)
  } catch (error) {
    if (!HELD_BY_ANOTHER.has(errorCode(error)) || Date.now() > deadline) throw error
    await wait(RETRY_MS)
    await renameOver(from, to, deadline)
  }
}

/** The same for each write of a file, so that what a killed host left behind goes with the next one. */
export const besideOf = (target: string) =>
  join(dirname(target), `.tessmark-${createHash('sha256').update(basename(target)).digest('hex').slice(0, 16)}.tmp`)

/** Nobody outside knows the file beside the target. */
function aboutTarget(error: unknown, beside: string, target: string): unknown {
  if (!(error instanceof Error)) return error
  error.message = error.message.replaceAll(beside, target)
  return 'path' in error && error.path === beside ? Object.assign(error, { path: target }) : error
}

/** Makes the file beside its target and moves it over, so that the target is whole at every moment. */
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
 * Replaces a file by what `make` puts beside it, unless that fails. Writes of one file follow each other in the order in
 * which they were asked for.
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

/** Writes a file whole or not at all. Every host write that may replace a file goes through here. */
export const writeFileWhole = (path: string, data: string | Uint8Array) =>
  replaceInTurn(path, beside => writeFile(beside, data, { flag: 'wx', flush: true }))

/** Copies a file over another, whole or not at all. */
export const copyFileWhole = (source: string, path: string) =>
  replaceInTurn(path, async beside => {
    sizeOfFile(source)
    await pipeline(createReadStream(source), createWriteStream(beside, { flags: 'wx', flush: true }))
  })
