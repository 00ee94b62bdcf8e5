import { mechanicFromRecord, toInherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import { renameMechanic } from './inherent-powers/renameMechanic.ts'
import { asTyped, followedTexts } from './displayTexts.ts'
import { fieldsOf, textOf } from './looseValue.ts'
import { nameFieldsOf } from './recordNames.ts'

/** The fields of a record that change with its names. The powers of a mechanic are named after it, and follow. */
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
    // Some kinds keep a text as it is written beside the text as it is shown, and their files have the first.
    ...(shownName && 'displayNameRaw' in record && asTyped('displayName', shownName)),
  }
  return {
    ...names,
    ...followedTexts({ ...record, ...names, name }, { ...record, name: textOf(fieldsOf(record)[internal]) }),
  }
}
