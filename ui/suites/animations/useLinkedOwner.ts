import { useMyRecords } from '#ui/data/useMyContent.ts'
import type { AnimationLinks } from '#ui/records/animations/animation.ts'

/** Whose power an animation is for, as the record is now; nothing for one that is gone. */
export function useLinkedOwner({ linkedPowersetId, linkedArchetypeId }: AnimationLinks) {
  const powersets = useMyRecords('Powerset')
  const archetypes = useMyRecords('Archetype')
  return linkedPowersetId
    ? powersets.find(({ id }) => id === linkedPowersetId)
    : archetypes.find(({ id }) => id === linkedArchetypeId)
}
