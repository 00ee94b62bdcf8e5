import { constants, copyFile, open, realpath, rename, rm } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { assertRegularFile } from './readFile.ts'

const HELD_BY_ANOTHER = new Set(['EPERM', 'EACCES', 'EBUSY'])
const PATIENCE_MS = 2000
const RETRY_MS = 50

let filesMade = 0

export const errorCode = (error: unknown): string =>
  error instanceof Error && 'code' in error && typeof error.code === 'string' ? error.code : ''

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

async function flush(path: string, data?: string | Uint8Array) {
  const file = await open(path, data === undefined ? 'r+' : 'wx')
  try {
    if (data !== undefined) await file.writeFile(data)
    await file.sync()
  } finally {
    await file.close()
  }
}

/** Makes the file beside its target and moves it over, so that the target is whole at every moment. */
async function replaceFile(path: string, make: (beside: string) => Promise<void>): Promise<void> {
  const target = await realpath(path).catch(() => path)
  filesMade += 1
  const beside = join(dirname(target), `.tessmark-${process.pid}-${Date.now()}-${filesMade}.tmp`)
  try {
    await make(beside)
    await renameOver(beside, target)
  } catch (error) {
    await rm(beside, { force: true }).catch(() => undefined)
    throw error
  }
}

/** Writes a file whole or not at all. Every host write that may replace a file goes through here. */
export const writeFileWhole = (path: string, data: string | Uint8Array) =>
  replaceFile(path, beside => flush(beside, data))

/** Copies a file over another, whole or not at all. */
export const copyFileWhole = (source: string, path: string) =>
  replaceFile(path, async beside => {
    await assertRegularFile(source)
    await copyFile(source, beside, constants.COPYFILE_EXCL)
    await flush(beside)
  })
