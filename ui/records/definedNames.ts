import { isStackCounter } from './inherent-powers/inherentMechanic.ts'
import { isInherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import { fieldsOf, listOf, textOf } from './looseValue.ts'
import { namedRecord } from './recordNames.ts'

/** The names of other things that a record defines: the powers of a mechanic's chain, the enhancements of a set. */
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

/** All names that a record uses up, so that no other record of its kind may have them. */
export const definedNames = (entityType: string, record: object): string[] => [
  ...new Set([namedRecord(entityType, record).name, ...definedParts(entityType, record)]),
]
