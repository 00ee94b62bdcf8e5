import { messageOf } from '#ui/records/messageOf.ts'
import { partsOf, readFromDirectory, removeFromDirectory, writeFileToDirectory } from './folderFiles.ts'

/** A change of one file in a folder. Without data, the file is removed. */
export interface FolderChange {
  path: string
  data: string | Uint8Array<ArrayBuffer> | undefined
}

/** An export failed half-way, and not all files could be put back. The message names them. */
export class HalfWrittenError extends Error {
  override name = 'HalfWrittenError'
}

const carryOut = (top: FileSystemDirectoryHandle, { path, data }: FolderChange) =>
  data === undefined ? removeFromDirectory(top, path) : writeFileToDirectory(top, partsOf(path), data)

/** Makes all changes. When one fails, the files are restored as they were. */
export async function writeWholly(top: FileSystemDirectoryHandle, changes: readonly FolderChange[]): Promise<void> {
  const before: FolderChange[] = []
  try {
    for (const change of changes) {
      const there = { path: change.path, data: await readFromDirectory(top, change.path) }
      // A failed write keeps an existing file as it was, but creates an empty one where there was none.
      if (!there.data) before.unshift(there)
      await carryOut(top, change)
      if (there.data) before.unshift(there)
    }
  } catch (cause) {
    const lost: string[] = []
    for (const earlier of before) await carryOut(top, earlier).catch(() => lost.push(earlier.path))
    if (lost.length === 0) throw cause
    throw new HalfWrittenError(`${messageOf(cause)} These files are no longer as they were: ${lost.join(', ')}.`, {
      cause,
    })
  }
}
