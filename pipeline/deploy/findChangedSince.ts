import { fileNameOf, isDefinition, type Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, isFromElsewhere } from './backup.ts'
import { fingerprintOf } from './copyFile.ts'
import { findLostClient, isOfClient } from './lostClient.ts'
import { isChangedSince } from './undo.ts'

/** What the user is asked about before a rollback. */
export interface RollbackQuestion {
  /** The definition files that others have changed since, by their names. */
  files: string[]
  /** How many binned files have changed. Each run of the binner changes those. */
  binned: number
  /** The folders of clients that no longer exist, so that their files can't be restored. */
  lostClients: string[]
}

/** Finds what others have changed since some deploys. Takes their backups, the latest first. */
export async function findChangedSince(workspace: Workspace, backups: readonly Backup[]): Promise<RollbackQuestion> {
  /** The fingerprints that files will have once the later deploys are undone. */
  const restored = new Map<Place, string | null>()
  const changed = new Set<Place>()
  const lostClients = new Set<string>()
  for (const backup of backups) {
    const isElsewhere = isFromElsewhere(backup)
    const lostClient = isElsewhere ? '' : await findLostClient(workspace, backup)
    if (lostClient) lostClients.add(lostClient)
    for (const change of backup.journal.changes) {
      const { place, before } = change
      if ((isElsewhere || lostClient) && isOfClient(place)) continue
      const now = restored.has(place) ? (restored.get(place) ?? null) : await fingerprintOf(pathOf(workspace, place))
      if (change.isChangedBetween || isChangedSince(now, change)) changed.add(place)
      restored.set(place, before)
    }
  }
  const files = [...changed].filter(isDefinition).map(fileNameOf)
  const binned = [...changed].filter(place => !isDefinition(place) && !place.startsWith('records/'))
  return { files, binned: binned.length, lostClients: [...lostClients] }
}
