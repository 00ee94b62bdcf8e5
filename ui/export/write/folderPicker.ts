import { wasCancelled } from '#ui/data/saveFile.ts'

type FolderAccess = 'read' | 'readwrite'

/** This folder picker is no standard: only browsers based on Chromium have it. The permission calls may be missing. */
declare global {
  var showDirectoryPicker: ((options: { mode: FolderAccess }) => Promise<FileSystemDirectoryHandle>) | undefined
  interface FileSystemHandle {
    queryPermission?: (access: { mode: 'readwrite' }) => Promise<PermissionState>
    requestPermission?: (access: { mode: 'readwrite' }) => Promise<PermissionState>
  }
}

const ACCESS = { mode: 'readwrite' } as const

/** The folder of the last export. It is not stored, so it is forgotten when the page closes. */
let rememberedFolder: FileSystemDirectoryHandle | undefined

export const hasExportDirectory = () => rememberedFolder !== undefined

export async function ensureReadWritePermission(handle: FileSystemHandle): Promise<boolean> {
  if (!handle.queryPermission) return true
  const state = await handle.queryPermission(ACCESS)
  return state === 'prompt' ? (await handle.requestPermission?.(ACCESS)) === 'granted' : state === 'granted'
}

export const canPickFolder = () => typeof globalThis.showDirectoryPicker === 'function'

/** Asks for a folder for another purpose than exports, which go on using their own. Null when the user cancels. */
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

/** Call this after a failed write: the next export then asks for a folder, instead of failing in the same one again. */
export function forgetExportDirectory(): void {
  rememberedFolder = undefined
}
