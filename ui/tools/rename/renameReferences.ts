import { updateWithDraft } from '#ui/data/drafts.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { type Author, fileVersion, type VersionRequest } from '#ui/data/versions.ts'
import { renameInText } from '#ui/export/references/namesInText.ts'
import { changeAt } from '#ui/export/references/referenceFields.ts'
import {
  type ListedRecord,
  listsWithout,
  readStores,
  type ReferenceLists,
} from '#ui/export/references/referenceLists.ts'
import { type Reference, referencesTo } from '#ui/export/references/referenceTable.ts'
import { isStockArchetype } from '#ui/export/references/stockArchetype.ts'
import { wordOfType } from '#ui/kit/contentKinds.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { renameInMechanic } from '#ui/records/inherent-powers/renameMechanic.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { namedRecord, nameOf } from '#ui/records/recordNames.ts'
import { renamedFields } from '#ui/records/renamedFields.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { findUses, knownAs, type Use } from '../references/findUses.ts'
import { followDefinitions, type Renamed } from './followDefinitions.ts'

/** One record that a rename changes. */
export interface RenameUpdate {
  entity: ListedRecord
  entityType: EntityType
  label: string
  /** Returns the fields with the new name, given the record as it is stored when the rename is applied, or its draft. */
  change: (record: object) => object
}

/** Maps the old names of a record and its parts to the new ones: `names` as records have them, `paths` as files do. */
interface NewNames {
  names: ReadonlyMap<string, string>
  paths: ReadonlyMap<string, string>
}

const idOf = (record: object) => textOf(fieldsOf(record).id)

function newNames(renamed: Renamed): NewNames {
  const { entityType, before, after } = renamed
  const [from = '', to = ''] = [before, after].map(record => namedRecord(entityType, record).name)
  const moved = followDefinitions(renamed).flatMap(([{ path }, now]) =>
    // A class that the game has itself still exists when a record of that name is renamed.
    now && now.path !== path && !isStockArchetype(path) ? [[path.toLowerCase(), now.path] as const] : [],
  )
  return { names: new Map(from && to && from !== to ? [[from, to]] : []), paths: new Map(moved) }
}

/** Returns the fields of a record that change with the names in them. */
function changeNames({ places, isInFiles }: Reference, record: object, { names, paths }: NewNames): object {
  const rename = (text: string) => (isInFiles ? renameInText(text, paths) : (names.get(text) ?? text))
  const mechanic = isInFiles && mechanicFromRecord(record)
  if (mechanic) return { mechanic: renameInMechanic(mechanic, rename) }
  return Object.keys(places).reduce<object>(
    (changed, path) => ({ ...changed, ...changeAt({ ...record, ...changed }, path, rename) }),
    {},
  )
}

const labelOf = ({ reference: { from, remark, isInFiles }, user, field }: Use) =>
  `${wordOfType(from)} "${nameOf(user)}"${remark ?? (isInFiles ? ` (${field})` : '')}`

/** Updates the names inside the renamed record: a power of a set may grant another one of the same set. */
export function followOwnNames<R extends object>(renamed: Renamed<R>): R {
  const { entityType, after } = renamed
  const news = newNames(renamed)
  if (news.names.size + news.paths.size === 0) return after
  return referencesTo(entityType)
    .filter(({ from }) => from === entityType)
    .reduce<R>((now, reference) => ({ ...now, ...changeNames(reference, now, news) }), after)
}

/** Returns a record under another name, with the references to itself updated. */
export const underName = <R extends object>(entityType: string, record: R, name: string, shownName?: string): R =>
  followOwnNames({
    entityType,
    before: record,
    after: { ...record, ...renamedFields(entityType, record, name, shownName) },
  })

/** Finds the records whose references a rename has to update. The archetype catalog must be loaded. */
export function scanRenameReferences(renamed: Renamed, stores = readStores()): RenameUpdate[] {
  const { entityType, before } = renamed
  const news = newNames(renamed)
  const known = { names: [...news.names.keys()], shown: [], paths: [...news.paths.keys()] }
  return findUses(entityType, known, listsWithout(stores, entityType, idOf(before))).map(use => ({
    entity: use.user,
    entityType: use.reference.from,
    label: labelOf(use),
    change: record => changeNames(use.reference, record, news),
  }))
}

/** Finds references to parts that the record no longer has. The record itself may contain some of them. */
export function scanLostReferences(renamed: Renamed, stores = readStores()): string[] {
  const { entityType, before, after } = renamed
  const lost = followDefinitions(renamed).flatMap(([{ path }, now]) => (now ? [] : [path]))
  if (lost.length === 0) return []
  const id = idOf(before)
  const lists: ReferenceLists = type => [
    ...listsWithout(stores, entityType, id)(type),
    ...(type === entityType ? [{ ...after, id }] : []),
  ]
  return findUses(entityType, { names: [], shown: [], paths: lost }, lists).map(labelOf)
}

/** Finds the classes that list a powerset and look for it in the category that it has left. */
export function scanLeftClasses({ entityType, before, after }: Renamed, stores = readStores()): string[] {
  const [from = '', to = ''] = [before, after].map(record => namingOf(record).categoryKey)
  if (entityType !== 'Powerset' || !from || isSameName(from, to)) return []
  return findUses(entityType, knownAs(entityType, before, idOf(before)), stores).flatMap(use => {
    const categories = Object.values(use.reference.standsIn ?? {}).map(field => textOf(fieldsOf(use.user)[field]))
    return categories.some(category => isSameName(category, from)) ? labelOf(use) : []
  })
}

/** Updates the records as they are stored now, not as they were at the scan, and files a version of each. */
export function applyRenameReferences(updates: readonly RenameUpdate[], summary: string, author: Author): void {
  const store = storageManager.localProvider
  const versions = new Map<string, VersionRequest>()
  for (const { entity, entityType, change } of updates) {
    const stored = store.get(entityType, entity.id)
    if (!stored) continue
    const snapshot = updateWithDraft(entityType, stored, change)
    versions.set(`${entityType} ${stored.id}`, { entityType, entityId: stored.id, summary, snapshot })
  }
  for (const version of versions.values()) fileVersion(version, author)
}
