import { rmSync } from 'node:fs'
import { readdir, rm, stat } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { compareVersions } from './compareVersions.ts'

const VERSION_FOLDER = /^app-(\d+\.\d+\.\d+.*)$/

/** After this time without a change, a version's folder is abandoned. An installation takes only seconds. */
const ABANDONED_MS = 60 * 60 * 1000

const versionOf = (folder: string) => VERSION_FOLDER.exec(folder)?.[1]

async function isAbandoned(folder: string): Promise<boolean> {
  return Date.now() - (await stat(folder)).mtimeMs > ABANDONED_MS
}

/**
 * Removes a version, beginning with its runtime. If that is still running, it can't be removed, and everything else
 * stays as well.
 */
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

/** The folder where a downloaded update waits to be installed. */
export const updateFolderOf = (installFolder: string): string => join(installFolder, 'update')

/**
 * Removes what earlier updates have left, except for the version before the current one. What can't be removed now is
 * removed at a later start.
 */
export async function tidyInstallation(programFolder: string): Promise<void> {
  const installFolder = dirname(programFolder)
  const own = versionOf(basename(programFolder))
  if (!own) return
  // Synchronously, because the next update may be stored in the same folder.
  rmSync(updateFolderOf(installFolder), { recursive: true, force: true })
  await removeOldVersions(installFolder, own)
}
