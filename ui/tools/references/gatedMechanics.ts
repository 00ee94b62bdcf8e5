import { classNameOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import type { ListedRecord, ReferenceLists } from './referenceLists.ts'

/** What a mechanic can be kept for, as the game's files call it. */
const GATES: ReadonlyMap<string, (record: object) => string> = new Map([
  ['Archetype', record => `Class_${classNameOf(record)}`],
  ['Powerset', record => namingOf(record).powersetPath],
])

export const gateOf = (entityType: string, record: object): string => GATES.get(entityType)?.(record) ?? ''

/** Whether only characters of a class, or with powers of a set, receive a mechanic. */
function isKeptFor({ classGate, powerGate }: InherentMechanic, gate: string): boolean {
  const wanted = gate.toLowerCase()
  return wanted !== '' && (classGate.toLowerCase() === wanted || powerGate.toLowerCase().startsWith(`${wanted}.`))
}

export const findGatedMechanics = (lists: ReferenceLists, gate: string): readonly ListedRecord[] =>
  lists('InherentPower').filter(record => {
    const mechanic = mechanicFromRecord(record)
    return mechanic && isKeptFor(mechanic, gate)
  })

/** The user's own classes and powersets that a stored mechanic is kept for. */
export function findGateOwners(lists: ReferenceLists, record: object) {
  const mechanic = mechanicFromRecord(record)
  if (!mechanic) return []
  return (['Archetype', 'Powerset'] as const).flatMap(entityType =>
    lists(entityType)
      .filter(owner => isKeptFor(mechanic, gateOf(entityType, owner)))
      .map(owner => ({ entityType, owner })),
  )
}
