import { openParent, writeFileToDirectory } from '#ui/export/write/folderFiles.ts'

export type StagingMode = 'copy' | 'move'

interface SourceFile {
  /** The path below the picked folder, with "/" between the parts. */
  relativePath: string
  handle: FileSystemFileHandle
  folder: FileSystemDirectoryHandle
}

export interface StagingAction extends SourceFile {
  /** Whether the destination already has a file at this path. */
  conflict: boolean
}

export interface StagingOutcome {
  relativePath: string
  status: 'copied' | 'moved' | 'error'
  error?: string
}

/** Returns every file below a folder, in the folder's own order. Empty folders are left out. */
export async function listDirectoryFiles(folder: FileSystemDirectoryHandle, prefix = ''): Promise<SourceFile[]> {
  const files: SourceFile[] = []
  for await (const [name, handle] of folder.entries()) {
    const relativePath = `${prefix}${name}`
    if (handle instanceof FileSystemDirectoryHandle)
      files.push(...(await listDirectoryFiles(handle, `${relativePath}/`)))
    else if (handle instanceof FileSystemFileHandle) files.push({ relativePath, handle, folder })
  }
  return files
}

const overlap = async (one: FileSystemDirectoryHandle, other: FileSystemDirectoryHandle) =>
  (await one.resolve(other)) !== null || (await other.resolve(one)) !== null

/**
 * Whether the folder has a file at this path. The browser looks for it, because on some systems two names that differ
 * only in case mean the same file.
 */
async function holdsFile(top: FileSystemDirectoryHandle, path: string): Promise<boolean> {
  const parts = path.split('/')
  try {
    await (await openParent(top, parts, false)).getFileHandle(parts.at(-1) ?? '')
    return true
  } catch (error) {
    if (error instanceof DOMException && ['NotFoundError', 'TypeMismatchError'].includes(error.name)) return false
    throw error
  }
}

/** Returns the files that staging would write, and whether each exists already. Writes nothing. */
export async function compareFolderTrees(
  source: FileSystemDirectoryHandle,
  destination: FileSystemDirectoryHandle,
): Promise<StagingAction[]> {
  if (await overlap(source, destination))
    throw new Error('Source and destination are the same folder, or one lies inside the other. Choose two others.')
  return findConflicts(await listDirectoryFiles(source), destination)
}

export const findConflicts = (
  files: readonly SourceFile[],
  destination: FileSystemDirectoryHandle,
): Promise<StagingAction[]> =>
  Promise.all(files.map(async file => ({ ...file, conflict: await holdsFile(destination, file.relativePath) })))

async function stageFile(
  { relativePath, handle, folder }: SourceFile,
  to: FileSystemDirectoryHandle,
  mode: StagingMode,
) {
  await writeFileToDirectory(to, relativePath.split('/'), await handle.getFile())
  if (mode === 'move') await folder.removeEntry(handle.name)
}

/** Copies or moves the files one after another. One that fails does not stop the others. */
export async function stageSelectedFiles(
  files: readonly SourceFile[],
  destination: FileSystemDirectoryHandle,
  mode: StagingMode,
): Promise<StagingOutcome[]> {
  const outcomes: StagingOutcome[] = []
  for (const file of files) {
    const { relativePath } = file
    try {
      await stageFile(file, destination, mode)
      outcomes.push({ relativePath, status: mode === 'move' ? 'moved' : 'copied' })
    } catch (error) {
      const message = (error instanceof Error && error.message) || 'Copy failed'
      outcomes.push({ relativePath, status: 'error', error: message })
    }
  }
  return outcomes
}
