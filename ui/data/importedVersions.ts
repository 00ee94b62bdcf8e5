import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { newRecordId } from './entityRows.ts'
import type { StoredRecord } from './newerWork.ts'
import { storageManager } from './storageManager.ts'
import { type Author, makeVersion, needsVersion, type VersionRequest } from './versions.ts'

/**
 * The versions of records that an import replaces. An import may have thousands of them, so each function reads and
 * writes the stored versions once, not once for each record.
 */

type Version = EntityRecord<'Version'>

/** Returns a function that finds the current version of a record. Where several are marked as current, the latest. */
function readCurrentVersions() {
  const keyOf = (entityType: string, entityId: string) => `${entityType} ${entityId}`
  const current = new Map<string, Version>()
  for (const version of storageManager.localProvider.list('Version')) {
    const key = keyOf(version.entityType, version.entityId)
    const known = current.get(key)
    if (version.isCurrentVersion && !(known && known.versionNumber >= version.versionNumber)) current.set(key, version)
  }
  return (entityType: string, entityId: string) => current.get(keyOf(entityType, entityId))
}

type FindVersion = ReturnType<typeof readCurrentVersions>

const unmarked = (version: Version) => ({ ...version, isCurrentVersion: false })

function fileVersions(requests: readonly VersionRequest[], author: Author, findCurrent: FindVersion): void {
  const versions = requests.flatMap(request => {
    const previous = findCurrent(request.entityType, request.entityId)
    const version = { id: newRecordId(), ...makeVersion(request, author, previous), isCurrentVersion: true }
    return previous ? [unmarked(previous), version] : [version]
  })
  storageManager.localProvider.bulkImport('Version', versions)
}

/** Stores a first version of each record that has none. Call it before the records are replaced. */
export function fileFirstStates(records: readonly StoredRecord[], author: Author): void {
  const findCurrent = readCurrentVersions()
  const requests = records
    .filter(({ entityType, record }) => !findCurrent(entityType, record.id))
    .map(({ entityType, record }) => ({ entityType, entityId: record.id, action: 'create' as const, snapshot: record }))
  fileVersions(requests, author, findCurrent)
}

type RecordPlace = Pick<StoredRecord, 'entityType'> & { record: Pick<EntityRecord, 'id'> }

/** Stores a version of each record whose current version holds something else. */
export function fileStates(records: readonly RecordPlace[], summary: string, author: Author): void {
  const findCurrent = readCurrentVersions()
  const findRecord = readStoredRecords()
  const requests = records.flatMap(({ entityType, record: { id } }) => {
    const snapshot = findRecord(entityType, id)
    const isNeeded = snapshot && needsVersion(entityType, snapshot, findCurrent(entityType, id))
    return isNeeded ? { entityType, entityId: id, summary, snapshot } : []
  })
  fileVersions(requests, author, findCurrent)
}

/** Keeps only the latest version of each record marked as current: the file and the store may each have one. */
export function keepOneCurrentVersion(): void {
  const findCurrent = readCurrentVersions()
  const isOld = ({ id, entityType, entityId, isCurrentVersion }: Version) =>
    isCurrentVersion && findCurrent(entityType, entityId)?.id !== id
  const store = storageManager.localProvider
  store.bulkImport('Version', store.list('Version').filter(isOld).map(unmarked))
}

/** Returns a function that finds stored records by their ids. It reads each store once. */
export function readStoredRecords() {
  const known = new Map<EntityType, ReadonlyMap<string, EntityRecord>>()
  return (entityType: EntityType, id: string) => {
    const records =
      known.get(entityType) ?? new Map(storageManager.localProvider.list(entityType).map(record => [record.id, record]))
    known.set(entityType, records)
    return records.get(id)
  }
}
