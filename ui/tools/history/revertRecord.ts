import { isEntityType } from '#ui/data/entityTables.ts'
import { snapshotOf } from '#ui/data/snapshots.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import { type EntityRecord, type EntityRecords, type EntityType, withoutStamps } from '#ui/records/entityRecord.ts'
import { isTaken } from '#ui/records/nextCopyName.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { underName } from '../rename/renameReferences.ts'
import { saveNamedRecord } from '../rename/saveNamedRecord.ts'

type Version = EntityRecord<'Version'>

interface Reverted {
  entityType: EntityType
  /** The version's record, under a name that is free. */
  record: object
  /** Set if another record has the version's name by now: that name, and the present one, which is kept. */
  taken?: { old: string; kept: string }
}

/** Returns what a revert to this version would store. */
export function planRevert(version: Version): Reverted {
  const { entityType, entityId, versionNumber } = version
  if (!isEntityType(entityType)) throw new Error(`Records of the type "${entityType}" cannot be restored.`)
  const saved = snapshotOf(version)
  if (!saved) throw new Error(`What v${versionNumber} holds can no longer be read.`)

  const record = withoutStamps(saved)
  const stored = storageManager.localProvider.list(entityType)
  const others = stored.filter(({ id }) => id !== entityId).flatMap(other => definedNames(entityType, other))
  const old = namedRecord(entityType, record).name
  const kept = namedRecord(entityType, stored.find(({ id }) => id === entityId) ?? {}).name
  const isFree = !definedNames(entityType, record).some(name => name && isTaken(name, others))
  if (isFree || !kept || kept === old) return { entityType, record }
  return { entityType, record: underName(entityType, record, kept), taken: { old, kept } }
}

/**
 * Saves an older version over the record, which makes a new version, and returns what was restored. Fields that the
 * record has gained since then are kept.
 */
export async function revertRecord(version: Version, reason: string): Promise<object> {
  const { entityId, entityName, versionNumber } = version
  const { entityType, record } = planRevert(version)
  const summary = `Reverted to v${versionNumber}${reason.trim() && `: ${reason.trim()}`}`
  // A version contains a record as it was stored under its type.
  const fields = record as EntityRecords[EntityType]
  return withoutStamps(await saveNamedRecord<EntityType>(entityType, fields, entityId, { entityName, summary }))
}
