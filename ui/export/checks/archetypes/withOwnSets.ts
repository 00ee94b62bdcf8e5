import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf } from '#ui/records/looseValue.ts'
import { collectOutgoingReferences } from '../../references/outgoingReferences.ts'
import { storedNames } from '../../references/projectNames.ts'

/** The name that the files of a stored powerset have for it. A name without a record is one from files already. */
function inFiles(name: string): string {
  const set = storedNames().ofType('Powerset').byName.get(name)
  return (set?.name === name && set.paths[0]?.split('.')[1]) || name
}

/**
 * The class as it is exported: with its powersets as files name them, and without those from other categories, because
 * the game doesn't accept them.
 */
export function withOwnSets(archetype: Loose<ArchetypeRecord>): Loose<ArchetypeRecord> {
  const strays = collectOutgoingReferences('Archetype', archetype, storedNames())
    .filter(({ entityId, clue }) => entityId && clue)
    .map(({ at }) => at)
  const own = (field: 'primaryPowersets' | 'secondaryPowersets') => ({
    [field]: listOf(archetype[field])
      .filter((_, index) => !strays.includes(`${field}[${index}]`))
      .map(inFiles),
  })
  return { ...archetype, ...own('primaryPowersets'), ...own('secondaryPowersets') }
}
