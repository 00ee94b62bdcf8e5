/*
 * Checks the sentences for fields that range from none at all to attack and hit together. Each row
 * gives only the fields that matter, and the empty defaults supply the rest.
 */
import { expect, test } from 'vitest'
import { newAnimationFields } from './animationFields.ts'
import { startingFields } from './animationStyles.ts'
import { describeAnimation } from './describeAnimation.ts'

test.each([
  [{}, ''],
  [
    { ...startingFields('Ranged'), AttackFX: 'POWERS\\FireControl\\FireBolt.fx' },
    'The character moves as “combat, ranged” for 2 s and shows FireBolt. After 0.8 s the target answers with “hit, quick”.',
  ],
  [
    { ActivationFX: 'Glow.FX', HitFX: 'a/Spark.fx', AttachedToVictimFxName: 'a\\Smoke.fx' },
    'It begins with the effect Glow. The target shows Spark. Smoke stays on the target.',
  ],
  [
    { WindupBits: ['ANIM_WEAPON'], ActivationFX: 'Glow.fx', AttackFrames: 45 },
    'It begins with “weapon” and with the effect Glow. The character acts for 1.5 s.',
  ],
])('%j is seen as %j', (fields, words) => {
  expect(describeAnimation({ ...newAnimationFields(), ...fields }).join(' ')).toBe(words)
})
