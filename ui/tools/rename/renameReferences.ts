import { storageManager } from '#ui/data/storageManager.ts'
import { type Author, fileVersion, type VersionRequest } from '#ui/data/versions.ts'
import { listCanonicalClassNames } from '#ui/export/checks/archetypes/canonicalClassNames.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import { renameFirst } from '#ui/records/enhancements/renameInTexts.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { renameGate } from '#ui/records/inherent-powers/renameMechanic.ts'
import { namedRecord, nameOf } from '#ui/records/recordNames.ts'
import { renamedFields } from '#ui/records/renamedFields.ts'
import { findReferring } from '../references/findReferring.ts'
import { findGatedMechanics, gateOf } from '../references/gatedMechanics.ts'
import { powerPathsOf } from '#ui/records/knownNames.ts'
import { referencesTo } from '../references/referenceTable.ts'
import { keyOfName, renameAt } from '../references/referenceFields.ts'
import { type ListedRecord, listsWithout, readStores, type ReferenceLists } from '../references/referenceLists.ts'

/** One record that a rename changes. */
export interface RenameUpdate {
  entity: ListedRecord
  entityType: EntityType
  label: string
  /** Puts the new name into the record as it is stored by then. */
  change: (record: ListedRecord) => object
}

/** A record before it goes by another name, and after. */
export interface Renamed {
  entityType: string
  before: Partial<ListedRecord>
  after: object
}

/** The old names with the new ones. What a record defines beside itself goes along where it is named after it. */
function changedNames({ entityType, before, after }: Renamed): (readonly [from: string, to: string])[] {
  const from = namedRecord(entityType, before).name
  const to = namedRecord(entityType, after).name
  const now = definedNames(entityType, after)
  return definedNames(entityType, before)
    .filter(name => name && !now.includes(name))
    .map(name => [name, renameFirst(name, from, to)] as const)
    .filter(([, name]) => name && now.includes(name))
}

/** The powers of a set have its name in their paths. */
function movedPowers({ entityType, before, after }: Renamed): (readonly [from: string, to: string])[] {
  const now = powerPathsOf(entityType, after)
  return [...powerPathsOf(entityType, before)].flatMap(([name, from]) => {
    const to = now.get(name)
    return to && to !== from ? [[from, to] as const] : []
  })
}

/** Where one kind of records names another, and how it does after a rename. */
function newNames(renamed: Renamed) {
  const names = [...changedNames(renamed), ...movedPowers(renamed)]
  return referencesTo(renamed.entityType).map(({ renamedPaths, ...row }) => {
    const { written = (name: string) => name } = row
    const paths = renamedPaths ?? row.paths
    const byKey = new Map(names.map(([from, to]) => [keyOfName(written(from)), written(to)]))
    return {
      row: { ...row, paths },
      oldNames: names.map(([from]) => from),
      change: (record: object) =>
        paths.reduce<object>((now, path) => ({ ...now, ...renameAt(now, path, byKey) }), record),
    }
  })
}

const followNames = (renamed: Renamed, lists: ReferenceLists): RenameUpdate[] =>
  newNames(renamed).flatMap(({ row, oldNames, change }) =>
    findReferring(lists, row, oldNames).map(entity => ({
      entity,
      entityType: row.from,
      label: `${row.words[0]} "${nameOf(entity)}"${row.words[1] ?? ''}`,
      change,
    })),
  )

/** The renamed record itself: a power of a set may grant another one of the same set. */
export const followOwnNames = <R extends object>(renamed: Renamed & { after: R }): R =>
  newNames(renamed)
    .filter(({ row }) => row.from === renamed.entityType)
    .reduce((after, { change }) => ({ ...after, ...change(after) }), renamed.after)

/** A record by another name, and whatever in it goes by that name too. */
export const underName = <R extends object>(entityType: string, record: R, name: string, shownName?: string): R =>
  followOwnNames({
    entityType,
    before: record,
    after: { ...record, ...renamedFields(entityType, record, name, shownName) },
  })

/** The mechanics that only characters of the renamed class, or with the renamed powerset, receive. */
function followGates({ entityType, before, after }: Renamed, lists: ReferenceLists): RenameUpdate[] {
  const from = gateOf(entityType, before)
  const to = gateOf(entityType, after)
  // A class that the game has itself is still there when a record of that name is gone.
  if (from === to || !to || listCanonicalClassNames().includes(from)) return []
  return findGatedMechanics(lists, from).map(entity => ({
    entity,
    entityType: 'InherentPower',
    label: `Inherent Power "${nameOf(entity)}" (who gets it)`,
    change: record => {
      const mechanic = mechanicFromRecord(record)
      return mechanic ? { mechanic: renameGate(mechanic, from, to) } : {}
    },
  }))
}

/** Who names a record, and would have to change with it. The stock classes are loaded by then. */
export function scanRenameReferences(renamed: Renamed, stores = readStores()): RenameUpdate[] {
  const lists = listsWithout(stores, renamed.entityType, renamed.before.id)
  return [...followNames(renamed, lists), ...followGates(renamed, lists)]
}

/** Changes the records as they are stored now, not as the scan has seen them, and files a version of each. */
export function applyRenameReferences(updates: readonly RenameUpdate[], summary: string, author: Author): void {
  const store = storageManager.localProvider
  const versions = new Map<string, VersionRequest>()
  for (const { entity, entityType, change } of updates) {
    const stored = store.get(entityType, entity.id)
    if (!stored) continue
    const snapshot = store.update(entityType, stored.id, change(stored))
    versions.set(`${entityType} ${stored.id}`, { entityType, entityId: stored.id, summary, snapshot })
  }
  for (const version of versions.values()) fileVersion(version, author)
}
