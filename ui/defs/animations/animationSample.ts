/*
 * Provides one animation record and the name of the file expected from it. The values include a
 * line break in the display name, one list entry that holds two names, a delay of zero and a path
 * with backslashes.
 */
import { newAnimation, type AnimationRecord } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import type { Sample } from '../sample.ts'

export const ANIMATION_SAMPLE: Sample<AnimationRecord> = {
  record: {
    ...newAnimation('Fire-Blast'),
    displayName: 'Fire\nBlast',
    fields: {
      ...newAnimationFields(),
      ModeBits: ['ANIM_COMBAT'],
      AttackBits: ['ANIM_COMBAT', 'ANIM_RANGED'],
      HitBits: ['ANIM_HIT', 'ANIM_QUICK'],
      SeqBits: ['ANIM_OLD ANIM_OLDER'],
      FramesBeforeHit: 22.5,
      AttackFrames: 61,
      DelayedHit: 0,
      InitialAttackFXFrameDelay: 10,
      AttackFX: 'POWERS\\FireControl\\FireBolt.fx',
    },
  },
  files: [{ filename: 'Fire-Blast.pfx' }],
}
