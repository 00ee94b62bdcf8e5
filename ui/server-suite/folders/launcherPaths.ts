import type { SmartScanResult } from '#bridge/launcherChannels.ts'
import { type Folders, storedFolders, useStoredFolders } from './storedFolders.ts'

/** The folders that a deploy needs, from the exported content to the test server. */
const LAUNCHER_PATHS = ['creationsRoot', 'ouroRoot', 'mergeTool', 'clientRoot'] as const

export type LauncherPath = (typeof LAUNCHER_PATHS)[number]
export type LauncherPaths = Folders<LauncherPath>

const launcherPaths = storedFolders('tm_launcher_paths', LAUNCHER_PATHS)
export const { load: loadLauncherPaths, save: saveLauncherPaths } = launcherPaths

/** The folders for a deploy that a scan has found. */
export const launcherPathsIn = (findings: SmartScanResult['findings']): Partial<LauncherPaths> =>
  Object.fromEntries(LAUNCHER_PATHS.flatMap(path => (findings[path] ? [[path, findings[path]]] : [])))

export function useLauncherPaths() {
  const [paths, updatePaths] = useStoredFolders(launcherPaths)
  const allFilled = paths.creationsRoot.trim() !== '' && paths.ouroRoot.trim() !== ''
  return { paths, updatePaths, allFilled }
}
