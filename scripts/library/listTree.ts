import { readdir, readFile } from 'node:fs/promises'
import { basename, extname, join, relative, sep } from 'node:path'

/** One file of a game's data tree. */
export interface TreeFile {
  /** The way inside the tree, with `/` between its parts. */
  path: string
  name: string
  /** In small letters, with its dot; empty without one. */
  extension: string
  /** Empty for pictures and other files that nobody reads. */
  text: string
}

const TEXTS = new Set([
  '.powers',
  '.powersets',
  '.categories',
  '.ms',
  '.def',
  '.recipe',
  '.salvage',
  '.nd',
  '.npc',
  '.villain',
  '.pfx',
])

async function readTreeFile(folder: string, path: string): Promise<TreeFile> {
  const extension = extname(path).toLowerCase()
  const text = TEXTS.has(extension) ? await readFile(join(folder, path), 'utf8') : ''
  return { path: path.split(sep).join('/'), name: basename(path), extension, text }
}

/** Every file below a folder but those that are about the tree itself, in the order of their paths. */
export async function listTree(folder: string, isPartOfTree: (path: string) => boolean): Promise<TreeFile[]> {
  const found = await readdir(folder, { recursive: true, withFileTypes: true })
  const paths = found
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)))
    .filter(isPartOfTree)
    .toSorted()
  const files: TreeFile[] = []
  // One after the other: a real tree has more files than a system lets one program open at once.
  for (const path of paths) files.push(await readTreeFile(folder, path))
  return files
}
