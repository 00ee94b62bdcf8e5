import { isStackCounter } from './inherent-powers/inherentMechanic.ts'
import { isInherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import { listOf } from './looseValue.ts'
import { namedRecord } from './recordNames.ts'

/** The names that a record takes among those of its kind: a mechanic has one for each power of its chain. */
export function definedNames(entityType: string, record: object): string[] {
  const { name } = namedRecord(entityType, record)
  if (!isInherentMechanicRecord(record)) return [name]
  const powers = listOf(record.mechanic?.powers).filter(power => !isStackCounter(power))
  return [...new Set([name, ...powers.map(power => power.name)])]
}
