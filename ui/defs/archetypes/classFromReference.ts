import type { StatOverrides } from '#ui/records/archetypes/archetype.ts'
import { isLevelCurve } from '#ui/records/archetypes/levelCurves.ts'
import {
  type ArchetypeCatalogEntry,
  type AttribTable,
  REMOVED_CLASS_HEADER_FIELDS,
} from '#ui/records/archetypes/stockClass.ts'
import type { Loose } from '#ui/records/loose.ts'
import { inOrder } from './classFile.ts'

type AttribTables = ArchetypeCatalogEntry['attribTables']

/** Replaces rows of a table. Rows that the table doesn't have are ignored. */
function replaceRows(tables: AttribTables, name: string, rows: AttribTable): AttribTables {
  const table = Object.hasOwn(tables, name) ? tables[name] : undefined
  if (!table) return tables
  const known = Object.entries(rows).filter(([attribute]) => Object.hasOwn(table, attribute))
  return { ...tables, [name]: { ...table, ...Object.fromEntries(known) } }
}

/** Puts the user's numbers into the tables. Invalid numbers are ignored. */
export function applyStatOverrides(tables: AttribTables, overrides?: Loose<StatOverrides> | null): AttribTables {
  const numbers = Object.entries(overrides?.attribBase ?? {}).flatMap(([attribute, value]) =>
    Number.isFinite(value) ? [[attribute, [Number(value)]] as const] : [],
  )
  const curves = Object.entries(overrides?.attribMaxTable ?? {}).flatMap(([attribute, values]) =>
    isLevelCurve(values) ? [[attribute, [...values]] as const] : [],
  )
  const withNumbers = replaceRows(tables, 'AttribBase', Object.fromEntries(numbers))
  return replaceRows(withNumbers, 'AttribMaxTable', Object.fromEntries(curves))
}

/** The header fields in which a clone differs from its stock class. Null removes a field, and undefined keeps it. */
export type HeaderOverrides = Readonly<Record<string, string | null | undefined>>

/** Clones a stock class under a new id. */
export function buildClassFromReference(
  stock: ArchetypeCatalogEntry,
  overrides: HeaderOverrides,
  id: string,
  statOverrides?: Loose<StatOverrides> | null,
): ArchetypeCatalogEntry {
  const fields = new Map(Object.entries(stock.header))
  for (const [key, value] of Object.entries(overrides)) {
    if (value === null) fields.delete(key)
    else if (value !== undefined) fields.set(key, value)
  }
  for (const key of REMOVED_CLASS_HEADER_FIELDS) fields.delete(key)
  const header = Object.fromEntries(fields)
  return {
    ...stock,
    id,
    displayName: (header.Name ?? id).replace(/^Class_/, '').replaceAll('_', ' '),
    header,
    headerOrder: inOrder(stock.headerOrder, header),
    headerQuoted: Object.fromEntries(Object.entries(stock.headerQuoted).filter(([key]) => fields.has(key))),
    attribTables: applyStatOverrides(stock.attribTables, statOverrides),
  }
}
