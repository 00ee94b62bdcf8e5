import { type ArchetypeRecord, countStatOverrides } from '#ui/records/archetypes/archetype.ts'
import { type ArchetypeCatalogEntry, REMOVED_CLASS_HEADER_FIELDS } from '#ui/records/archetypes/stockClass.ts'
import { nameOfBase } from '../stats/nameOfBase.ts'

const tablesOf = (base: ArchetypeCatalogEntry) =>
  `${Object.keys(base.attribTables).length} attribute tables and ${base.modTables.length} ModTables from ${nameOfBase(base)}.`

/** Tells which tables a class inherits from its base, and which fields of the base are removed. */
export function inheritedNote(base: ArchetypeCatalogEntry): string {
  return [`Inherits ${tablesOf(base)}`, storeGatingNote(base, 'This base')].filter(Boolean).join(' ')
}

/**
 * Tells which fields are removed from a stock class because they only sell it in the game's store; empty if it has
 * none.
 */
export function storeGatingNote({ header }: ArchetypeCatalogEntry, subject: string): string {
  const fields = REMOVED_CLASS_HEADER_FIELDS.filter(field => Object.hasOwn(header, field))
  return fields.length > 0
    ? `${subject} uses store-gating fields (${fields.join(', ')}). They are removed from your export because custom archetypes are not store products.`
    : ''
}

export function inheritedInReview(base: ArchetypeCatalogEntry, { statOverrides }: ArchetypeRecord): string {
  const count = countStatOverrides(statOverrides)
  const [scalars, curves] = [statOverrides?.attribBase, statOverrides?.attribMaxTable].map(
    rows => Object.keys(rows ?? {}).length,
  )
  const changed = `${count} stat field(s) overridden (${scalars} scalar, ${curves} curve).`
  return `Inheriting ${tablesOf(base)} ${count > 0 ? changed : 'No stat overrides — stats are inherited verbatim.'}`
}
