import { contentOf, type EntityRecord, type EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { extractRowId } from './entityRows.ts'
import { getTableName } from './entityTables.ts'
import { isUntouchedSlot } from './importedSlots.ts'
import { readRecord } from './recordReaders.ts'
import { storageManager } from './storageManager.ts'

/** The records of one type in a backup file. */
export interface BackupList {
  entityType: EntityType
  records: readonly unknown[]
}

/** A stored record for which a file has another state. */
export interface StoredRecord {
  entityType: EntityType
  record: EntityRecord
}

/** Histories are merged, so nothing in them can be newer. */
const MERGED: readonly EntityType[] = ['Version', 'VersionBranch']

/** Finds the stored records that were changed since the file was made. */
export function findNewerWork(lists: readonly BackupList[]): StoredRecord[] {
  return lists.flatMap(({ entityType, records }) => {
    if (MERGED.includes(entityType)) return []
    const given = new Map(records.map(record => [extractRowId(record), fieldsOf(record)]))
    return storageManager.localProvider.list(entityType).flatMap(record => {
      const older = given.get(record.id)
      if (!older || record.updated_date <= textOf(older.updated_date) || isUntouchedSlot(record)) return []
      return contentOf(readRecord(entityType, older)) === contentOf(record) ? [] : { entityType, record }
    })
  })
}

const placeOf = (entityType: EntityType, id: unknown) => `${getTableName(entityType)} ${String(id)}`

/** The lists without the older states of these records. In older files a record is in the lists of several types. */
export function withoutOlder(lists: readonly BackupList[], newer: readonly StoredRecord[]): BackupList[] {
  const kept = new Set(newer.map(({ entityType, record }) => placeOf(entityType, record.id)))
  return lists.map(({ entityType, records }) => ({
    entityType,
    records: records.filter(record => !kept.has(placeOf(entityType, extractRowId(record)))),
  }))
}
