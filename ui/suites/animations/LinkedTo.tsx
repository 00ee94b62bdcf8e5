import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { RecordLink } from '#ui/tools/references/RecordLink.tsx'
import { useLinkedOwner } from './useLinkedOwner.ts'

/** Whose power an animation is for, by the name that the record has now. */
export function LinkedTo({ animation }: { animation: AnimationRecord }) {
  const { linkedPowersetId, linkedPowerName, power } = animation
  const owner = useLinkedOwner(animation)
  const kind = linkedPowersetId ? 'Powerset' : 'Archetype'
  const powerName = linkedPowerName || (linkedPowersetId ? power : '')
  return (
    <span>
      <RecordLink entityType={kind} entityId={owner?.id}>
        {owner ? nameOf(owner) : `(unknown ${kind.toLowerCase()})`}
      </RecordLink>
      {powerName && ` → ${powerName}`}
    </span>
  )
}
