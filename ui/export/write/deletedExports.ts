import { listFormerNames } from '#ui/data/formerNames.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { nameInFiles, namedRecord } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { ExportedRecord, LastExport } from './lastExports.ts'

const isSameInFiles = (entityType: EntityType, one: string, other: string) =>
  isSameName(nameInFiles(entityType, one), nameInFiles(entityType, other))

/** Whether a record goes on with what another one was, such as one that was imported from its files. */
export const isSuccessor = (record: ExportedRecord, { entityType, name }: ExportedRecord): boolean =>
  entityType !== '' && record.entityType === entityType && isSameInFiles(entityType, record.name, name)

/**
 * The exports whose record was deleted in this store. What a colleague has exported was never in it, and what another
 * record has again is not gone.
 */
export function findDeleted(exports: readonly LastExport[]): LastExport[] {
  const deleted = new Set(listFormerNames().flatMap(({ id, isDeleted }) => (isDeleted ? id : [])))
  return exports.filter(({ id }) => deleted.has(id))
}

export function hasSuccessor({ entityType, name }: ExportedRecord): boolean {
  if (!entityType) return false
  const records = storageManager.localProvider.list(entityType)
  return records.some(record => isSameInFiles(entityType, namedRecord(entityType, record).name, name))
}
