import type { BridgeResult } from '#bridge/call.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { getRecentProfiles } from './recentProfiles.ts'

export const getServerContentBridge = () => hostBridge()?.serverContent

export const hasServerContentBridge = (): boolean => getServerContentBridge() !== undefined

export function requireServerContentBridge() {
  const bridge = getServerContentBridge()
  if (bridge) return bridge
  throw new Error('Server content profiles require the Tessmark desktop app (the desktop bridge is unavailable).')
}

export interface ExportedFile {
  relativePath: string
  content: string
}

/** The way into one profile's folder. Every failure is an error in words for the user. */
export interface ProfileStorageAdapter {
  folderPath: string
  /** Undefined when there is no such file. */
  readJson: (relPath: string) => Promise<unknown>
  writeJson: (relPath: string, data: unknown) => Promise<void>
  deleteFile: (relPath: string) => Promise<void>
  listJson: (dirPath: 'changes') => Promise<readonly string[]>
  /** Puts these files in place of all that the last export wrote. */
  writeExport: (files: readonly ExportedFile[]) => Promise<void>
}

/** The fields of a good answer; a bad one is thrown. */
export function accepted<Fields>(answer: BridgeResult<Fields>, otherwise: string): Fields {
  if (answer.ok) return answer
  throw new Error(answer.error || otherwise)
}

/** The host forgets which folders were picked once the program ends. The page tells it with every call. */
export const profileFolder = (folderPath: string) => ({
  folderPath,
  trustedRoots: getRecentProfiles().map(recent => recent.folderPath),
})

export function createProfileStorageAdapter(folder: string): ProfileStorageAdapter {
  const folderPath = folder.trim()
  if (!folderPath) throw new Error('folderPath is required.')
  const bridge = requireServerContentBridge()
  const here = () => profileFolder(folderPath)
  const failed = (operation: string) => `Profile storage operation failed: ${operation}`
  return {
    folderPath,
    readJson: async relPath =>
      accepted(await bridge.readJson({ ...here(), relPath }), failed('readJson')).data ?? undefined,
    writeJson: async (relPath, data) =>
      void accepted(await bridge.writeJson({ ...here(), relPath, data }), failed('writeJson')),
    deleteFile: async relPath => void accepted(await bridge.deleteFile({ ...here(), relPath }), failed('deleteFile')),
    listJson: async dirPath => accepted(await bridge.listJson({ ...here(), dirPath }), failed('listJson')).fileNames,
    writeExport: async files => void accepted(await bridge.writeExport({ ...here(), files }), failed('writeExport')),
  }
}
