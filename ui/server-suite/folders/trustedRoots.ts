import type { LauncherPaths } from './launcherPaths.ts'
import type { ServerPortalPaths } from './serverPortalPaths.ts'

export const filled = (folders: readonly string[]) => folders.filter(folder => folder.trim() !== '')

/** What a call asks the host to accept: it has forgotten the stored folders since the program last ran. */
export const collectTrustedRoots = (paths: LauncherPaths, { clientFolder }: ServerPortalPaths) =>
  filled([paths.creationsRoot, paths.ouroRoot, paths.mergeTool, paths.clientRoot, clientFolder])
