import type { PathCheckResult } from '#bridge/launcherChannels.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { filled } from './trustedRoots.ts'

/** The host's part in all this, or undefined in a plain browser. */
export const launcherApi = () => hostBridge()?.launcher

export const hasLauncherBridge = () => launcherApi() !== undefined

export type PathCheck = (path: string, toolFolder: string) => Promise<PathCheckResult | undefined>

/** Looks for a file or folder of an outside tool. Who cannot be asked, or refuses, has not found it. */
export const launcherPathExists: PathCheck = async (path, toolFolder) => {
  const launcher = launcherApi()
  if (!launcher || !path.trim()) return undefined
  return launcher.pathExists({ path, trustedRoots: filled([toolFolder]) }).catch(() => undefined)
}
