import { usePrefetchQuery, useQuery } from '@tanstack/react-query'
import { contentService } from '#ui/data/contentService.ts'

/** Everything that the user has made, list by list. A list that has not come yet, or cannot be read, is empty. */
export const useMyContent = () => ({
  powersets: useList('powersets', contentService.getMyPowersets),
  archetypes: useList('archetypes', contentService.getMyArchetypes),
  inherentPowers: useList('inherentPowers', contentService.getMyInherentPowers),
  temporaryPowers: useList('temporaryPowers', contentService.getMyTemporaryPowers),
  incarnateSlots: useList('incarnateSlots', contentService.getMyIncarnateSlots),
  incarnatePowers: useList('incarnatePowers', contentService.getMyIncarnatePowers),
  npcs: useList('npcs', contentService.getMyNPCs),
  animations: useList('animations', contentService.getMyAnimations),
})

export type MyContent = ReturnType<typeof useMyContent>

function useList<R>(key: string, read: () => Promise<R[]>): readonly R[] {
  const query = { queryKey: [key], queryFn: read }
  // Reads already while the page is drawn behind the splash, so that it never shows its counts as 0 first.
  usePrefetchQuery(query)
  return useQuery(query).data ?? []
}
