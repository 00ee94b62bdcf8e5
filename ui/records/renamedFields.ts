import { mechanicFromRecord, toInherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import { renameMechanic } from './inherent-powers/renameMechanic.ts'
import { nameFieldsOf } from './recordNames.ts'

/** The fields of a record that change with its names. The powers of a mechanic are named after it, and follow. */
export function renamedFields(entityType: string, record: object, name: string, shownName?: string): object {
  const mechanic = mechanicFromRecord(record)
  if (mechanic) {
    const renamed = renameMechanic(mechanic, name)
    return toInherentMechanicRecord(shownName ? { ...renamed, displayName: shownName } : renamed)
  }
  const { internal, shown } = nameFieldsOf(entityType)
  return { [internal]: name, ...(shownName && shown in record && { [shown]: shownName }) }
}
