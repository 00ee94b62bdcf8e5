import { type Stats, statSync } from 'node:fs'
import { extname, join, sep } from 'node:path'
import { setImmediate as nextTurn } from 'node:timers/promises'
import type { DirectoryListing, ListedFile, PiggFile } from '#bridge/assetViewerChannels.ts'
import { scanFolder } from '../listFolder.ts'

interface Folder {
  path: string
  /** The path from the root, ending with `/`; empty for the root itself. */
  prefix: string
}

const below = (folder: Folder, name: string): Folder => ({
  path: join(folder.path, name),
  prefix: `${folder.prefix}${name}/`,
})

/** After how many files the host's other work gets a turn. */
const FILES_PER_TURN = 50

/**
 * Reads a file's status synchronously: for a hundred thousand files that is many times faster than asking another
 * thread.
 */
function readStatus(path: string): Stats | undefined {
  try {
    return statSync(path)
  } catch {
    return undefined
  }
}

function listFile(folder: Folder, name: string) {
  // Both parts are sound: `join` would clean them up again, a hundred thousand times.
  const absolutePath = folder.path + sep + name
  const status = readStatus(absolutePath)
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
    const entries = await scanFolder(folder.path)
    if (!entries) errorCount += 1
    for (const entry of entries ?? []) {
      if (entry.isDirectory()) folders.push(below(folder, entry.name))
      if (!entry.isFile()) continue
      const { file, failed } = listFile(folder, entry.name)
      files.push(file)
      if (failed) errorCount += 1
      if (files.length >= maxEntries) return { files, truncated: true, scannedCount: files.length, errorCount }
      if (files.length % FILES_PER_TURN === 0) await nextTurn()
    }
  }
  return { files, truncated: false, scannedCount: files.length, errorCount }
}

/** Finds the archives of a folder and of `maxDepth` levels below it, in listing order. */
export async function discoverPiggFiles(rootPath: string, maxDepth: number) {
  const piggFiles: PiggFile[] = []
  let errorCount = 0

  async function search(folder: Folder, depth: number): Promise<void> {
    const entries = await scanFolder(folder.path)
    if (!entries) errorCount += 1
    for (const entry of entries ?? []) {
      if (entry.isDirectory() && depth < maxDepth) await search(below(folder, entry.name), depth + 1)
      if (!entry.isFile() || extname(entry.name).toLowerCase() !== '.pigg') continue
      const { file, failed } = listFile(folder, entry.name)
      const { name, absolutePath, relativePath, size } = file
      piggFiles.push({ name, absolutePath, relativePath, size })
      if (failed) errorCount += 1
    }
  }

  await search({ path: rootPath, prefix: '' }, 0)
  return { piggFiles, errorCount, discoveredCount: piggFiles.length }
}
