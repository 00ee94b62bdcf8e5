import { type EntityRecord, withoutStamps } from '#ui/records/entityRecord.ts'
import { refreshRecords } from './cachedRecords.ts'
import { contentService } from './contentService.ts'
import { isEntityType } from './entityTables.ts'
import { snapshotOf } from './snapshots.ts'
import { storageManager } from './storageManager.ts'
import { fileVersion } from './versions.ts'

/**
 * Lays an older version over the record, files that as a new version and answers what was restored. Fields that the
 * record has gained since then stay.
 */
export async function revertRecord(version: EntityRecord<'Version'>, reason: string): Promise<object> {
  const { entityType, entityId, entityName, versionNumber } = version
  if (!isEntityType(entityType)) throw new Error(`Records of the type "${entityType}" cannot be restored.`)

  const saved = snapshotOf(version)
  if (!saved) throw new Error(`What v${versionNumber} holds can no longer be read.`)
  const snapshot = withoutStamps(saved)
  const summary = `Reverted to v${versionNumber}${reason.trim() && `: ${reason.trim()}`}`
  const author = await contentService.getCurrentUser()
  const store = storageManager.localProvider
  store.atomically(() => {
    store.update(entityType, entityId, snapshot)
    fileVersion({ entityType, entityId, entityName, summary, snapshot }, author)
  })
  await refreshRecords(entityType)
  return snapshot
}
