/** What one family of browsers offers beyond the standard. The permission calls may be missing. */
declare global {
  var showDirectoryPicker: ((options: { mode: 'readwrite' }) => Promise<FileSystemDirectoryHandle>) | undefined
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
