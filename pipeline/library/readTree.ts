import { readFile } from 'node:fs/promises'
import { extname, join } from 'node:path'
import { readSavedText } from '#ui/data/savedText.ts'
import { listTree } from '../listTree.ts'
import { fileNameOf } from '../places.ts'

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
  const text = TEXTS.has(extension) ? readSavedText(await readFile(join(folder, path))).text : ''
  return { path, name: fileNameOf(path), extension, text }
}

/** Reads every file below a folder but those that are about the tree itself, in the order of their paths. */
export async function readTree(folder: string, isPartOfTree: (path: string) => boolean): Promise<TreeFile[]> {
  const paths = (await listTree(folder)).files.filter(isPartOfTree).toSorted()
  const files: TreeFile[] = []
  // One after the other: a real tree has more files than a system lets one program open at once.
  for (const path of paths) files.push(await readTreeFile(folder, path))
  return files
}
