import { isAbsolute } from 'node:path'
import { realPathOf } from '#host/realPath.ts'
import { isThere } from '../isThere.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, type Change, clientOf } from './backup.ts'
import { fingerprintOf } from './copyFile.ts'

export const isOfClient = (place: Place): boolean => place.startsWith('client/')

/** Whether the present client is the one that a deploy has changed, moved or copied to another folder. */
export async function isSameClient(workspace: Workspace, changes: readonly Change[]): Promise<boolean> {
  for (const { place, before, after } of changes) {
    const now = await fingerprintOf(pathOf(workspace, place))
    if (now !== after && now !== before) return false
  }
  return isThere(workspace.areas.client)
}

/**
 * Returns the folder of a backup's client if it no longer exists, so that its files can't be restored. Returns an empty
 * text if they can, also into a client that was moved.
 */
export async function findLostClient(workspace: Workspace, backup: Backup): Promise<string> {
  const { journal } = backup
  const changes = journal.changes.filter(({ place }) => isOfClient(place))
  const client = clientOf(workspace, backup)
  const isPresent = realPathOf(client) === realPathOf(workspace.areas.client)
  const wasMoved = !isAbsolute(journal.client) && journal.server !== realPathOf(workspace.ouroRoot)
  // Beside a server that was moved, another client may lie in the same place.
  const isUncertain = wasMoved && journal.client.startsWith('../')
  if (changes.length === 0 || (isPresent && isThere(client) && !isUncertain)) return ''
  if (!isPresent && isThere(client)) {
    throw new Error(`This backup is of the client in ${client}. Name that folder as your client.`)
  }
  return (await isSameClient(workspace, changes)) ? '' : client
}
