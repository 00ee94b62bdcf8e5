import { definedNames } from '#ui/records/definedNames.ts'
import { isTaken } from '#ui/records/nextCopyName.ts'
import { renamedFields } from '#ui/records/renamedFields.ts'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { contentService } from '#ui/data/contentService.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { fileVersion } from '#ui/data/versions.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { applyRenameReferences, type RenamePlan, scanGates, scanRenameReferences } from './renameReferences.ts'

const RENAMED_TYPES = [
  'Powerset',
  'Archetype',
  'NPC',
  'InherentPower',
  'TemporaryPower',
  'Inspiration',
  'Animation',
  'Salvage',
  'Recipe',
  'Template',
] as const satisfies EntityType[]

/** Whether the records of a type can be renamed together with all that names them. */
export const canRename = (entityType: string) => RENAMED_TYPES.some(type => type === entityType)

export interface Renaming {
  entityType: string
  entityId: string
  oldName: string
  newName: string
}

function renamedType(entityType: string) {
  const found = RENAMED_TYPES.find(type => type === entityType)
  if (!found) throw new Error(`No repository found for entity type: ${entityType}`)
  return found
}

/** What a rename would change. Refuses a name that another record of the type has. */
export async function planRename({ entityType, entityId, oldName, newName }: Renaming): Promise<RenamePlan> {
  const records = await storageManager.list(renamedType(entityType))
  const record = records.find(({ id }) => id === entityId)
  const renamed = record && { ...record, ...renamedFields(entityType, record, newName) }
  const taken = records.filter(({ id }) => id !== entityId).flatMap(other => definedNames(entityType, other))
  const clash = renamed && definedNames(entityType, renamed).find(name => isTaken(name, taken))
  if (clash) throw new Error(`"${clash}" is already used by another ${entityType}.`)
  const { updates } = scanRenameReferences(entityType, oldName)
  await loadArchetypeCatalog()
  return { updates: [...updates, ...(record ? scanGates(entityType, record, newName) : [])] }
}

/** Renames a record and whatever names it, with a version of each: all of it or, when one write is refused, nothing. */
export async function renameRecord({ entityType, entityId, oldName, newName }: Renaming, { updates }: RenamePlan) {
  const type = renamedType(entityType)
  const author = await contentService.getCurrentUser()
  const store = storageManager.localProvider
  const summary = `"${oldName}" renamed to "${newName}"`
  const changed = [
    ...updates.map(update => ({ type: update.entityType, id: update.entity.id })),
    { type, id: entityId },
  ]

  store.atomically(() => {
    const record = store.get(type, entityId)
    if (!record) throw new Error('The record is no longer stored.')
    applyRenameReferences(updates, oldName, newName)
    store.update(type, entityId, renamedFields(type, record, newName))
    for (const record of changed) {
      const snapshot = store.get(record.type, record.id)
      if (snapshot) fileVersion({ entityType: record.type, entityId: record.id, summary, snapshot }, author)
    }
  })
  await Promise.all([...new Set(changed.map(record => record.type))].map(refreshRecords))
}
