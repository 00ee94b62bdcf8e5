import type { LauncherPaths } from './launcherPaths.ts'
import type { ServerPortalPaths } from './serverPortalPaths.ts'

export const filled = (folders: readonly string[]) => folders.filter(folder => folder.trim() !== '')

/**
 * The folders that a call asks the host to accept. Each call names them, because the host forgets them when the program
 * closes.
 */
export const collectTrustedRoots = (paths: LauncherPaths, { clientFolder }: ServerPortalPaths) =>
  filled([paths.creationsRoot, paths.ouroRoot, paths.mergeTool, paths.clientRoot, clientFolder])
