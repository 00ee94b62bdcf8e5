/*
 * Asks a path check, passed in by the caller, whether the City Icon program and its picture
 * folders exist below a root. The executable is checked first, then the candidate folders
 * together, and each answer is matched to its candidate by index.
 */
import type { PathCheck } from '../folders/launcherApi.ts'

export const cityIconExecutablePath = (root: string) => root && `${root}\\City Icon.exe`

/** The names that versions of City Icon have used for the folder of its pictures. */
const OUTPUT_FOLDERS = ['Output', 'Icons', 'output', 'icons']

export interface CityIconPresence {
  present: boolean
  outputPaths: readonly string[]
  linkedToCityHall: boolean
  reason: string
}

/**
 * Drops the last part and ignores case: `C:\CC\Icon` and `c:\cc\Hall` both give `c:\cc`, so they
 * count as neighbours.
 */
const parentOf = (folder: string) => folder.replace(/\\[^\\]+$/, '').toLowerCase()

export async function checkCityIconFolder(
  root: string,
  cityHallRoot: string,
  check: PathCheck,
): Promise<CityIconPresence> {
  // An empty root would turn the candidates into paths like `\Output`, so nothing is checked.
  if (!root) return { present: false, outputPaths: [], linkedToCityHall: false, reason: 'No path configured.' }
  const present = (await check(cityIconExecutablePath(root), root))?.exists === true
  const candidates = OUTPUT_FOLDERS.map(name => `${root}\\${name}`)
  const answers = await Promise.all(candidates.map(path => check(path, root)))
  return {
    present,
    outputPaths: candidates.filter((_, index) => answers[index]?.exists),
    linkedToCityHall: cityHallRoot !== '' && parentOf(root) === parentOf(cityHallRoot),
    reason: present ? 'City Icon executable found.' : 'City Icon executable not found at expected path.',
  }
}
