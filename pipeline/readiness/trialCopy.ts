import { constants } from 'node:fs'
import { cp, mkdir, rm, stat, statfs, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { pipelineConfigText } from '#host/launcher/pipelineConfig.ts'
import { listFolder } from '#host/listFolder.ts'
import { formatAssetBytes } from '#ui/assets/entries/formatAssetBytes.ts'
import { type Workspace, openWorkspace } from '../workspace.ts'

async function sizeOf(path: string): Promise<number> {
  const status = await stat(path)
  if (!status.isDirectory()) return status.size
  let size = 0
  for (const { name } of await listFolder(path)) size += await sizeOf(join(path, name))
  return size
}

/** Checks the free space before copying, and says how much is needed: a full disk would harm the server itself. */
async function findRoom(paths: readonly string[]): Promise<void> {
  let needed = 0
  for (const path of paths) needed += await sizeOf(path)
  const { bavail, bsize } = await statfs(dirname(paths[0] ?? '.'))
  const [size, free] = [formatAssetBytes(needed), formatAssetBytes(bavail * bsize)]
  if (needed > bavail * bsize) {
    throw new Error(
      `Content is tried on a copy of your server's workspace. That takes ${size}, and its disk has ${free} left. Make room on it first.`,
    )
  }
  console.log(`Copying the workspace, to try content on the copy. It takes ${size} until the check has ended.`)
}

/**
 * Copies a workspace, so that a binner can be tried without risk to the server. Links are replaced by copies of their
 * targets, because a binner would write through them. The copy's own configuration names the copy's folders.
 */
export async function makeTrialCopy(workspace: Workspace, creationsRoot: string): Promise<Workspace> {
  const { binRoot, trial, notes, backups, quarantine, lock } = workspace
  const leftOut = new Set([...[notes, backups, quarantine].map(folder => basename(folder)), 'tm-config.bat', '.git'])
  const names = (await listFolder(binRoot)).map(({ name }) => name).filter(name => !leftOut.has(name.toLowerCase()))
  // An interrupted check may have left its copy.
  await removeTrialCopy(workspace)
  await findRoom(names.map(name => join(binRoot, name)))
  // The copy's build folder is found like the server's, and has the same name.
  await mkdir(join(trial, basename(binRoot), 'bin', 'localdata'), { recursive: true })
  const copy = openWorkspace(trial, '')
  const options = { recursive: true, dereference: true, preserveTimestamps: true, mode: constants.COPYFILE_FICLONE }
  for (const name of names) await cp(join(binRoot, name), join(copy.binRoot, name), options)
  for (const folder of [copy.areas.server, copy.areas.client, copy.notes]) await mkdir(folder, { recursive: true })
  const config = pipelineConfigText({ creationsRoot, ouroRoot: trial, mergeTool: '', clientRoot: '' })
  await writeFile(join(copy.binRoot, 'tm-config.bat'), config)
  return { ...copy, lock }
}

export const removeTrialCopy = ({ trial }: Workspace) => rm(trial, { recursive: true, force: true, maxRetries: 5 })
