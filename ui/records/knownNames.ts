import { definedNames } from './definedNames.ts'
import { fieldsOf, listOf, textOf } from './looseValue.ts'
import { namingOf } from './powersets/powersetNaming.ts'

/** Where the game finds a powerset; empty for records of other kinds. */
export const setPathOf = (entityType: string, record: object): string =>
  entityType === 'Powerset' ? namingOf(record).powersetPath : ''

/** Where the game finds the powers of a powerset, by their names: effects grant them by that. */
export function powerPathsOf(entityType: string, record: object): ReadonlyMap<string, string> {
  const path = setPathOf(entityType, record)
  const { powers } = fieldsOf(record)
  const names = path && Array.isArray(powers) ? listOf(powers).map(power => textOf(fieldsOf(power).name)) : []
  return new Map(names.filter(Boolean).map(name => [name, `${path}.${name}`]))
}

/** Every name by which others may refer to a record, or to what it defines. */
export const knownNames = (entityType: string, record: object): string[] => [
  ...definedNames(entityType, record),
  ...powerPathsOf(entityType, record).values(),
]
