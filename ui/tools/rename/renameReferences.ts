import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/data/versions.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { findReferring, type ReferenceFields } from '../references/findReferring.ts'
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

interface RenameRow extends ReferenceFields {
  /** What stands before the name of the referring record, and after it. */
  words: readonly [string, string?]
}

/** The fields that hold the internal names of other records, by the type that is renamed. */
const RENAMED_WITH: readonly RenameRow[] = [
  { of: 'Powerset', from: 'Archetype', paths: ['primaryPowersets', 'secondaryPowersets'], words: ['Archetype'] },
  { of: 'Powerset', from: 'Animation', paths: ['powerset', 'linkedPowersetId'], words: ['Animation'] },
  {
    of: 'Powerset',
    from: 'InherentPower',
    paths: ['associatedWith'],
    words: ['Inherent Power'],
    unlessIn: 'Archetype',
  },
  { of: 'Archetype', from: 'Template', paths: ['templateData.archetypeName'], words: ['Template'] },
  { of: 'Archetype', from: 'Powerset', paths: ['archetypeTarget'], words: ['Powerset'] },
  { of: 'Archetype', from: 'InherentPower', paths: ['associatedWith'], words: ['Inherent Power'] },
  { of: 'Archetype', from: 'Animation', paths: ['linkedArchetypeId'], words: ['Animation'] },
  { of: 'InherentPower', from: 'Archetype', paths: ['inherentPowers'], words: ['Archetype'] },
  {
    of: 'TemporaryPower',
    from: 'NPC',
    paths: ['temporaryPowersForSale[].powerName'],
    words: ['NPC', ' (powers for sale)'],
  },
  { of: 'Animation', from: 'Powerset', paths: ['powers[].animation'], words: ['Powerset', ' (power animations)'] },
  { of: 'Animation', from: 'InherentPower', paths: ['animation'], words: ['Inherent Power'] },
  { of: 'Animation', from: 'TemporaryPower', paths: ['animation'], words: ['Temporary Power'] },
]

/** Who holds the internal name of a record, and would have to change with it. */
export const scanRenameReferences = (
  entityType: string,
  oldName: string,
  lists: ReferenceLists = readStores(),
): RenamePlan => ({
  updates: RENAMED_WITH.filter(({ of }) => of === entityType).flatMap(row =>
    findReferring(lists, row, [oldName]).map(entity => ({
      entity,
      entityType: row.from,
      label: `${row.words[0]} "${nameOf(entity)}"${row.words[1] ?? ''}`,
      fields: row.paths,
    })),
  ),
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
