import { usePrefetchQuery, useQuery } from '@tanstack/react-query'
import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { queryOfRecords } from './useStoredRecord.ts'

/** What the user has made, list by list. */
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

/** Every stored record of a type. A list that has not come yet, or cannot be read, is empty. */
export function useMyRecords<T extends EntityType>(entityType: T): readonly EntityRecord<T>[] {
  const query = queryOfRecords(entityType)
  // Reads already while the page is drawn behind the splash, so that it never shows its counts as 0 first.
  usePrefetchQuery(query)
  return useQuery(query).data ?? []
}
