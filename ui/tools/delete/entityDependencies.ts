import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { findReferring } from '../references/findReferring.ts'
import { referencesTo } from '../references/referenceTable.ts'
import { readStores, type ReferenceLists } from '../references/referenceLists.ts'

/** The records of one kind that refer to one that is to be deleted. */
export interface DependencyGroup {
  type: string
  count: number
  items: readonly { id: string; name: string; field: string }[]
}

export const VERSION_HISTORY = 'Version History'

/** The types whose versions are told as well. */
const TELLS_VERSIONS: readonly string[] = ['Archetype', 'Inspiration']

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
    const items = findReferring(lists, row, names).map(user => ({ id: user.id, name: nameOf(user), field }))
    return groupOf(row.from, items)
  })

function versionsOf(entityType: string, id: string): DependencyGroup[] {
  if (!TELLS_VERSIONS.includes(entityType)) return []
  const versions = storageManager.localProvider
    .list('Version')
    .filter(version => version.entityType === entityType && version.entityId === id)
  return groupOf(
    VERSION_HISTORY,
    versions.map(version => ({ id: version.id, name: `Version ${version.versionNumber}`, field: 'snapshot' })),
  )
}

/** Callers know a record by one of its names; others may refer to it by the other. */
function storedNames(entityType: string, id: string): string[] {
  const { name, displayName } = fieldsOf(isEntityType(entityType) && storageManager.localProvider.get(entityType, id))
  return [textOf(name), textOf(displayName)]
}

/** Who refers to a record that is to be deleted. What cannot be read is logged and left out. */
export async function findEntityDependencies(entityType: string, id: string, name: string): Promise<DependencyGroup[]> {
  const groups: DependencyGroup[] = []
  try {
    const names = [id, name, ...storedNames(entityType, id)]
    groups.push(...collectDependencies(entityType, names, readStores()))
    groups.push(...versionsOf(entityType, id))
  } catch (error) {
    console.error('Error finding dependencies:', error)
  }
  return groups
}
