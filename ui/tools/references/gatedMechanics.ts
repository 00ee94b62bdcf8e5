import { classNameOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { namingOf } from '#ui/export/checks/powersets/powersetNaming.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import type { ListedRecord, ReferenceLists } from './referenceLists.ts'

/** What a mechanic can be kept for, as the game's files call it. */
const GATES: ReadonlyMap<string, (record: object) => string> = new Map([
  ['Archetype', record => `Class_${classNameOf(record)}`],
  ['Powerset', record => namingOf(record).powersetPath],
])

export const gateOf = (entityType: string, record: object): string => GATES.get(entityType)?.(record) ?? ''

/** The stored mechanics that only characters of a class, or with powers of a set, receive. */
export function findGatedMechanics(lists: ReferenceLists, gate: string): readonly ListedRecord[] {
  if (!gate) return []
  const wanted = gate.toLowerCase()
  return lists('InherentPower').filter(record => {
    const { classGate = '', powerGate = '' } = mechanicFromRecord(record) ?? {}
    return classGate.toLowerCase() === wanted || powerGate.toLowerCase().startsWith(`${wanted}.`)
  })
}
