import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf } from '#ui/records/looseValue.ts'
import { collectOutgoingReferences } from '../../references/outgoingReferences.ts'
import { storedNames } from '../../references/projectNames.ts'

/** The class as it is exported: without powersets from other categories, because the game doesn't accept them. */
export function withOwnSets(archetype: Loose<ArchetypeRecord>): Loose<ArchetypeRecord> {
  const strays = collectOutgoingReferences('Archetype', archetype, storedNames())
    .filter(({ entityId, clue }) => entityId && clue)
    .map(({ at }) => at)
  if (strays.length === 0) return archetype
  const own = (field: 'primaryPowersets' | 'secondaryPowersets') => ({
    [field]: listOf(archetype[field]).filter((_, index) => !strays.includes(`${field}[${index}]`)),
  })
  return { ...archetype, ...own('primaryPowersets'), ...own('secondaryPowersets') }
}
