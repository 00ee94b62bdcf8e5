import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { recordOf, type Row } from './entityRows.ts'
import { readRecord } from './recordReaders.ts'

/**
 * The records that were already read, by row and type. Pages list whole stores at every click, and a row never changes,
 * so each is read only once.
 */
const known = new WeakMap<Row, Map<EntityType, EntityRecord>>()

/** The record in a row. All callers get the same object, so nobody may change it. */
export function readRow<T extends EntityType>(entityType: T, row: Row): EntityRecord<T> {
  const read = known.get(row) ?? new Map<EntityType, EntityRecord>()
  known.set(row, read)
  const record = read.get(entityType) ?? readRecord(entityType, recordOf(row))
  read.set(entityType, record)
  return (import.meta.env.DEV ? frozen(record) : record) as EntityRecord<T>
}

/** Freezes a record and everything in it, so that code which changes it in place fails in development and in tests. */
function frozen<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return value
  Object.values(Object.freeze(value)).forEach(frozen)
  return value
}
