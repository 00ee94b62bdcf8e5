import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { listCanonicalClassNames } from '#ui/export/checks/archetypes/canonicalClassNames.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { renameGate } from '#ui/records/inherent-powers/renameMechanic.ts'
import { findReferring } from '../references/findReferring.ts'
import { findGatedMechanics, gateOf } from '../references/gatedMechanics.ts'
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
  /** What a mechanic asks for: its class or powerset, as files call it before and after. */
  gate?: { from: string; to: string }
  /** How the fields have a name, where it isn't as it stands. */
  written?: (name: string) => string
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
      ...(row.written && { written: row.written }),
    }))
  }),
})

/** The mechanics that only characters of the renamed class, or with the renamed powerset, receive. */
export function scanGates(entityType: string, record: object, newName: string, lists = readStores()): RenameUpdate[] {
  const gate = { from: gateOf(entityType, record), to: gateOf(entityType, { ...record, name: newName }) }
  // A class that the game has itself is still there when a record of that name is gone.
  if (gate.from === gate.to || listCanonicalClassNames().includes(gate.from)) return []
  return findGatedMechanics(lists, gate.from).map(entity => ({
    entity,
    entityType: 'InherentPower',
    label: `Inherent Power "${nameOf(entity)}" (who gets it)`,
    fields: [],
    gate,
  }))
}

/** Writes the new name into the records as they are stored now, not as the scan has seen them. */
export function applyRenameReferences(updates: readonly RenameUpdate[], oldName: string, newName: string): void {
  const store = storageManager.localProvider
  for (const { entity, entityType, fields, gate, written = (name: string) => name } of updates) {
    const stored = store.get(entityType, entity.id)
    if (!stored) continue
    const renamed = fields.reduce(
      (record, path) => ({ ...record, ...renameAt(record, path, written(oldName), written(newName)) }),
      stored,
    )
    const mechanic = gate && mechanicFromRecord(renamed)
    store.update(entityType, stored.id, mechanic ? { mechanic: renameGate(mechanic, gate.from, gate.to) } : renamed)
  }
}
