import type { Dirent } from 'node:fs'
import { lstat, readdir } from 'node:fs/promises'
import { join } from 'node:path'
import { orWhenMissing } from './writeFile.ts'

export type FolderEntry = Pick<Dirent, 'name' | 'isDirectory' | 'isFile'>

/**
 * Looks at a link again. Windows reports everything that OneDrive or Dropbox keeps up to date as a link. Real links
 * count as neither files nor folders here, since they may lead anywhere.
 */
async function lookAgain(folder: string, link: Dirent): Promise<FolderEntry> {
  const status = await orWhenMissing(lstat(join(folder, link.name)), undefined)
  return status ? Object.assign(status, { name: link.name }) : link
}

async function readEntries(folder: string, look: typeof lookAgain): Promise<FolderEntry[]> {
  const entries = await readdir(folder, { withFileTypes: true })
  return Promise.all(entries.map(async entry => (entry.isSymbolicLink() ? look(folder, entry) : entry)))
}

/**
 * The entries of a folder in listing order. Throws unless all of them can be read, for callers that write depending on
 * them.
 */
export const listFolder = (folder: string): Promise<FolderEntry[]> => readEntries(folder, lookAgain)

/** Like `listFolder`, but a folder that doesn't exist is empty. */
export const listIfThere = (folder: string): Promise<FolderEntry[]> => orWhenMissing(listFolder(folder), [])

/** Like `listFolder`, for callers that only look: skips what can't be read. Undefined if that is the folder itself. */
export const scanFolder = (folder: string): Promise<FolderEntry[] | undefined> =>
  readEntries(folder, (of, link) => lookAgain(of, link).catch(() => link)).catch(() => undefined)
