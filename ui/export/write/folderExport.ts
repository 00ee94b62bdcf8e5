import { isMergedInto, mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import type { TreeFile } from './exportTree.ts'
import { readSavedText } from './savedText.ts'

const partsOf = (path: string) => path.split('/').filter(part => part.trim() !== '')

/** The folder that a path's last part lies in. */
export async function openParent(top: FileSystemDirectoryHandle, parts: readonly string[], create: boolean) {
  let folder = top
  for (const part of parts.slice(0, -1)) folder = await folder.getDirectoryHandle(part, { create })
  return folder
}

async function readFile(top: FileSystemDirectoryHandle, parts: readonly string[]): Promise<Uint8Array | undefined> {
  try {
    const folder = await openParent(top, parts, false)
    const file = await (await folder.getFileHandle(parts.at(-1) ?? '')).getFile()
    return new Uint8Array(await file.arrayBuffer())
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotFoundError') return undefined
    throw error
  }
}

/** The file as it will stand: where the game or another export has one of the same name, ours goes into it. */
async function planFile(top: FileSystemDirectoryHandle, { path, content }: TreeFile) {
  const parts = partsOf(path)
  const name = parts.at(-1) ?? ''
  const present = isMergedInto(name) ? await readFile(top, parts) : undefined
  if (!present) return { parts, data: content }
  const { text, encode } = readSavedText(present)
  return { parts, data: encode(mergeIntoFile(name, text, content)) }
}

/** Puts a file in its place below the folder, over one that is there. */
export async function writeFile(
  top: FileSystemDirectoryHandle,
  parts: readonly string[],
  data: string | BufferSource | Blob,
) {
  const folder = await openParent(top, parts, true)
  const file = await folder.getFileHandle(parts.at(-1) ?? '', { create: true })
  // The browser puts the new content in place only when it is whole.
  const stream = await file.createWritable()
  try {
    await stream.write(data)
  } catch (error) {
    await stream.abort()
    throw error
  }
  await stream.close()
}

/** Writes an export into a folder, or nothing of it when a file that is there cannot take its part. */
export async function writeTreeToDirectory(top: FileSystemDirectoryHandle, tree: readonly TreeFile[]): Promise<void> {
  const planned = []
  for (const file of tree) planned.push(await planFile(top, file))
  for (const { parts, data } of planned) await writeFile(top, parts, data)
}
