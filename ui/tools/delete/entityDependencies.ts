import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { namedRecord, nameOf } from '#ui/records/recordNames.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { findReferring } from '../references/findReferring.ts'
import { findGatedMechanics, gateOf } from '../references/gatedMechanics.ts'
import { knownNames } from '#ui/records/knownNames.ts'
import { referencesTo } from '../references/referenceTable.ts'
import { type ListedRecord, listsWithout, readStores, type ReferenceLists } from '../references/referenceLists.ts'
import { isKnownAsShown } from '../references/stockArchetype.ts'

/** The records of one kind that refer to one that is to be deleted. */
export interface DependencyGroup {
  type: string
  count: number
  items: readonly { id: string; name: string; field: string }[]
}

export const VERSION_HISTORY = 'Version History'

/** The types whose versions are told as well. */
const TELLS_VERSIONS: readonly string[] = ['Archetype', 'Inspiration']

const itemOf = (user: ListedRecord, field: string) => ({ id: user.id, name: nameOf(user), field })

const groupOf = (type: string, items: DependencyGroup['items']): DependencyGroup[] =>
  items.length > 0 ? [{ type, count: items.length, items }] : []

/** The records that refer to one of the type by any of its names. */
export const collectDependencies = (
  entityType: string,
  names: readonly string[],
  lists: ReferenceLists,
): DependencyGroup[] =>
  referencesTo(entityType).flatMap(row => {
    const field = row.lostField ?? row.paths.join(' / ')
    return groupOf(
      row.from,
      findReferring(lists, row, names).map(user => itemOf(user, field)),
    )
  })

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

/** Who refers to a record that is to be deleted. What cannot be read is logged and left out. */
export async function findEntityDependencies(entityType: string, id: string, name: string): Promise<DependencyGroup[]> {
  const groups: DependencyGroup[] = []
  try {
    const lists = listsWithout(readStores(), entityType, id)
    const record = fieldsOf(isEntityType(entityType) && storageManager.localProvider.get(entityType, id))
    // Callers know a record by one of its names; others may refer to it by another.
    const { displayName } = namedRecord(entityType, record)
    if (entityType === 'Archetype') await loadArchetypeCatalog()
    const shown = isKnownAsShown(entityType, displayName) ? [name, displayName] : []
    const names = [id, ...shown, ...knownNames(entityType, record)]
    groups.push(...collectDependencies(entityType, names, lists))
    const gated = findGatedMechanics(lists, gateOf(entityType, record))
    groups.push(
      ...groupOf(
        'InherentPower',
        gated.map(user => itemOf(user, 'who gets it')),
      ),
    )
    groups.push(...versionsOf(entityType, id))
  } catch (error) {
    console.error('Error finding dependencies:', error)
  }
  return groups
}
