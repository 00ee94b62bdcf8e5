import { definedNames } from '#ui/records/definedNames.ts'
import { gateOf } from './gatedMechanics.ts'
import { namesAt } from './referenceFields.ts'

/** Where the game finds the powers of a powerset, by their names: effects grant them by that. */
export function powerPathsOf(entityType: string, record: object): ReadonlyMap<string, string> {
  const path = entityType === 'Powerset' && gateOf(entityType, record)
  return new Map(path ? namesAt(record, 'powers[].name').map(name => [name, `${path}.${name}`]) : [])
}

/** Every name by which others may refer to a record, or to what it defines. */
export const knownNames = (entityType: string, record: object): string[] => [
  ...definedNames(entityType, record),
  ...powerPathsOf(entityType, record).values(),
]
