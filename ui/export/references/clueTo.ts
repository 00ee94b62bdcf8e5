import type { EntityType } from '#ui/records/entityRecord.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { NamedRecord, ProjectNames } from './projectNames.ts'
import { isStockArchetype, isStockCategory } from './stockArchetype.ts'

/** Why a name leads nowhere. */
export interface Clue {
  /** In words, with what it may mean now. */
  clue: string
  /** What the name has led to. */
  entityType: EntityType
  /** Whether that is still here, if by another name: then it need not be made again. */
  isStillHere: boolean
}

const deleted = (entityType: EntityType): Clue => ({ clue: 'It was deleted.', entityType, isStillHere: false })

const isWithin = (path: string, place: string) => path.toLowerCase().startsWith(`${place.toLowerCase()}.`)

/** What may be meant by a power that a set, an enhancement set or a mechanic does not have. */
function tellParts({ entityType, shown, paths }: NamedRecord): Clue {
  const parts = entityType === 'Powerset' ? paths.slice(1) : paths
  const names = parts.map(path => path.slice(path.lastIndexOf('.') + 1))
  const clue = `"${shown}" has no such power. It has ${names.join(', ') || 'none at all'}.`
  return { clue, entityType, isStillHere: true }
}

/** What became of the record that had a name once; nothing where none had it: then it is the game's or the server's. */
export function clueToName(names: ProjectNames, to: readonly EntityType[], name: string): Clue | undefined {
  const former = names.former.find(({ entityType, name: old }) => to.includes(entityType) && isSameName(old, name))
  if (!former || (former.entityType === 'Archetype' && isStockArchetype(name))) return undefined
  const { entityType, id } = former
  const record = names.ofType(entityType).byName.get(id)
  return record ? { clue: `It is called ${record.name} now.`, entityType, isStillHere: true } : deleted(entityType)
}

/** The same for a name as files have it. It leads into the project also where a set or a category of the user's begins it. */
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
