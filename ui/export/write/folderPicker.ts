import { wasCancelled } from '#ui/data/saveFile.ts'

type FolderAccess = 'read' | 'readwrite'

/** What one family of browsers offers beyond the standard. The permission calls may be missing. */
declare global {
  var showDirectoryPicker: ((options: { mode: FolderAccess }) => Promise<FileSystemDirectoryHandle>) | undefined
  interface FileSystemHandle {
    queryPermission?: (access: { mode: 'readwrite' }) => Promise<PermissionState>
    requestPermission?: (access: { mode: 'readwrite' }) => Promise<PermissionState>
  }
}

const ACCESS = { mode: 'readwrite' } as const

/** Where the user last let us write. Never stored: with the page it is gone. */
let rememberedFolder: FileSystemDirectoryHandle | undefined

export async function ensureReadWritePermission(handle: FileSystemHandle): Promise<boolean> {
  if (!handle.queryPermission) return true
  const state = await handle.queryPermission(ACCESS)
  return state === 'prompt' ? (await handle.requestPermission?.(ACCESS)) === 'granted' : state === 'granted'
}

export const canPickFolder = () => typeof globalThis.showDirectoryPicker === 'function'

/** A folder for a purpose of its own: the exports go on using theirs. Null when the user cancels. */
export async function pickFolder(mode: FolderAccess): Promise<FileSystemDirectoryHandle | null> {
  try {
    return (await globalThis.showDirectoryPicker?.({ mode })) ?? null
  } catch (error) {
    if (wasCancelled(error)) return null
    throw error
  }
}

/**
 * A folder that may be written: the last one while its permission holds, else one that the user picks. Null without a
 * picker or a permission; throws when the user cancels. The picker opens only shortly after a click, so nothing that
 * takes time may come before this.
 */
export async function pickExportDirectory({ forcePrompt = false } = {}): Promise<FileSystemDirectoryHandle | null> {
  if (!globalThis.showDirectoryPicker) return null
  if (!forcePrompt && rememberedFolder && (await ensureReadWritePermission(rememberedFolder))) return rememberedFolder

  const picked = await globalThis.showDirectoryPicker(ACCESS)
  if (!(await ensureReadWritePermission(picked))) return null
  rememberedFolder = picked
  return picked
}

/** After a write that failed: the next export asks again, or it would end in the same folder as badly. */
export function forgetExportDirectory(): void {
  rememberedFolder = undefined
}
