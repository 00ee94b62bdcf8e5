import { join } from 'node:path'
import { DEPLOY_JOURNAL } from '#host/launcher/binWorkspace.ts'
import { realPathOf } from '#host/realPath.ts'
import { isThere } from '../isThere.ts'
import { pathRules } from '../pathRules.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, CHANGED_SINCE, isFromElsewhere, keptCopy } from './backup.ts'
import { isOfClient } from './lostClient.ts'

/** Whether anything that a rollback writes or removes lies outside of the server's folder, once links are followed. */
function leadsOut(workspace: Workspace, backup: Backup): boolean {
  const { folder, journal } = backup
  const changed = [...journal.changes.map(({ place }) => place), ...journal.madeFolders, 'binned/' as const]
  const paths = changed
    .filter(place => !isOfClient(place))
    .flatMap(place => [pathOf(workspace, place), keptCopy(backup, place), join(folder, CHANGED_SINCE, place)])
  const server = realPathOf(workspace.ouroRoot)
  return [join(folder, DEPLOY_JOURNAL), ...paths].some(path => !pathRules.isPathInsideRoot(realPathOf(path), server))
}

/** Throws if a backup can't be restored completely or must not be, before anything is changed. */
export function checkBackup(workspace: Workspace, backup: Backup): void {
  const { folder, journal } = backup
  if (isFromElsewhere(backup) && leadsOut(workspace, backup)) {
    throw new Error(
      `This deploy was made on another computer, and has changed files outside of this server. Take it back there, or move ${folder} away to go on without it.`,
    )
  }
  const lost = journal.changes.find(({ place, before }) => before !== null && !isThere(keptCopy(backup, place)))
  if (lost) throw new Error(`The backup in ${folder} lacks ${lost.place}. Move that folder away to go on without it.`)
}
