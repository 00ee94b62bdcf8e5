import { contentOf } from '#ui/records/entityRecord.ts'
import { DEFAULT_INCARNATE_SLOTS } from '#ui/records/incarnates/incarnateSlot.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { extractRowId } from './entityRows.ts'
import type { BackupList } from './newerWork.ts'
import { storageManager } from './storageManager.ts'

/** Whether a slot is one of the game's that the program has created and nobody has changed. */
export function isUntouchedSlot(record: object): boolean {
  const { slotKey, created_date: created, updated_date: updated } = fieldsOf(record)
  const standard = DEFAULT_INCARNATE_SLOTS.find(slot => slot.slotKey === slotKey)
  return created === updated && standard !== undefined && contentOf({ ...record, ...standard }) === contentOf(record)
}

/**
 * Gives slots from another computer the ids of the stored ones with the same keys, which they then replace: a key must
 * be unique. Those that nobody has changed there are left out, so that they replace nothing.
 */
export function withStoredSlotIds({ entityType, records }: BackupList): BackupList {
  if (entityType !== 'IncarnateSlot') return { entityType, records }
  const given = new Set(records.map(extractRowId))
  const others = storageManager.localProvider.list(entityType).filter(({ id }) => !given.has(id))
  const ids = new Map<unknown, string>(others.map(({ slotKey, id }) => [slotKey, id]))
  const slots = records.map(fieldsOf).flatMap(slot => {
    const id = ids.get(slot.slotKey)
    if (!id) return slot
    return isUntouchedSlot(slot) ? [] : { ...slot, id }
  })
  return { entityType, records: slots }
}
