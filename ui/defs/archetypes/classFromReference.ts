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

/** Puts rows in the place of those that a table has. It never gets a new one. */
function replaceRows(tables: AttribTables, name: string, rows: AttribTable): AttribTables {
  const table = Object.hasOwn(tables, name) ? tables[name] : undefined
  if (!table) return tables
  const known = Object.entries(rows).filter(([attribute]) => Object.hasOwn(table, attribute))
  return { ...tables, [name]: { ...table, ...Object.fromEntries(known) } }
}

/** The tables with the user's numbers in them. A number that the tables cannot hold is passed over. */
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

/** Header fields that a clone has otherwise than its stock class. Null takes a field away. */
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
