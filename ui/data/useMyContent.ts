import { usePrefetchQuery, useQuery } from '@tanstack/react-query'
import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { queryOfRecords } from './useStoredRecord.ts'

/** The records that the main page counts, as one list for each type. */
export const useMyContent = () => ({
  powersets: useMyRecords('Powerset'),
  archetypes: useMyRecords('Archetype'),
  inherentPowers: useMyRecords('InherentPower'),
  temporaryPowers: useMyRecords('TemporaryPower'),
  incarnateSlots: useMyRecords('IncarnateSlot'),
  incarnatePowers: useMyRecords('IncarnatePower'),
  npcs: useMyRecords('NPC'),
  animations: useMyRecords('Animation'),
})

export type MyContent = ReturnType<typeof useMyContent>

/** The same with the lists that the main page doesn't count. */
export const useAllMyContent = () => ({
  ...useMyContent(),
  salvage: useMyRecords('Salvage'),
  recipes: useMyRecords('Recipe'),
  enhancementSets: useMyRecords('EnhancementSet'),
  inspirations: useMyRecords('Inspiration'),
})

/** Every stored record of a type. The list is empty while it is loading, and when it can't be read. */
export function useMyRecords<T extends EntityType>(entityType: T): readonly EntityRecord<T>[] {
  const query = queryOfRecords(entityType)
  // Starts reading while the page is drawn behind the splash, so that it never shows its counts as 0 first.
  usePrefetchQuery(query)
  return useQuery(query).data ?? []
}
