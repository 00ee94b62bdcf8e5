import { animationFileStem, effectPathOf } from '#ui/defs/animations/animationFiles.ts'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { RecordLink } from '#ui/tools/references/RecordLink.tsx'
import { useLinkedOwner } from './useLinkedOwner.ts'

/** The powerset or archetype that an animation is linked to, by its current name, with the power. */
export function LinkedTo({ animation }: { animation: AnimationRecord }) {
  const { linkedPowersetId, linkedPowerName, power } = animation
  const owner = useLinkedOwner(animation)
  const kind = linkedPowersetId ? 'Powerset' : 'Archetype'
  const powerName = linkedPowerName || (linkedPowersetId ? power : '')
  const path = effectPathOf(animationFileStem(animation))
  const linked = owner && 'powers' in owner ? owner.powers.find(one => nameOf(one) === powerName) : undefined
  return (
    <span>
      <RecordLink entityType={kind} entityId={owner?.id}>
        {owner ? nameOf(owner) : `(unknown ${kind.toLowerCase()})`}
      </RecordLink>
      {powerName && ` → ${powerName}`}
      {linked && !isSameName(linked.visualFX, path) && (
        <span className="block text-sm text-muted">
          The power does not play it yet. Pick it there, under Visual FX.
        </span>
      )}
    </span>
  )
}
