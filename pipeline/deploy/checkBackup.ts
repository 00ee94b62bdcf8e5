import { join } from 'node:path'
import { DEPLOY_JOURNAL } from '#host/launcher/binWorkspace.ts'
import { realPathOf } from '#host/realPath.ts'
import { isThere } from '../isThere.ts'
import { pathRules } from '../pathRules.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, CHANGED_SINCE, clientOf, isFromElsewhere, keptCopy } from './backup.ts'
import { isOfClient, isSameClient } from './lostClient.ts'

/** Whether anything that a rollback writes or removes lies outside of the server's folder, once links are followed. */
function leadsOut(workspace: Workspace, backup: Backup, isMeant: (place: Place) => boolean): boolean {
  const { folder, journal } = backup
  const changed = [...journal.changes.map(({ place }) => place), ...journal.madeFolders, 'binned/' as const]
  const paths = changed
    .filter(isMeant)
    .flatMap(place => [pathOf(workspace, place), keptCopy(backup, place), join(folder, CHANGED_SINCE, place)])
  const server = realPathOf(workspace.ouroRoot)
  return [join(folder, DEPLOY_JOURNAL), ...paths].some(path => !pathRules.isPathInsideRoot(realPathOf(path), server))
}

/**
 * Whether a rollback may restore the client that another computer has deployed to: it lies in the server's folder, and
 * still has what was copied there.
 */
export async function isServersClient(workspace: Workspace, backup: Backup): Promise<boolean> {
  const changes = backup.journal.changes.filter(({ place }) => isOfClient(place))
  const isPresent = realPathOf(clientOf(workspace, backup)) === realPathOf(workspace.areas.client)
  if (!isPresent || leadsOut(workspace, backup, isOfClient) || changes.some(({ after }) => after === null)) return false
  return isSameClient(workspace, changes)
}

/** Throws if a backup can't be restored completely or must not be, before anything is changed. */
export function checkBackup(workspace: Workspace, backup: Backup): void {
  const { folder, journal } = backup
  if (isFromElsewhere(backup) && leadsOut(workspace, backup, place => !isOfClient(place))) {
    throw new Error(
      `This deploy was made on another computer, and has changed files outside of this server. Take it back there, or move ${folder} away to go on without it.`,
    )
  }
  const lost = journal.changes.find(({ place, before }) => before !== null && !isThere(keptCopy(backup, place)))
  if (lost) throw new Error(`The backup in ${folder} lacks ${lost.place}. Move that folder away to go on without it.`)
}
