import { fieldsOf, textOf } from '../looseValue.ts'
import { type InherentMechanic, normalizeInherentMechanic } from './inherentMechanic.ts'
import type { InherentPower } from './inherentPower.ts'

export const INHERENT_MECHANIC_KIND = 'InherentMechanic'

/** A stored mechanic, with copies of the fields that lists and cards show. */
export interface InherentMechanicRecord extends Pick<
  InherentMechanic,
  'name' | 'displayName' | 'description' | 'icon' | 'scope' | 'chainTemplate' | 'templateId'
> {
  entityKind: typeof INHERENT_MECHANIC_KIND
  mechanic: InherentMechanic
}

/** Single powers and whole mechanics are stored as one kind of record. */
export type StoredInherentPower = InherentPower | InherentMechanicRecord

export function toInherentMechanicRecord(value: InherentMechanic): InherentMechanicRecord {
  const mechanic = normalizeInherentMechanic(value)
  const { name, displayName, description, icon, scope, chainTemplate, templateId } = mechanic
  return {
    entityKind: INHERENT_MECHANIC_KIND,
    name,
    displayName: displayName || name,
    description,
    icon,
    scope,
    chainTemplate,
    templateId,
    mechanic,
  }
}

/** Whether a stored record is a whole mechanic, even if its chain is damaged. */
export function isInherentMechanicRecord(record: object | null | undefined): record is InherentMechanicRecord {
  const { entityKind, mechanic } = fieldsOf(record)
  return entityKind === INHERENT_MECHANIC_KIND || Array.isArray(fieldsOf(mechanic).powers)
}

export const mechanicFromRecord = (record: object | null | undefined): InherentMechanic | undefined =>
  isInherentMechanicRecord(record) ? normalizeInherentMechanic(record.mechanic) : undefined

const isMechanic = (value: object): value is InherentMechanic => Array.isArray(fieldsOf(value).powers)

/** The category and set in a power's path, in small letters for comparison. */
const setOf = (powerPath: string) => powerPath.split('.').slice(0, 2).join('.').trim().toLowerCase()

/** Returns the mechanics, stored or not, whose stacks grow with the attacks of the powerset at that path. */
export function findStackInjectionsForPowerset(records: readonly object[], powersetPath: string): InherentMechanic[] {
  const path = powersetPath.trim().toLowerCase()
  if (!path) return []
  return records
    .map(record => mechanicFromRecord(record) ?? record)
    .filter(isMechanic)
    .filter(
      ({ chainTemplate, injection, powerGate }) =>
        chainTemplate === 'stacks' && injection && setOf(textOf(powerGate)) === path,
    )
}
