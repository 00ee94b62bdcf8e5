import { isStackCounter } from './inherent-powers/inherentMechanic.ts'
import { isInherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import { fieldsOf, listOf, textOf } from './looseValue.ts'
import { namedRecord } from './recordNames.ts'

/** What a record defines beside itself: the powers of a mechanic's chain, the enhancements of a set. */
function definedParts(entityType: string, record: object): string[] {
  const { enhancements } = fieldsOf(record)
  if (entityType === 'EnhancementSet' && Array.isArray(enhancements)) {
    return enhancements.map(enhancement => textOf(fieldsOf(enhancement).Name))
  }
  if (!isInherentMechanicRecord(record)) return []
  return listOf(record.mechanic?.powers)
    .filter(power => !isStackCounter(power))
    .map(power => power.name)
}

/** The names that a record takes among those of its kind. */
export const definedNames = (entityType: string, record: object): string[] => [
  ...new Set([namedRecord(entityType, record).name, ...definedParts(entityType, record)]),
]
