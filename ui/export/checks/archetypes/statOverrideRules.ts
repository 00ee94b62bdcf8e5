/*
 * Checks the numbers with which an archetype overrides the tables of its base class. For both
 * tables it walks the overridden attributes, asks first whether the base has that attribute, and
 * only then hands the value to the table's own fault function. Each attribute yields at most one
 * error, whose field path leads to the override.
 */
import { baseClassOf } from '#ui/defs/archetypes/baseClass.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

/** Returns what is wrong with a value for its table; undefined when nothing is. */
type Fault = (name: string, value: unknown) => string | undefined

/**
 * `Number.isFinite` converts nothing, so the text "5" is a fault as well. NaN and Infinity appear
 * as null in the message, because JSON has no form for them.
 */
const scalarFault: Fault = (name, value) =>
  Number.isFinite(value) ? undefined : `${name} must be a finite number; got ${JSON.stringify(value)}.`

const curveFault: Fault = (name, value) => {
  // Anything but an array counts as an empty curve and is reported as having 0 values.
  const values = Array.isArray(value) ? value : []
  if (values.length !== LEVEL_COUNT) return `${name} has ${values.length} values; expected exactly ${LEVEL_COUNT}.`
  return values.every(Number.isFinite)
    ? undefined
    : `${name} contains non-numeric values; all ${LEVEL_COUNT} entries must be finite numbers.`
}

const TABLES = [
  { table: 'AttribBase', field: 'attribBase', faultOf: scalarFault },
  { table: 'AttribMaxTable', field: 'attribMaxTable', faultOf: curveFault },
] as const

/**
 * Checks that the numbers an archetype changes fit the tables of its base class. If that is unknown, only the numbers
 * themselves are checked.
 */
export function validateArchetypeStatOverrides(archetype: Loose<ArchetypeRecord>): ValidationIssue[] {
  const base = baseClassOf(archetype, getArchetypeById)
  return TABLES.flatMap(({ table, field, faultOf }) => {
    // Undefined when the base is unknown, which skips the test for unknown attributes below.
    const rows = base?.attribTables[table]
    return Object.entries(fieldsOf(fieldsOf(archetype.statOverrides)[field])).flatMap(([attribute, value]) => {
      const message =
        rows && !Object.hasOwn(rows, attribute)
          ? `${table} override targets unknown field "${attribute}". Overrides can only edit the base archetype's existing ${Object.keys(rows).length} ${table} fields.`
          : faultOf(`${table} override "${attribute}"`, value)
      if (!message) return []
      return makeIssue('error', 'Archetype Stats', message, { field: `statOverrides.${field}.${attribute}` })
    })
  })
}
