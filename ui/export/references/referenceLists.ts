import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'

export interface ListedRecord {
  readonly id: string
  readonly name?: unknown
  readonly displayName?: unknown
}

/** The stored records of a type. */
export type ReferenceLists = (entityType: EntityType) => readonly ListedRecord[]

/** The stored records without one of them, because its references to itself don't count. */
export const listsWithout =
  (lists: ReferenceLists, entityType: string, id: unknown): ReferenceLists =>
  type =>
    type === entityType ? lists(type).filter(record => record.id !== id) : lists(type)

/** Lists the stored records of each type. A list is read once, when it is first asked for. */
export function readStores(): ReferenceLists {
  const known = new Map<EntityType, readonly ListedRecord[]>()
  return entityType => {
    const records = known.get(entityType) ?? storageManager.localProvider.list(entityType)
    known.set(entityType, records)
    return records
  }
}
