import { rmSync } from 'node:fs'
import { readdir, rm, stat } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { compareVersions } from './compareVersions.ts'

const VERSION_FOLDER = /^app-(\d+\.\d+\.\d+.*)$/

/** An installation takes seconds. A folder that has not changed for so long is none that is being made. */
const ABANDONED_MS = 60 * 60 * 1000

const versionOf = (folder: string) => VERSION_FOLDER.exec(folder)?.[1]

async function isAbandoned(folder: string): Promise<boolean> {
  return Date.now() - (await stat(folder)).mtimeMs > ABANDONED_MS
}

/** What still runs there keeps its runtime from being removed, and then keeps everything else as well. */
async function removeVersion(folder: string): Promise<void> {
  await rm(join(folder, 'node.exe'), { force: true })
  await rm(folder, { recursive: true, force: true })
}

async function removeOldVersions(installFolder: string, own: string): Promise<void> {
  const others = (await readdir(installFolder)).flatMap(name => versionOf(name) ?? []).filter(one => one !== own)
  const older = others.filter(version => compareVersions(version, own) < 0).toSorted(compareVersions)
  const previous = older.at(-1)
  for (const version of others.filter(one => one !== previous)) {
    const folder = join(installFolder, `app-${version}`)
    if (older.includes(version) || (await isAbandoned(folder))) await removeVersion(folder).catch(() => undefined)
  }
}

/** Where a downloaded update waits to be installed. */
export const updateFolderOf = (installFolder: string): string => join(installFolder, 'update')

/**
 * Removes what earlier updates have left, but for the version before the one that runs. What can't be removed now goes at
 * a later start.
 */
export async function tidyInstallation(programFolder: string): Promise<void> {
  const installFolder = dirname(programFolder)
  const own = versionOf(basename(programFolder))
  if (!own) return
  // At once: the next update may come into the same folder.
  rmSync(updateFolderOf(installFolder), { recursive: true, force: true })
  await removeOldVersions(installFolder, own)
}
