/*
 * Walks a folder tree down to a limited depth and notes the first folder whose name fits each
 * known kind. The whole recursive walk fills one shared map. The answer lists its entries in the
 * order of the name table, not of discovery. Folders that can't be read count as empty, so a scan
 * gives partial findings instead of failing.
 */
import { join } from 'node:path'
import type { LauncherFolder, SmartScanResult } from '#bridge/launcherChannels.ts'
import { scanFolder } from '../listFolder.ts'
import { PACKAGE_FOLDER } from './folderWalk.ts'

/** How each folder is recognised by its name in lower case. */
const FOLDER_NAMES: readonly (readonly [folder: LauncherFolder, matches: (name: string) => boolean])[] = [
  ['ouroRoot', name => name.includes('ouroboros') || name.includes('ourodev')],
  ['creationsRoot', name => name === 'custom creations' || name === 'customcreations'],
  ['clientRoot', name => name === 'client'],
  ['mergeTool', name => name.includes('merge tool') || name.includes('merge-tool')],
  ['cityHallRoot', name => name.includes('city hall')],
  ['cityIconRoot', name => name.includes('city icon')],
  ['cityVaultRoot', name => name.includes('cityvault') || name.includes('city vault')],
]

/**
 * Expects a name in lower case. A folder refused here can still be a finding itself; only its
 * contents are skipped.
 */
const isSearched = (name: string) =>
  !name.includes(PACKAGE_FOLDER) && !name.startsWith('.') && name !== 'dist' && name !== 'release'

async function search(folder: string, levelsLeft: number, found: Map<LauncherFolder, string>): Promise<void> {
  // The root's own entries are read at level `maxDepth`, so 0 still looks at them, and 1 adds
  // their subfolders.
  if (levelsLeft < 0) return
  for (const entry of (await scanFolder(folder)) ?? []) {
    if (!entry.isDirectory()) continue
    const path = join(folder, entry.name)
    const name = entry.name.toLowerCase()
    for (const [key, matches] of FOLDER_NAMES) {
      // The walk goes depth first, so a deep match under an earlier sibling beats a shallower one
      // that is listed later.
      if (matches(name) && !found.has(key)) found.set(key, path)
    }
    if (isSearched(name)) await search(path, levelsLeft - 1, found)
  }
}

/** Looks below a folder for those that the Server Suite works with. The first match counts. */
export async function smartScan(rootPath: string, maxDepth: number): Promise<SmartScanResult> {
  const found = new Map<LauncherFolder, string>()
  await search(rootPath, maxDepth, found)
  const keys = FOLDER_NAMES.map(([key]) => key).filter(key => found.has(key))
  return {
    rootPath,
    findings: Object.fromEntries(keys.map(key => [key, found.get(key)])),
    summary:
      keys.length > 0
        ? `Found ${keys.join(', ')} under ${rootPath}`
        : 'No recognized launcher folders found in the selected path.',
  }
}
