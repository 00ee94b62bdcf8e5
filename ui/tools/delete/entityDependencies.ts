import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { listsWithout, readStores, type ReferenceLists } from '#ui/export/references/referenceLists.ts'
import { referencesTo } from '#ui/export/references/referenceTable.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { findUses, knownAs, type Use } from '../references/findUses.ts'

/** The records of one kind that refer to the record to delete. */
export interface DependencyGroup {
  type: string
  count: number
  items: readonly { id: string; name: string; field: string }[]
}

export const VERSION_HISTORY = 'Version History'

/** The types for which the record's versions are listed as well. */
const TELLS_VERSIONS: readonly string[] = ['Archetype', 'Inspiration']

const groupOf = (type: string, items: DependencyGroup['items']): DependencyGroup[] =>
  items.length > 0 ? [{ type, count: items.length, items }] : []

function lostField({ reference, field }: Use): string {
  const { lost, isInFiles, places } = reference
  return lost ?? (isInFiles ? field : Object.keys(places).join(' / '))
}

/** Finds the records that refer to a record, by its name in the files or on the screen. */
export function collectDependencies(
  entityType: string,
  record: object,
  id: string,
  lists: ReferenceLists,
): DependencyGroup[] {
  const known = knownAs(entityType, record, id)
  const uses = findUses(entityType, { ...known, names: [...known.names, ...known.shown] }, lists)
  return referencesTo(entityType).flatMap(reference =>
    groupOf(
      reference.from,
      uses
        .filter(use => use.reference === reference)
        .map(use => ({ id: use.user.id, name: nameOf(use.user), field: lostField(use) })),
    ),
  )
}

function versionsOf(entityType: string, id: string): DependencyGroup[] {
  if (!TELLS_VERSIONS.includes(entityType)) return []
  const versions = storageManager.localProvider
    .list('Version', id)
    .filter(version => version.entityType === entityType && version.entityId === id)
  return groupOf(
    VERSION_HISTORY,
    versions.map(version => ({ id: version.id, name: `Version ${version.versionNumber}`, field: 'snapshot' })),
  )
}

/** Finds the records that refer to a record to delete. If a store can't be read, the error is logged. */
export async function findEntityDependencies(entityType: string, id: string): Promise<DependencyGroup[]> {
  const groups: DependencyGroup[] = []
  try {
    const lists = listsWithout(readStores(), entityType, id)
    const record = fieldsOf(isEntityType(entityType) && storageManager.localProvider.get(entityType, id))
    if (entityType === 'Archetype') await loadArchetypeCatalog()
    groups.push(...collectDependencies(entityType, record, id, lists))
    groups.push(...versionsOf(entityType, id))
  } catch (error) {
    console.error('Error finding dependencies:', error)
  }
  return groups
}
