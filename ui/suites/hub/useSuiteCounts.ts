import { contentService } from '#ui/data/contentService.ts'
import { useMyContent, useMyRecords } from '#ui/data/useMyContent.ts'
import type { CreationSuiteKey } from './creationSuites.ts'

/** How much the user has made in each suite that is counted. */
export function useSuiteCounts(): Partial<Record<CreationSuiteKey, number>> {
  const content = useMyContent()
  const inspirations = useMyRecords('inspirations', contentService.getMyInspirations)
  return {
    powersets: content.powersets.length,
    archetypes: content.archetypes.length,
    inherentPowers: content.inherentPowers.length,
    temporaryPowers: content.temporaryPowers.length,
    incarnates: content.incarnatePowers.length + content.incarnateSlots.length,
    npcs: content.npcs.length,
    animations: content.animations.length,
    inspirations: inspirations.length,
  }
}
