import { isEntityType } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/data/versions.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { findReferring, type ReferenceFields } from '../references/findReferring.ts'
import { LISTED_TYPES, type ReferenceLists, StoredLists } from '../references/referenceLists.ts'

/** The records of one kind that refer to one that is to be deleted. */
export interface DependencyGroup {
  type: string
  count: number
  items: readonly { id: string; name: string; field: string }[]
}

export const VERSION_HISTORY = 'Version History'

interface DependencyRow extends ReferenceFields {
  /** Names the fields where the paths say too much. */
  field?: string
}

/** What a deleted record leaves pointing at nothing, by its type. */
const BROKEN_BY_DELETE: readonly DependencyRow[] = [
  { of: 'Powerset', from: 'archetypes', paths: ['primaryPowersets', 'secondaryPowersets'] },
  { of: 'Powerset', from: 'animations', paths: ['powerset', 'linkedPowersetId'], field: 'powerset' },
  { of: 'Powerset', from: 'inherentPowers', paths: ['associatedWith'], unlessIn: 'archetypes' },
  {
    of: 'Archetype',
    from: 'templates',
    paths: ['templateData.archetypeId', 'templateData.archetypeName'],
    field: 'templateData',
  },
  { of: 'Archetype', from: 'powersets', paths: ['archetypeTarget'] },
  { of: 'Archetype', from: 'inherentPowers', paths: ['associatedWith'] },
  { of: 'Archetype', from: 'animations', paths: ['linkedArchetypeId'] },
  { of: 'InherentPower', from: 'archetypes', paths: ['inherentPowers'] },
  {
    of: 'TemporaryPower',
    from: 'npcs',
    paths: ['temporaryPowersForSale[].powerName'],
    field: 'temporaryPowersForSale',
  },
  { of: 'Animation', from: 'powersets', paths: ['powers[].animation'] },
]

/** The types whose versions are told as well. */
const TELLS_VERSIONS: readonly string[] = ['Archetype', 'Inspiration']

function versionsOf(entityType: string, id: string): DependencyGroup['items'] {
  if (!TELLS_VERSIONS.includes(entityType)) return []
  return storageManager.localProvider
    .list('Version')
    .filter(version => version.entityType === entityType && version.entityId === id)
    .map(version => ({ id: version.id, name: `Version ${version.versionNumber}`, field: 'snapshot' }))
}

/** Callers know a record by one of its names; others may know it by the other. */
function namesOfStored(entityType: string, id: string): string[] {
  const { name, displayName } = fieldsOf(isEntityType(entityType) && storageManager.localProvider.get(entityType, id))
  return [textOf(name), textOf(displayName)]
}

/** Who refers to a record that is to be deleted. What cannot be read is logged and left out. */
export async function findEntityDependencies(
  entityType: string,
  id: string,
  name: string,
  lists: ReferenceLists = new StoredLists(),
): Promise<DependencyGroup[]> {
  const groups: DependencyGroup[] = []
  const add = (type: string, items: DependencyGroup['items']) => {
    if (items.length > 0) groups.push({ type, count: items.length, items })
  }
  try {
    const names = [id, name, ...namesOfStored(entityType, id)]
    for (const row of BROKEN_BY_DELETE.filter(({ of }) => of === entityType)) {
      const field = row.field ?? row.paths.join(' / ')
      add(
        LISTED_TYPES[row.from],
        findReferring(lists, row, names).map(user => ({ id: user.id, name: nameOf(user), field })),
      )
    }
    add(VERSION_HISTORY, versionsOf(entityType, id))
  } catch (error) {
    console.error('Error finding dependencies:', error)
  }
  return groups
}
