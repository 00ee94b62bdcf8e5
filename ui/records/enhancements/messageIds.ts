import { sanitizeIdentifier } from '../identifier.ts'
import { isPString, STRING_FIELDS, type StringEntityType, type StringFieldName } from './stringField.ts'

/** Where a display field stands. Its key is made from this. */
export interface StringFieldPlace {
  entityType: StringEntityType
  field: StringFieldName
  /** The name of the set, and of the set or enhancement that the field belongs to. */
  boostSetName: string
  entityName: string
  entityIndex: number
}

/**
 * A key for a text that the set brings along. The field's present key is free for itself, or it would change at every
 * keystroke.
 */
export function generateMessageId(place: StringFieldPlace, reservedIds: ReadonlySet<string>, keepId = ''): string {
  const { entityType, field, boostSetName, entityName, entityIndex } = place
  const setPart = sanitizeIdentifier(boostSetName || entityName) || 'BoostSet'
  const entityPart =
    entityType === 'boostSet' || !entityName
      ? setPart
      : sanitizeIdentifier(entityName) || `Enhancement_${entityIndex + 1}`
  const suffix = STRING_FIELDS[entityType].find(([name]) => name === field)?.[1] ?? field
  const base = `P_ENH_${setPart}_${entityPart}_${suffix}`

  const isFree = (id: string) => !reservedIds.has(id) || id === keepId.trim()
  if (isFree(base)) return base
  for (let number = 2; number <= 9999; number++) {
    if (isFree(`${base}_${number}`)) return `${base}_${number}`
  }
  return `${base}_Overflow`
}

/** Every key that stands anywhere in the given records: none of them may be made a second time. */
export function collectReservedMessageIds(...records: readonly unknown[]): Set<string> {
  const found = new Set<string>()
  const gatherPStrings = (value: unknown) => {
    if (typeof value === 'string') {
      if (isPString(value)) found.add(value.trim())
    } else if (typeof value === 'object' && value !== null) Object.values(value).forEach(gatherPStrings)
  }
  gatherPStrings(records)
  return found
}
