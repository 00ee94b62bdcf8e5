import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { editPageOf } from '#ui/kit/contentKinds.ts'
import { importedClassText } from '#ui/defs/archetypes/archetypeFiles.ts'
import { copyNames } from '#ui/records/copyNames.ts'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { freeName } from '#ui/records/nextCopyName.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { underName } from '../rename/renameReferences.ts'

/** What tells one record from another of the same content. */
const OWN_FIELDS: readonly string[] = ['created_by', 'defFileContent', 'createdAt', 'updatedAt']

/** What a copy is called whose name the user has typed: the internal name is made from that, and free. */
function typedNames(entityType: string, displayName: string, stored: readonly object[]) {
  const wanted = toPowersetInternalName(displayName) || 'Copy'
  const taken = stored.map(other => namedRecord(entityType, other).name)
  return { name: freeName(wanted, taken), displayName }
}

/** The copy of a record, with the tables of a class that stand nowhere else, to be stored as a new one among the others. */
export function copyOf(entityType: string, record: object, stored: readonly object[], typedName = '') {
  const { name, displayName: shownName } = typedName
    ? typedNames(entityType, typedName, stored)
    : copyNames(entityType, record, stored)
  const kept = Object.entries(withoutStamps(record)).filter(([field]) => !OWN_FIELDS.includes(field))
  const copy = underName(entityType, Object.fromEntries(kept), name, shownName)
  const { defFileContent } = fieldsOf(record)
  const classText = entityType === 'Archetype' && importedClassText({ ...copy, defFileContent: textOf(defFileContent) })
  return { copy: classText ? { ...copy, defFileContent: classText } : copy, shownName }
}

/** Stores a copy of a record under names of its own, or under the one that the user has typed. */
export async function duplicateRecord(entityType: string, record: object, typedName?: string) {
  if (!isEntityType(entityType) || !editPageOf(entityType))
    throw new Error(`No repository found for entity type: ${entityType}`)

  const { copy, shownName } = copyOf(entityType, record, await storageManager.list(entityType), typedName)
  const { id } = await storageManager.create(entityType, copy)
  void refreshRecords(entityType)
  return { id, shownName }
}
