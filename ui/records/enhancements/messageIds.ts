import { sanitizeIdentifier } from '../identifier.ts'
import { isPString, STRING_FIELDS, type StringEntityType, type StringFieldName } from './stringField.ts'

/** The place of a display field. Its message key is made from this. */
export interface StringFieldPlace {
  entityType: StringEntityType
  field: StringFieldName
  /** The name of the set, and of the set or enhancement that the field belongs to. */
  boostSetName: string
  entityName: string
  entityIndex: number
}

/**
 * Returns a free message key for a text of the set. The field's current key counts as free, because otherwise the key
 * would change at every keystroke.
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

/** Returns every message key in the given records, so that none is generated a second time. */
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
