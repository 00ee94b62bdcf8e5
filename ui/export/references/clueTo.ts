import type { EntityType } from '#ui/records/entityRecord.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { NamedRecord, ProjectNames } from './projectNames.ts'
import { isStockArchetype, isStockCategory } from './stockArchetype.ts'

/** Why a name leads nowhere. */
export interface Clue {
  /** The reason in words, with the name that may be meant now. */
  clue: string
  /** The type of the record that the name led to. */
  entityType: EntityType
  /** Whether that record still exists, perhaps by another name. Then it needn't be created again. */
  isStillHere: boolean
}

const deleted = (entityType: EntityType): Clue => ({ clue: 'It was deleted.', entityType, isStillHere: false })

const isWithin = (path: string, place: string) => path.toLowerCase().startsWith(`${place.toLowerCase()}.`)

/** The clue for a power that a set, an enhancement set or a mechanic doesn't have: it lists those that exist. */
function tellParts({ entityType, shown, paths }: NamedRecord): Clue {
  const parts = entityType === 'Powerset' ? paths.slice(1) : paths
  const names = parts.map(path => path.slice(path.lastIndexOf('.') + 1))
  const clue = `"${shown}" has no such power. It has ${names.join(', ') || 'none at all'}.`
  return { clue, entityType, isStillHere: true }
}

/** Says what happened to the record that once had a name. Undefined when none had it: then it isn't the project's. */
export function clueToName(names: ProjectNames, to: readonly EntityType[], name: string): Clue | undefined {
  const former = names.former.find(({ entityType, name: old }) => to.includes(entityType) && isSameName(old, name))
  if (!former || (former.entityType === 'Archetype' && isStockArchetype(name))) return undefined
  const { entityType, id } = former
  const record = names.ofType(entityType).byName.get(id)
  return record ? { clue: `It is called ${record.name} now.`, entityType, isStillHere: true } : deleted(entityType)
}

/**
 * Like `clueToName`, for a path as files write it. A path that begins with one of the user's powersets or categories
 * should lead into the project, too.
 */
export function clueToPath(names: ProjectNames, path: string): Clue | undefined {
  const set = names.ofType('Powerset').records.find(({ paths: [place] }) => place && isWithin(path, place))
  if (set) return tellParts(set)

  const former = names.former.find(
    ({ name: old }) => isSameName(old, path) || (old.includes('.') && isWithin(path, old)),
  )
  if (former && !isStockArchetype(path)) {
    const { entityType, id } = former
    const record = names.ofType(entityType).byName.get(id)
    if (!record) return deleted(entityType)
    const [place = '', ...parts] = record.paths
    const now = entityType === 'Powerset' ? place + path.slice(former.name.length) : parts.length === 0 && place
    return now && names.byPath.has(now.toLowerCase())
      ? { clue: `It is ${now} now.`, entityType, isStillHere: true }
      : tellParts(record)
  }
  const [category = '', ...rest] = path.split('.')
  return rest.length > 0 && names.categories.has(category.toLowerCase()) && !isStockCategory(category)
    ? { clue: `${category} has no such powerset.`, entityType: 'Powerset', isStillHere: false }
    : undefined
}
