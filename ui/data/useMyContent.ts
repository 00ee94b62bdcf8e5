import { usePrefetchQuery, useQuery } from '@tanstack/react-query'
import { contentService } from './contentService.ts'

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

/** One list of stored records. One that has not come yet, or cannot be read, is empty. */
export function useMyRecords<R>(key: string, read: () => Promise<R[]>): readonly R[] {
  const query = { queryKey: [key], queryFn: read }
  // Reads already while the page is drawn behind the splash, so that it never shows its counts as 0 first.
  usePrefetchQuery(query)
  return useQuery(query).data ?? []
}
