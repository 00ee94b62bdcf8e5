import { dirname, join } from 'node:path'
import { binRootOf } from '#host/launcher/binWorkspace.ts'
import { isThere } from '../isThere.ts'

/**
 * Finds the server that a folder belongs to: its Ouroboros folder, or any folder in its build folder. Only that server
 * knows what was deployed there. Undefined for other folders, such as a copy of the game's data.
 */
export function findServer(folder: string): string | undefined {
  if (isThere(binRootOf(folder))) return folder
  for (let at = folder; at !== dirname(at); at = dirname(at)) {
    if (isThere(join(at, 'bin', 'localdata')) && binRootOf(dirname(at)) === at) return dirname(at)
  }
  return undefined
}
