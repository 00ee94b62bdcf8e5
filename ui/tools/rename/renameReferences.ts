import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { findReferring } from '../references/findReferring.ts'
import { referencesTo } from '../references/referenceTable.ts'
import { renameAt } from '../references/referenceFields.ts'
import { type ListedRecord, readStores, type ReferenceLists } from '../references/referenceLists.ts'

/** One record that a rename changes. */
export interface RenameUpdate {
  entity: ListedRecord
  entityType: EntityType
  label: string
  /** The fields in which the new name takes the old one's place. */
  fields: readonly string[]
}

export interface RenamePlan {
  updates: readonly RenameUpdate[]
}

/** Who holds the internal name of a record, and would have to change with it. */
export const scanRenameReferences = (
  entityType: string,
  oldName: string,
  lists: ReferenceLists = readStores(),
): RenamePlan => ({
  updates: referencesTo(entityType).flatMap(({ renamedPaths, ...row }) => {
    const paths = renamedPaths ?? row.paths
    return findReferring(lists, { ...row, paths }, [oldName]).map(entity => ({
      entity,
      entityType: row.from,
      label: `${row.words[0]} "${nameOf(entity)}"${row.words[1] ?? ''}`,
      fields: paths,
    }))
  }),
})

/** Writes the new name into the records as they are stored now, not as the scan has seen them. */
export function applyRenameReferences(updates: readonly RenameUpdate[], oldName: string, newName: string): void {
  const store = storageManager.localProvider
  for (const { entity, entityType, fields } of updates) {
    const stored = store.get(entityType, entity.id)
    if (!stored) continue
    const renamed = fields.reduce(
      (record, path) => ({ ...record, ...renameAt(record, path, oldName, newName) }),
      stored,
    )
    store.update(entityType, stored.id, renamed)
  }
}
