import type { PathCheckResult } from '#bridge/launcherChannels.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { filled } from './trustedRoots.ts'

/** The functions of the host for servers and their tools, or undefined in a plain browser. */
export const launcherApi = () => hostBridge()?.launcher

export const hasLauncherBridge = () => launcherApi() !== undefined

export type PathCheck = (path: string, toolFolder: string) => Promise<PathCheckResult | undefined>

/**
 * Checks whether a file or folder of an outside tool exists. Undefined, if the host can't be asked or refuses, counts
 * as not found.
 */
export const launcherPathExists: PathCheck = async (path, toolFolder) => {
  const launcher = launcherApi()
  if (!launcher || !path.trim()) return undefined
  return launcher.pathExists({ path, trustedRoots: filled([toolFolder]) }).catch(() => undefined)
}
