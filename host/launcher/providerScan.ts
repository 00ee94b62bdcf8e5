/*
 * Searches a folder tree depth-first and collects the folders that hold the evidence of a bin
 * folder or of City Hall. One `Found` object is passed down the recursion and filled on the way. A
 * look at the entry names decides whether a folder is worth the fuller `gatherEvidence`, and one
 * folder may end up in both lists.
 */
import { join } from 'node:path'
import type { ProviderScanResult } from '#bridge/launcherChannels.ts'
import { type FolderEntry, scanFolder } from '../listFolder.ts'
import { CITY_HALL_EVIDENCE, DIRECT_BIN_EVIDENCE, gatherEvidence } from './evidence.ts'
import { PACKAGE_FOLDER } from './folderWalk.ts'

/**
 * `launchable` and `hasConfig` are never both false, since `examine` adds no City Hall folder
 * without either.
 */
interface Found {
  directBinFolders: string[]
  cityHallFolders: { folder: string; launchable: boolean; hasConfig: boolean }[]
}

/**
 * Lower-cased here and again when compared, so `MAPSERVER.EXE` matches as well.
 */
const EVIDENCE_NAMES = new Set(
  [...DIRECT_BIN_EVIDENCE, ...CITY_HALL_EVIDENCE].flatMap(({ names }) => names.map(name => name.toLowerCase())),
)

/** Whether a folder has any of the names. Nearly none has, so this saves looking for each name in turn. */
const mayBeProvider = (entries: readonly FolderEntry[]) =>
  entries.some(({ name }) => EVIDENCE_NAMES.has(name.toLowerCase()))

/**
 * A bin folder needs all of its evidence, but a City Hall folder is listed for its executable or
 * its config alone.
 */
async function examine(folder: string, found: Found): Promise<void> {
  const bin = await gatherEvidence(folder, DIRECT_BIN_EVIDENCE)
  if (bin.missing.length === 0) found.directBinFolders.push(folder)

  const { executable, config } = (await gatherEvidence(folder, CITY_HALL_EVIDENCE)).evidence
  if (executable || config) {
    found.cityHallFolders.push({ folder, launchable: executable !== undefined, hasConfig: config !== undefined })
  }
}

/**
 * Applied to the folders below the root only; the root itself is searched whatever its name.
 */
function isSearched(entry: FolderEntry): boolean {
  const name = entry.name.toLowerCase()
  return entry.isDirectory() && name !== PACKAGE_FOLDER && name !== 'release' && !name.startsWith('.')
}

/**
 * `levelsLeft` counts the levels below this folder: with 0 it is examined but none of its
 * subfolders are, with 2 the search gets as far as `a/b`.
 */
async function search(folder: string, levelsLeft: number, found: Found): Promise<void> {
  if (levelsLeft < 0) return
  // A folder that yields no listing counts as empty, so the rest of the scan goes on.
  const entries = (await scanFolder(folder)) ?? []
  if (mayBeProvider(entries)) await examine(folder, found)
  // Searched one after another, because parallel searches would add to `found` in a varying order.
  for (const entry of entries) {
    if (isSearched(entry)) await search(join(folder, entry.name), levelsLeft - 1, found)
  }
}

/** Lists the folders of a tree that content can be deployed to, a folder before those below it. */
export async function scanForProviders(rootPath: string, maxDepth: number): Promise<ProviderScanResult> {
  const found: Found = { directBinFolders: [], cityHallFolders: [] }
  await search(rootPath, maxDepth, found)
  const { directBinFolders, cityHallFolders } = found
  const summary = `Found ${directBinFolders.length} bin folder(s) and ${cityHallFolders.length} City Hall folder(s).`
  return { rootPath, ...found, summary }
}
