import { readSavedText } from '#ui/data/savedText.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { EXPORT_CONTRACT_FILE_NAME } from '../contracts/contractFile.ts'
import { describeBlocks } from './describeBlocks.ts'
import type { TreeFile } from './exportTree.ts'
import { findForeignBlocks, rememberBlocks } from './writtenBlocks.ts'

const partsOf = (path: string) => path.split('/').filter(part => part.trim() !== '')

const isMissing = (error: unknown) => error instanceof DOMException && error.name === 'NotFoundError'

/**
 * How a folder spells a name. `Blaster_RANGED.powersets` and `Blaster_Ranged.powersets` are one file to the game, and
 * on some systems two.
 */
async function spellingIn(folder: FileSystemDirectoryHandle, name: string): Promise<string> {
  let found: string | undefined
  for await (const present of folder.keys()) {
    if (present === name) return name
    if (isSameName(present, name)) found = present
  }
  return found ?? name
}

/** The folder that a path's last part lies in. */
export async function openParent(top: FileSystemDirectoryHandle, parts: readonly string[], create: boolean) {
  let folder = top
  for (const part of parts.slice(0, -1))
    folder = await folder.getDirectoryHandle(await spellingIn(folder, part), { create })
  return folder
}

async function openFile(top: FileSystemDirectoryHandle, parts: readonly string[], create: boolean) {
  const folder = await openParent(top, parts, create)
  return folder.getFileHandle(await spellingIn(folder, parts.at(-1) ?? ''), { create })
}

async function readFile(top: FileSystemDirectoryHandle, parts: readonly string[]): Promise<Uint8Array | undefined> {
  try {
    const file = await (await openFile(top, parts, false)).getFile()
    return new Uint8Array(await file.arrayBuffer())
  } catch (error) {
    if (isMissing(error)) return undefined
    throw error
  }
}

/**
 * The file as it will stand, and what of it others have written and would be lost. Where the game or another export has
 * one of the same name, ours goes into it.
 */
async function planFile(top: FileSystemDirectoryHandle, file: TreeFile) {
  const { path, content } = file
  const parts = partsOf(path)
  const name = parts.at(-1) ?? ''
  // The contract tells of the last export only.
  const present = name === EXPORT_CONTRACT_FILE_NAME ? undefined : await readFile(top, parts)
  if (!present) return { parts, data: content, lostBlocks: [], lostFile: '' }
  const { text, encode } = readSavedText(present)
  if (isMergedInto(name)) {
    const data = encode(mergeIntoFile(name, text, content))
    return { parts, data, lostBlocks: findForeignBlocks(file, text), lostFile: '' }
  }
  const isForeign = findForeignBlocks(file, text).length > 0
  return { parts, data: content, lostBlocks: [], lostFile: isForeign ? name : '' }
}

/** Puts a file in its place below the folder, over one that is there. */
export async function writeFileToDirectory(
  top: FileSystemDirectoryHandle,
  parts: readonly string[],
  data: string | BufferSource | Blob,
) {
  const file = await openFile(top, parts, true)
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

/** The user keeps what is there. */
export class NothingWrittenError extends Error {
  override name = 'NothingWrittenError'
}

async function askToReplace(lost: string) {
  const isAgreed = await askUser({
    title: 'Replace what is already there?',
    description: `The folder has this under the same name, and Tessmark did not write it as it stands: ${lost}.`,
    confirmLabel: 'Replace',
    cancelLabel: 'Write nothing',
  })
  if (!isAgreed) throw new NothingWrittenError('Nothing was written. The folder stays as it was.')
}

/**
 * Writes an export into a folder, or nothing of it when a file that is there cannot take its part, or when the user would
 * rather keep what it replaces.
 */
export async function writeTreeToDirectory(top: FileSystemDirectoryHandle, tree: readonly TreeFile[]): Promise<void> {
  const planned = []
  for (const file of tree) planned.push(await planFile(top, file))
  const blocks = planned.flatMap(({ lostBlocks }) => lostBlocks)
  const lost = [describeBlocks(blocks), ...planned.map(({ lostFile }) => lostFile)].filter(Boolean).join('; ')
  if (lost) await askToReplace(lost)
  for (const { parts, data } of planned) await writeFileToDirectory(top, parts, data)
  rememberBlocks(tree)
}
