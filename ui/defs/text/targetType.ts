import { textOf } from '#ui/records/looseValue.ts'
import { ENTITY_TARGETS } from '#ui/records/powersets/powerEnumerations.ts'

const TARGETS: ReadonlyMap<string, string> = new Map([
  ['Self', 'kCaster'],
  ['Ally', 'kFriend'],
  ['Enemy', 'kFoe'],
  ['Location', 'kLocation'],
  ['Cone', 'kFoe'],
  ['AoE', 'kFoe'],
])

/** Converts a target from a form, such as `Ally`, to the game's value. A value of the game's is kept. */
export function mapTargetType(value: unknown, fallback = 'kCaster'): string {
  const target = textOf(value).trim()
  if (target.startsWith('k')) return ENTITY_TARGETS.includes(target) ? target : fallback
  return TARGETS.get(target) ?? fallback
}
