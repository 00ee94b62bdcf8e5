import { isEntityType } from '#ui/data/entityTables.ts'
import { snapshotOf } from '#ui/data/snapshots.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import { type EntityRecord, type EntityRecords, type EntityType, withoutStamps } from '#ui/records/entityRecord.ts'
import { withoutImportedText } from '#ui/records/importedText.ts'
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

/**
 * Empties all fields of the present record, so that a version laid over them also takes back what was typed into fields
 * that it lacks. They stay as keys, since an open form would keep the text of a field that is missing. Versions never
 * have the imported text, which stays.
 */
const emptied = (present: object) =>
  Object.fromEntries(Object.keys(withoutImportedText(withoutStamps(present))).map(field => [field, undefined]))

/** Returns what a revert to this version would store. */
export function planRevert(version: Version): Reverted {
  const { entityType, entityId, versionNumber } = version
  if (!isEntityType(entityType)) throw new Error(`Records of the type "${entityType}" cannot be restored.`)
  const saved = snapshotOf(version)
  if (!saved) throw new Error(`What v${versionNumber} holds can no longer be read.`)

  const stored = storageManager.localProvider.list(entityType)
  const present = stored.find(({ id }) => id === entityId) ?? {}
  const record = { ...emptied(present), ...withoutStamps(saved) }
  const others = stored.filter(({ id }) => id !== entityId).flatMap(other => definedNames(entityType, other))
  const old = namedRecord(entityType, record).name
  const kept = namedRecord(entityType, present).name
  const isFree = !definedNames(entityType, record).some(name => name && isTaken(name, others))
  if (isFree || !kept || kept === old) return { entityType, record }
  return { entityType, record: underName(entityType, record, kept), taken: { old, kept } }
}

/** Stores the record as it was in an older version, which makes a new version, and returns what was restored. */
export async function revertRecord(version: Version, reason: string): Promise<object> {
  const { entityId, entityName, versionNumber } = version
  const { entityType, record } = planRevert(version)
  const summary = `Reverted to v${versionNumber}${reason.trim() && `: ${reason.trim()}`}`
  // A version contains a record as it was stored under its type.
  const fields = record as EntityRecords[EntityType]
  return withoutStamps(await saveNamedRecord<EntityType>(entityType, fields, entityId, { entityName, summary }))
}
