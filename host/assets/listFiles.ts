import type { Dirent, Stats } from 'node:fs'
import { readdir, stat } from 'node:fs/promises'
import { extname, join } from 'node:path'
import type { DirectoryListing, ListedFile, PiggFile } from '#bridge/assetViewerChannels.ts'

interface Folder {
  path: string
  /** Below the root, ending with `/`; empty for the root itself. */
  prefix: string
}

const below = (folder: Folder, name: string): Folder => ({
  path: join(folder.path, name),
  prefix: `${folder.prefix}${name}/`,
})

const readFolder = (path: string): Promise<Dirent[] | undefined> =>
  readdir(path, { withFileTypes: true }).catch(() => undefined)

const readStatus = (path: string): Promise<Stats | undefined> => stat(path).catch(() => undefined)

async function listFile(folder: Folder, name: string) {
  const absolutePath = join(folder.path, name)
  const status = await readStatus(absolutePath)
  const file: ListedFile = {
    name,
    relativePath: folder.prefix + name,
    absolutePath,
    extension: extname(name).toLowerCase(),
    size: status?.size ?? 0,
    modifiedTimeMs: status?.mtimeMs || null,
  }
  return { file, failed: !status }
}

/** Lists the files of a tree, the last-listed subfolder first, and stops as soon as it has `maxEntries`. */
export async function walkDirectory(rootPath: string, maxEntries: number): Promise<DirectoryListing> {
  const files: ListedFile[] = []
  const folders: Folder[] = [{ path: rootPath, prefix: '' }]
  let errorCount = 0

  for (let folder = folders.pop(); folder; folder = folders.pop()) {
    const here = folder
    const entries = await readFolder(here.path)
    if (!entries) {
      errorCount += 1
      continue
    }
    const room = Math.max(1, Math.ceil(maxEntries - files.length))
    const names = entries.filter(entry => entry.isFile()).slice(0, room)
    for (const { file, failed } of await Promise.all(names.map(({ name }) => listFile(here, name)))) {
      files.push(file)
      if (failed) errorCount += 1
    }
    if (names.length > 0 && files.length >= maxEntries) {
      return { files, truncated: true, scannedCount: files.length, errorCount }
    }
    for (const entry of entries) if (entry.isDirectory()) folders.push(below(here, entry.name))
  }
  return { files, truncated: false, scannedCount: files.length, errorCount }
}

/** Finds the archives of a folder and of `maxDepth` levels below it, in listing order. */
export async function discoverPiggFiles(rootPath: string, maxDepth: number) {
  const piggFiles: PiggFile[] = []
  let errorCount = 0

  async function search(folder: Folder, depth: number): Promise<void> {
    const entries = await readFolder(folder.path)
    if (!entries) errorCount += 1
    for (const entry of entries ?? []) {
      if (entry.isDirectory() && depth < maxDepth) await search(below(folder, entry.name), depth + 1)
      if (!entry.isFile() || extname(entry.name).toLowerCase() !== '.pigg') continue
      const { file, failed } = await listFile(folder, entry.name)
      const { name, absolutePath, relativePath, size } = file
      piggFiles.push({ name, absolutePath, relativePath, size })
      if (failed) errorCount += 1
    }
  }

  await search({ path: rootPath, prefix: '' }, 0)
  return { piggFiles, errorCount, discoveredCount: piggFiles.length }
}
