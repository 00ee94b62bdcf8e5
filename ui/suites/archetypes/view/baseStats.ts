import type { StatOverrides } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'

/** A stat, and whether the user has overridden it. */
export interface ShownStat {
  value: number | undefined
  overridden: boolean
}

const finite = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : undefined)

/** Returns a stat that is the same at every level. */
export function getArchetypeBaseAttrib(
  { attribTables }: ArchetypeCatalogEntry,
  attribute: string,
  overrides: StatOverrides | null,
): ShownStat {
  const own = finite(overrides?.attribBase?.[attribute])
  return { value: own ?? finite(attribTables.AttribBase?.[attribute]?.[0]), overridden: own !== undefined }
}

/** The hit points at each level. */
export function hitPointsOf({ attribTables }: ArchetypeCatalogEntry, overrides: StatOverrides | null) {
  const own = overrides?.attribMaxTable?.HitPoints
  const overridden = own !== undefined && own.length > 0
  return { curve: (overridden ? own : attribTables.AttribMaxTable?.HitPoints) ?? [], overridden }
}

export const formatAttribValue = (value: number | undefined): string => finite(value)?.toFixed(2) ?? '—'
