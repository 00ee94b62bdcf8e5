import type { EntityRecord, EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import type { NewRecord } from './entityStore.ts'
import { storageManager } from './storageManager.ts'

/** The stored records of one type. */
export class EntityRepository<T extends EntityType> {
  readonly entityType: T

  constructor(entityType: T) {
    this.entityType = entityType
  }

  /** Every record, the one written last at the end. */
  list(): Promise<EntityRecord<T>[]> {
    return storageManager.list(this.entityType)
  }

  get(id: string | null | undefined): Promise<EntityRecord<T> | null> {
    return storageManager.get(this.entityType, id)
  }

  /** Stores a record under its own id or a new one. */
  create(record: NewRecord<T>): Promise<EntityRecord<T>> {
    return storageManager.create(this.entityType, record)
  }

  /** Changes the fields in the patch and keeps the others. An unknown id creates the record. */
  update(id: string, patch: Partial<EntityRecords[T]>): Promise<EntityRecord<T>> {
    return storageManager.update(this.entityType, id, patch)
  }

  remove(id: string): Promise<void> {
    return storageManager.remove(this.entityType, id)
  }

  bulkImport(records: readonly unknown[]): Promise<void> {
    return storageManager.bulkImport(this.entityType, records)
  }
}
