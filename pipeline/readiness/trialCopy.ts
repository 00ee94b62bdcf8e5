import { constants } from 'node:fs'
import { cp, mkdir, rm, writeFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { pipelineConfigText } from '#host/launcher/pipelineConfig.ts'
import { listFolder } from '#host/listFolder.ts'
import { type Workspace, openWorkspace } from '../workspace.ts'

/**
 * Copies a workspace, so that a binner can be tried without a risk to the server. Links are copied as what they lead
 * to: a binner would write through them. The copy's own configuration names the copy's folders.
 */
export async function makeTrialCopy(workspace: Workspace, creationsRoot: string): Promise<Workspace> {
  const { binRoot, trial, notes, backups, quarantine, lock } = workspace
  const copy = openWorkspace(trial)
  const leftOut = new Set([...[notes, backups, quarantine].map(folder => basename(folder)), 'tm-config.bat', '.git'])
  const options = { recursive: true, dereference: true, preserveTimestamps: true, mode: constants.COPYFILE_FICLONE }
  await mkdir(copy.binRoot, { recursive: true })
  for (const { name } of await listFolder(binRoot)) {
    if (!leftOut.has(name.toLowerCase())) await cp(join(binRoot, name), join(copy.binRoot, name), options)
  }
  for (const folder of [copy.areas.server, copy.areas.client, copy.notes]) await mkdir(folder, { recursive: true })
  const config = pipelineConfigText({ creationsRoot, ouroRoot: trial, mergeTool: '', clientRoot: '' })
  await writeFile(join(copy.binRoot, 'tm-config.bat'), config)
  return { ...copy, lock }
}

export const removeTrialCopy = ({ trial }: Workspace) => rm(trial, { recursive: true, force: true, maxRetries: 5 })
