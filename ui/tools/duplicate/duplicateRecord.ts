import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { editPageOf } from '#ui/kit/contentKinds.ts'
import { importedClassText } from '#ui/defs/archetypes/archetypeFiles.ts'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { nextCopyName } from '#ui/records/nextCopyName.ts'
import { renamedFields } from '#ui/records/renamedFields.ts'

/** What tells one record from another of the same content. */
const OWN_FIELDS: readonly string[] = ['created_by', 'defFileContent']

/** The copy of a record, with the tables of a class that stand nowhere else, to be stored as a new one among those with the taken names. */
export function copyOf(entityType: string, record: object, taken: readonly string[]) {
  const { name, displayName } = namedRecord(entityType, record)
  const shownName = `${displayName || name || 'Entity'} (Copy)`
  const kept = Object.entries(withoutStamps(record)).filter(([field]) => !OWN_FIELDS.includes(field))
  const copy = {
    ...Object.fromEntries(kept),
    ...renamedFields(entityType, record, nextCopyName(name || displayName || 'Entity', taken), shownName),
  }
  const { defFileContent } = fieldsOf(record)
  const classText = entityType === 'Archetype' && importedClassText({ ...copy, defFileContent: textOf(defFileContent) })
  return { copy: classText ? { ...copy, defFileContent: classText } : copy, shownName }
}

/** Stores a copy of a record under names of its own. */
export async function duplicateRecord(entityType: string, record: object) {
  if (!isEntityType(entityType) || !editPageOf(entityType))
    throw new Error(`No repository found for entity type: ${entityType}`)

  const stored = await storageManager.list(entityType)
  const taken = stored.map(other => namedRecord(entityType, other).name)
  const { copy, shownName } = copyOf(entityType, record, taken)
  const { id } = await storageManager.create(entityType, copy)
  void refreshRecords(entityType)
  return { id, shownName }
}
