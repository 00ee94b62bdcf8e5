import { usePrefetchQuery, useQuery } from '@tanstack/react-query'
import { contentService } from './contentService.ts'
import { enhancementSetRepository, recipeRepository, salvageRepository } from './repositories.ts'

/** What the user has made, list by list. */
export const useMyContent = () => ({
  powersets: useMyRecords('powersets', contentService.getMyPowersets),
  archetypes: useMyRecords('archetypes', contentService.getMyArchetypes),
  inherentPowers: useMyRecords('inherentPowers', contentService.getMyInherentPowers),
  temporaryPowers: useMyRecords('temporaryPowers', contentService.getMyTemporaryPowers),
  incarnateSlots: useMyRecords('incarnateSlots', contentService.getMyIncarnateSlots),
  incarnatePowers: useMyRecords('incarnatePowers', contentService.getMyIncarnatePowers),
  npcs: useMyRecords('npcs', contentService.getMyNPCs),
  animations: useMyRecords('animations', contentService.getMyAnimations),
})

export type MyContent = ReturnType<typeof useMyContent>

/** The same with the lists that the main page doesn't count. */
export const useAllMyContent = () => ({
  ...useMyContent(),
  salvage: useMyRecords('salvages', () => salvageRepository.list()),
  recipes: useMyRecords('recipes', () => recipeRepository.list()),
  enhancementSets: useMyRecords('enhancementSets', () => enhancementSetRepository.list()),
  inspirations: useMyRecords('inspirations', contentService.getMyInspirations),
})

/** One list of stored records. One that has not come yet, or cannot be read, is empty. */
export function useMyRecords<R>(key: string, read: () => Promise<R[]>): readonly R[] {
  const query = { queryKey: [key], queryFn: read }
  // Reads already while the page is drawn behind the splash, so that it never shows its counts as 0 first.
  usePrefetchQuery(query)
  return useQuery(query).data ?? []
}
