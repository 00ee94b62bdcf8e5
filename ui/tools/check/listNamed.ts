import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { namedRecord } from '#ui/records/recordNames.ts'

/** The stored records of a kind, each under its names. */
export const listNamed = async (entityType: EntityType) =>
  (await storageManager.list(entityType)).map(record => ({ ...record, ...namedRecord(entityType, record) }))
