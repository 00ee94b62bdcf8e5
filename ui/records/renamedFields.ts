import { asTyped, followedTexts } from './displayTexts.ts'
import { mechanicFromRecord, toInherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import { renameMechanic } from './inherent-powers/renameMechanic.ts'
import { fieldsOf, textOf } from './looseValue.ts'
import { nameFieldsOf } from './recordNames.ts'

/**
 * Returns the fields of a record that change when it is renamed. For a mechanic these include its powers, which are
 * named after it.
 */
export function renamedFields(entityType: string, record: object, name: string, shownName?: string): object {
  const mechanic = mechanicFromRecord(record)
  if (mechanic) {
    const renamed = renameMechanic(mechanic, name)
    return toInherentMechanicRecord(shownName ? { ...renamed, displayName: shownName } : renamed)
  }
  const { internal, shown } = nameFieldsOf(entityType)
  const names = {
    [internal]: name,
    ...('internalName' in record && { internalName: name }),
    ...(shownName && shown in record && { [shown]: shownName }),
    // Some kinds have a name both as written and as shown, and their files contain the written one.
    ...(shownName && 'displayNameRaw' in record && asTyped('displayName', shownName)),
  }
  return {
    ...names,
    ...followedTexts({ ...record, ...names, name }, { ...record, name: textOf(fieldsOf(record)[internal]) }),
  }
}
