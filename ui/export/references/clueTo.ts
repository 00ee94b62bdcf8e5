import type { EntityType } from '#ui/records/entityRecord.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { NamedRecord, ProjectNames } from './projectNames.ts'
import { isStockArchetype, isStockCategory } from './stockArchetype.ts'

const DELETED = 'It was deleted.'

const isWithin = (path: string, place: string) => path.toLowerCase().startsWith(`${place.toLowerCase()}.`)

/** What may be meant by a power that a set, an enhancement set or a mechanic does not have. */
function tellParts({ entityType, shown, paths }: NamedRecord): string {
  const parts = entityType === 'Powerset' ? paths.slice(1) : paths
  const names = parts.map(path => path.slice(path.lastIndexOf('.') + 1))
  return `"${shown}" has no such power. It has ${names.join(', ') || 'none at all'}.`
}

/** What became of the record that had a name once; nothing where none had it: then it is the game's or the server's. */
export function clueToName(names: ProjectNames, to: readonly EntityType[], name: string): string | undefined {
  const former = names.former.find(({ entityType, name: old }) => to.includes(entityType) && isSameName(old, name))
  if (!former || (former.entityType === 'Archetype' && isStockArchetype(name))) return undefined
  const record = names.ofType(former.entityType).byName.get(former.id)
  return record ? `It is called ${record.name} now.` : DELETED
}

/** The same for a name as files have it. It leads into the project also where a set or a category of the user's begins it. */
export function clueToPath(names: ProjectNames, path: string): string | undefined {
  const set = names.ofType('Powerset').records.find(({ paths: [place] }) => place && isWithin(path, place))
  if (set) return tellParts(set)

  const former = names.former.find(
    ({ name: old }) => isSameName(old, path) || (old.includes('.') && isWithin(path, old)),
  )
  if (former && !isStockArchetype(path)) {
    const record = names.ofType(former.entityType).byName.get(former.id)
    if (!record) return DELETED
    const [place = '', ...parts] = record.paths
    const now = former.entityType === 'Powerset' ? place + path.slice(former.name.length) : parts.length === 0 && place
    return now && names.byPath.has(now.toLowerCase()) ? `It is ${now} now.` : tellParts(record)
  }
  const [category = '', ...rest] = path.split('.')
  return rest.length > 0 && names.categories.has(category.toLowerCase()) && !isStockCategory(category)
    ? `${category} has no such powerset.`
    : undefined
}
