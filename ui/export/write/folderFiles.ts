import { isSameName } from '#ui/records/sameName.ts'

/** The names in a path, from the top folder to the file. */
export const partsOf = (path: string): string[] => path.split('/').filter(part => part.trim() !== '')

const isMissing = (error: unknown) => error instanceof DOMException && error.name === 'NotFoundError'

/**
 * Returns a name as the folder spells it. `Blaster_RANGED.powersets` and `Blaster_Ranged.powersets` are one file to the
 * game, and on some systems two.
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

/** The content of a file; undefined when there is none. */
export async function readFromDirectory(
  top: FileSystemDirectoryHandle,
  path: string,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  try {
    const file = await (await openFile(top, partsOf(path), false)).getFile()
    return new Uint8Array(await file.arrayBuffer())
  } catch (error) {
    if (isMissing(error)) return undefined
    throw error
  }
}

/**
 * The texts of the notes in a folder right below the top; none when that folder doesn't exist. Other files are passed
 * over: systems put their own into any folder.
 */
export async function readNotesIn(top: FileSystemDirectoryHandle, name: string): Promise<string[]> {
  try {
    const folder = await top.getDirectoryHandle(name)
    const files: string[] = []
    for await (const file of folder.keys()) if (file.endsWith('.json')) files.push(file)
    return await Promise.all(files.map(async file => (await (await folder.getFileHandle(file)).getFile()).text()))
  } catch (error) {
    if (isMissing(error)) return []
    throw error
  }
}

/** Writes a file below the folder, replacing one that exists. */
export async function writeFileToDirectory(
  top: FileSystemDirectoryHandle,
  parts: readonly string[],
  data: string | BufferSource | Blob,
) {
  const file = await openFile(top, parts, true)
  // The browser replaces the file only when its new content is complete.
  const stream = await file.createWritable()
  try {
    await stream.write(data)
  } catch (error) {
    await stream.abort()
    throw error
  }
  await stream.close()
}

/** Removes a file, and the folders above it that are empty then. */
export async function removeFromDirectory(top: FileSystemDirectoryHandle, path: string): Promise<void> {
  const parts = partsOf(path)
  for (let depth = parts.length; depth > 0; depth--) {
    const isFile = depth === parts.length
    try {
      const folder = await openParent(top, parts.slice(0, depth), false)
      await folder.removeEntry(await spellingIn(folder, parts[depth - 1] ?? ''))
    } catch (error) {
      // A folder that isn't empty can't be removed, and neither can those above it.
      if (isFile && !isMissing(error)) throw error
      if (!isFile) return
    }
  }
}
