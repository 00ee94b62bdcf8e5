import { baseClassOf } from '#ui/defs/archetypes/baseClass.ts'
import { type ArchetypeRecord, ARCHETYPE_ORIGINS } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'

/** The class whose tables an archetype uses: a stock class, or the archetype itself if it was imported. */
export const baseOf = (archetype: ArchetypeRecord): ArchetypeCatalogEntry | undefined =>
  baseClassOf(archetype, getArchetypeById)

/** The categories that the user has typed. Those that came with the base class are empty, because they go with it. */
function typedCategories({ baseArchetypeId, primaryCategory, secondaryCategory }: ArchetypeRecord) {
  const { PrimaryCategory, SecondaryCategory } = getArchetypeById(baseArchetypeId)?.header ?? {}
  return {
    primaryCategory: primaryCategory === PrimaryCategory ? '' : primaryCategory,
    secondaryCategory: secondaryCategory === SecondaryCategory ? '' : secondaryCategory,
  }
}

/**
 * Sets the faction and clears the base class, even when the faction stays the same: each faction has base classes of
 * its own.
 */
export const chooseFaction = (archetype: ArchetypeRecord, faction: string): ArchetypeRecord => ({
  ...archetype,
  ...typedCategories(archetype),
  faction,
  baseArchetypeId: '',
  statOverrides: null,
  specialRestrictions: faction,
})

/**
 * The fields that change with the base class. Stat overrides are dropped, because they belong to one base; what the
 * user has typed stays.
 */
export function applyBaseArchetype(now: ArchetypeRecord, before: ArchetypeRecord): Partial<ArchetypeRecord> {
  const typed = typedCategories(before)
  const header = getArchetypeById(now.baseArchetypeId)?.header ?? {}
  return {
    statOverrides: now.baseArchetypeId === before.baseArchetypeId ? now.statOverrides : null,
    primaryCategory: typed.primaryCategory || header.PrimaryCategory || '',
    secondaryCategory: typed.secondaryCategory || header.SecondaryCategory || '',
    powerPoolCategory: now.powerPoolCategory || header.PowerPoolCategory || 'Pool',
    allowedOrigins: now.allowedOrigins || header.AllowedOrigins || ARCHETYPE_ORIGINS.join(', '),
    connectHpAndStatus: now.connectHpAndStatus || header.ConnectHpAndStatus || 'kFalse',
  }
}
