import { sanitizeIdentifier } from '../identifier.ts'

interface AnimationStyle {
  ModeBits: readonly string[]
  AttackBits: readonly string[]
  HitBits: readonly string[]
}

const QUICK_HIT = ['ANIM_HIT', 'ANIM_QUICK']

const styleOf = (bit: string, HitBits: readonly string[]): AnimationStyle => ({
  ModeBits: ['ANIM_COMBAT'],
  AttackBits: ['ANIM_COMBAT', bit],
  HitBits,
})

/** The animation bits that a new animation begins with, by the way its power attacks. */
export const ANIMATION_STYLE_BITS = {
  Ranged: styleOf('ANIM_RANGED', QUICK_HIT),
  Melee: styleOf('ANIM_MELEE', QUICK_HIT),
  AoE: styleOf('ANIM_SKYSUMMON', QUICK_HIT),
  Buff: styleOf('ANIM_BUFF', []),
  Toggle: styleOf('ANIM_TOGGLE', []),
} as const

/** In a picker of powers: one that the user is about to name. */
export const NEW_POWER_OPTION = '__new_power__'

/** In a picker of powers: none chosen yet. */
export const NO_LINK_OPTION = '__none__'

interface AnimationLink {
  linkType: string
  powerset?: string
  archetype?: string
  powerName?: string
}

/** The name of an animation that belongs to a power: `Fire_Blast_Flares`. Empty while a part of it is missing. */
export function buildAnimationLinkName({ linkType, powerset, archetype, powerName }: AnimationLink): string {
  const owners: ReadonlyMap<string, string | undefined> = new Map([
    ['powerset', powerset],
    ['archetype', archetype],
  ])
  const parts = [owners.get(linkType), powerName].map(sanitizeIdentifier)
  return parts.every(Boolean) ? parts.join('_') : ''
}
