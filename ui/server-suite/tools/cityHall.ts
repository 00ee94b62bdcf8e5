/*
 * Builds the paths of City Hall's program and deploy folder and checks, through a function that
 * the caller passes in, whether they exist.
 */
import type { PathCheck } from '../folders/launcherApi.ts'

/**
 * An empty folder gives an empty text, not '\City Hall.exe', so callers can put a fallback behind
 * it with `||`.
 */
const inFolder = (folder: string, name: string) => folder && `${folder}\\${name}`

export const cityHallExecutablePath = (root: string) => inFolder(root, 'City Hall.exe')
export const contentToDeployPath = (root: string) => inFolder(root, 'Content To Deploy')

export interface CityHallPresence {
  /** Whether the program was found. */
  present: boolean
  contentFolderFound: boolean
  reason: string
}

export async function checkCityHallFolder(root: string, check: PathCheck): Promise<CityHallPresence> {
  if (!root) return { present: false, contentFolderFound: false, reason: 'No path configured.' }
  const [program, content] = await Promise.all([
    check(cityHallExecutablePath(root), root),
    check(contentToDeployPath(root), root),
  ])
  // The program alone decides this; a missing answer counts as not found.
  const present = program?.exists === true
  return {
    present,
    contentFolderFound: content?.exists === true,
    reason: present ? 'City Hall executable found.' : 'City Hall executable not found at expected path.',
  }
}
