import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { CREATE_PAGE_BY_TYPE } from '../recordPages.ts'
import type { ListedRecord } from '../references/referenceLists.ts'
import { nextCopyName } from '#ui/records/nextCopyName.ts'

/** What tells one record from another of the same content. */
const OWN_FIELDS: readonly string[] = ['created_by', 'defFileContent']

/** The copy of a record, to be stored as a new one among those with the taken names. */
export function copyOf(record: object, taken: readonly string[]) {
  const { name, displayName } = fieldsOf(record)
  const shownName = `${textOf(displayName) || textOf(name) || 'Entity'} (Copy)`
  const kept = Object.entries(withoutStamps(record)).filter(([field]) => !OWN_FIELDS.includes(field))
  const copy = {
    ...Object.fromEntries(kept),
    name: nextCopyName(textOf(name) || textOf(displayName) || 'Entity', taken),
    ...('displayName' in record && { displayName: shownName }),
  }
  return { copy, shownName }
}

/** Stores a copy of a record under names of its own. */
export async function duplicateRecord(entityType: string, record: object) {
  if (!isEntityType(entityType) || !CREATE_PAGE_BY_TYPE.has(entityType))
    throw new Error(`No repository found for entity type: ${entityType}`)

  const stored: readonly ListedRecord[] = await storageManager.list(entityType)
  const { copy, shownName } = copyOf(
    record,
    stored.map(({ name }) => textOf(name)),
  )
  const { id } = await storageManager.create(entityType, copy)
  void refreshRecords(entityType)
  return { id, shownName }
}
