import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { recordOf, type Row } from './entityRows.ts'
import { readRecord } from './recordReaders.ts'

/** Pages ask for whole stores at every click, and a row never changes: each is read once for each type. */
const known = new WeakMap<Row, Map<EntityType, EntityRecord>>()

/** The record of a row. Everybody gets the same one, and nobody may change it. */
export function readRow<T extends EntityType>(entityType: T, row: Row): EntityRecord<T> {
  const read = known.get(row) ?? new Map<EntityType, EntityRecord>()
  known.set(row, read)
  const record = read.get(entityType) ?? readRecord(entityType, recordOf(row))
  read.set(entityType, record)
  return (import.meta.env.DEV ? frozen(record) : record) as EntityRecord<T>
}

/** Whoever changes a record in place learns of it in development and in tests. */
function frozen<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return value
  Object.values(Object.freeze(value)).forEach(frozen)
  return value
}
