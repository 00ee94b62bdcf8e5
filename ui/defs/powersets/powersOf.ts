import type { Loose } from '#ui/records/loose.ts'
import { listOf } from '#ui/records/looseValue.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { isClonedOrRenamed } from '../messages/storedMessageKey.ts'

const copies = new WeakMap<object, Loose<Power>>()

/** Returns the same copy each time, because `rememberByPower` finds its results by the object. */
function markedCopy(power: Loose<Power>): Loose<Power> {
  const copy = copies.get(power) ?? { ...power, _isClonedOrRenamed: true }
  copies.set(power, copy)
  return copy
}

/** The powers of a set, for writing. In a copied set they are marked as copies too. */
export function powersOf(powerset: Loose<Powerset>): readonly Loose<Power>[] {
  const powers = listOf(powerset.powers)
  return isClonedOrRenamed(powerset) ? powers.map(markedCopy) : powers
}
