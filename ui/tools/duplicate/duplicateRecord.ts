import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { importedClassText } from '#ui/defs/archetypes/archetypeFiles.ts'
import { editPageOf } from '#ui/kit/contentKinds.ts'
import { copyNames } from '#ui/records/copyNames.ts'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { freeName } from '#ui/records/nextCopyName.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { underName } from '../rename/renameReferences.ts'

/** The fields that are not copied, since they belong to one record alone. */
const OWN_FIELDS: readonly string[] = ['created_by', 'defFileContent', 'createdAt', 'updatedAt']

/** The names of a copy for which the user has typed one. The internal name is made from it, and is not taken yet. */
function typedNames(entityType: string, displayName: string, stored: readonly object[]) {
  const wanted = toPowersetInternalName(displayName) || 'Copy'
  const taken = stored.map(other => namedRecord(entityType, other).name)
  return { name: freeName(wanted, taken), displayName }
}

/**
 * Makes a copy of a record, to be stored beside the others. The copy of an imported archetype keeps the text of its
 * class, since the tables in it exist nowhere else.
 */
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

/** Stores a copy of a record under the next free name, or under the one that the user has typed. */
export async function duplicateRecord(entityType: string, record: object, typedName?: string) {
  if (!isEntityType(entityType) || !editPageOf(entityType))
    throw new Error(`No repository found for entity type: ${entityType}`)

  const { copy, shownName } = copyOf(entityType, record, await storageManager.list(entityType), typedName)
  const { id } = await storageManager.create(entityType, copy)
  void refreshRecords(entityType)
  return { id, shownName }
}
