/*
 * Turns the listed files of a folder into entries sorted by path. Backslashes become slashes
 * first, so names are cut from one form of path.
 */
import type { ListedFile } from '#bridge/assetViewerChannels.ts'
import { type DirectoryEntry, type EntrySource, describeAsset } from '../entries/assetEntry.ts'
import { sortEntries } from '../entries/sortEntries.ts'

function describeFile(file: ListedFile, position: number, rootPath: string, source: EntrySource): DirectoryEntry {
  const relativePath = (file.relativePath || file.name).replaceAll('\\', '/')
  // Without a slash, lastIndexOf gives -1 and the whole path is the name. A path ending in a slash
  // leaves nothing, so the fallbacks apply.
  const name = relativePath.slice(relativePath.lastIndexOf('/') + 1) || file.name || `file_${position}`
  return {
    size: file.size || 0,
    sourceKind: 'directory',
    sourcePath: file.absolutePath,
    rootPath,
    modifiedTimeMs: file.modifiedTimeMs || null,
    ...describeAsset(position, relativePath, name, source),
  }
}

/** Turns the host's list of files into sorted entries. */
export const listDirectoryEntries = (rootPath: string, files: readonly ListedFile[], source: EntrySource) =>
  sortEntries(files.map((file, position) => describeFile(file, position, rootPath, source)))
