import type { Loose } from '#ui/records/loose.ts'
import type { Power } from '#ui/records/powersets/power.ts'

type MakeOfPower<Made> = (category: string, setName: string, power: Loose<Power>) => Made

/**
 * Remembers what was made of each power, since a form makes all its files anew when one power changes. This is safe
 * because records are never changed in place.
 */
export function rememberByPower<Made>(make: MakeOfPower<Made>): MakeOfPower<Made> {
  const known = new WeakMap<object, { set: string; made: Made }>()
  return (category, setName, power) => {
    const set = `${category}.${setName}`
    const before = known.get(power)
    if (before?.set === set) return before.made
    const made = make(category, setName, power)
    known.set(power, { set, made })
    return made
  }
}
