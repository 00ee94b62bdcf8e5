import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { namedRecord } from '#ui/records/recordNames.ts'

/** Reads the stored records of a kind, with `name` and `displayName` added, whatever their own fields are called. */
export const listNamed = async (entityType: EntityType) =>
  (await storageManager.list(entityType)).map(record => ({ ...record, ...namedRecord(entityType, record) }))
