/*
 * Shows the owner of an animation as a link, followed by the power and, for a powerset, a hint if
 * that power is missing or plays something else.
 */
import { animationFileStem, effectPathOf } from '#ui/defs/animations/animationFiles.ts'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { RecordLink } from '#ui/tools/references/RecordLink.tsx'
import { useLinkedOwner } from './useLinkedOwner.ts'

/** What is left to do before the power plays the animation. */
function hintAt({ powers }: Powerset, powerName: string, animation: AnimationRecord): string | undefined {
  // The link may hold the internal name or the one shown, so either matches.
  const power = powers.find(one => [one.name, nameOf(one)].includes(powerName))
  if (!power) return 'The powerset has no power of this name.'
  const plays = isSameName(power.visualFX, effectPathOf(animationFileStem(animation)))
  return plays ? undefined : 'The power does not play it yet. Pick it there, under Visual FX.'
}

/** The powerset or archetype that an animation is linked to, by its current name, with the power. */
export function LinkedTo({ animation }: { animation: AnimationRecord }) {
  const { linkedPowersetId, linkedPowerName, power } = animation
  const owner = useLinkedOwner(animation)
  // A powerset id wins if both ids are set. The kind comes from the record and not from the owner,
  // so the text can still say "(unknown powerset)" when no owner is found.
  const kind = linkedPowersetId ? 'Powerset' : 'Archetype'
  // The record's own power field stands in only for a powerset link. An archetype link without a
  // linked power name shows no power.
  const powerName = linkedPowerName || (linkedPowersetId ? power : '')
  const hint = owner && 'powers' in owner && powerName ? hintAt(owner, powerName, animation) : undefined
  return (
    <span>
      <RecordLink entityType={kind} entityId={owner?.id}>
        {owner ? nameOf(owner) : `(unknown ${kind.toLowerCase()})`}
      </RecordLink>
      {powerName && ` → ${powerName}`}
      {hint && <span className="block text-sm text-muted">{hint}</span>}
    </span>
  )
}
