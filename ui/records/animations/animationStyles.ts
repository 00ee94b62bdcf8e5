import { type AnimationFields, newAnimationFields } from './animationFields.ts'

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

/** The animation bits of a new animation, by the attack style of its power. */
export const ANIMATION_STYLE_BITS = {
  Ranged: styleOf('ANIM_RANGED', QUICK_HIT),
  Melee: styleOf('ANIM_MELEE', QUICK_HIT),
  AoE: styleOf('ANIM_SKYSUMMON', QUICK_HIT),
  Buff: styleOf('ANIM_BUFF', []),
  Toggle: styleOf('ANIM_TOGGLE', []),
} as const

const stylesByName: ReadonlyMap<string, AnimationStyle> = new Map(Object.entries(ANIMATION_STYLE_BITS))

/** Returns the fields of a new animation. An unknown style counts as ranged. */
export function startingFields(attackStyle: string): AnimationFields {
  const { ModeBits, AttackBits, HitBits } = stylesByName.get(attackStyle) ?? ANIMATION_STYLE_BITS.Ranged
  return {
    ...newAnimationFields(),
    ModeBits: [...ModeBits],
    AttackBits: [...AttackBits],
    HitBits: [...HitBits],
    FramesBeforeHit: 25,
    AttackFrames: 61,
    DelayedHit: 0,
  }
}
