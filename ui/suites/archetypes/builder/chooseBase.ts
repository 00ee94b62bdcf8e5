import { baseClassOf } from '#ui/defs/archetypes/baseClass.ts'
import { type ArchetypeRecord, ARCHETYPE_ORIGINS } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'

/** The class that an archetype has its tables from: a stock class, or itself where it was imported. */
export const baseOf = (archetype: ArchetypeRecord): ArchetypeCatalogEntry | undefined =>
  baseClassOf(archetype, getArchetypeById)

/** Each side has base classes of its own, so the choice of one begins anew, also under the side that it has. */
export const chooseFaction = (archetype: ArchetypeRecord, faction: string): ArchetypeRecord => ({
  ...archetype,
  faction,
  baseArchetypeId: '',
  statOverrides: null,
  specialRestrictions: faction,
})

/** What else changes with the base class. Changed numbers belong to one base; what the user has typed stays. */
export function applyBaseArchetype(
  now: ArchetypeRecord,
  { baseArchetypeId }: ArchetypeRecord,
): Partial<ArchetypeRecord> {
  const header = getArchetypeById(now.baseArchetypeId)?.header ?? {}
  return {
    statOverrides: now.baseArchetypeId === baseArchetypeId ? now.statOverrides : null,
    primaryCategory: now.primaryCategory || header.PrimaryCategory || '',
    secondaryCategory: now.secondaryCategory || header.SecondaryCategory || '',
    powerPoolCategory: now.powerPoolCategory || header.PowerPoolCategory || 'Pool',
    allowedOrigins: now.allowedOrigins || header.AllowedOrigins || ARCHETYPE_ORIGINS.join(', '),
    connectHpAndStatus: now.connectHpAndStatus || header.ConnectHpAndStatus || 'kFalse',
  }
}
