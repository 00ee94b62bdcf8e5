import { useMyRecords } from '#ui/data/useMyContent.ts'
import type { AnimationLinks } from '#ui/records/animations/animation.ts'

/** Returns the stored powerset or archetype that an animation is linked to; undefined if it was deleted. */
export function useLinkedOwner({ linkedPowersetId, linkedArchetypeId }: AnimationLinks) {
  const powersets = useMyRecords('Powerset')
  const archetypes = useMyRecords('Archetype')
  return linkedPowersetId
    ? powersets.find(({ id }) => id === linkedPowersetId)
    : archetypes.find(({ id }) => id === linkedArchetypeId)
}
