import type { Loose } from '#ui/records/loose.ts'
import { listOf } from '#ui/records/looseValue.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { isClonedOrRenamed } from '../messages/storedMessageKey.ts'

const copies = new WeakMap<object, Loose<Power>>()

/** Always the same one, so that what was written for it is found again. */
function markedCopy(power: Loose<Power>): Loose<Power> {
  const copy = copies.get(power) ?? { ...power, _isClonedOrRenamed: true }
  copies.set(power, copy)
  return copy
}

/** The powers of a set as they are written. Those of a copied set are copies too: only the set says where it came from. */
export function powersOf(powerset: Loose<Powerset>): readonly Loose<Power>[] {
  const powers = listOf(powerset.powers)
  return isClonedOrRenamed(powerset) ? powers.map(markedCopy) : powers
}
