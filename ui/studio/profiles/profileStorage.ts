import { hostBridge } from '#ui/data/hostBridge.ts'
import { unwrapAnswer } from '#ui/data/unwrapAnswer.ts'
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

/** Reads and writes the files of one profile. Failures are thrown with a message for the user. */
export interface ProfileStorageAdapter {
  folderPath: string
  /** Undefined when there is no such file. */
  readJson: (relPath: string) => Promise<unknown>
  writeJson: (relPath: string, data: unknown) => Promise<void>
  deleteFile: (relPath: string) => Promise<void>
  listJson: (dirPath: 'changes') => Promise<readonly string[]>
  /** Replaces all files of the last export with these. */
  writeExport: (files: readonly ExportedFile[]) => Promise<void>
}

/** The host forgets the chosen folders when the program ends, so every call sends them again. */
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
      unwrapAnswer(await bridge.readJson({ ...here(), relPath }), failed('readJson')).data ?? undefined,
    writeJson: async (relPath, data) =>
      void unwrapAnswer(await bridge.writeJson({ ...here(), relPath, data }), failed('writeJson')),
    deleteFile: async relPath =>
      void unwrapAnswer(await bridge.deleteFile({ ...here(), relPath }), failed('deleteFile')),
    listJson: async dirPath =>
      unwrapAnswer(await bridge.listJson({ ...here(), dirPath }), failed('listJson')).fileNames,
    writeExport: async files =>
      void unwrapAnswer(await bridge.writeExport({ ...here(), files }), failed('writeExport')),
  }
}
