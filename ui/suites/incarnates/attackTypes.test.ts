/*
 * Checks that splitting and rejoining attack tags drops blanks and repeats.
 */
import { expect, test } from 'vitest'
import { joinAttackTypes, splitAttackTypes } from './attackTypes.ts'

test('known tags come first in their own order, and nobody else’s are lost or repeated', () => {
  const { known, custom } = splitAttackTypes('kEnergy_Attack, kAOE_Attack,, kCustom_Tag, kAOE_Attack')
  expect(joinAttackTypes([...known, 'kFire_Attack'], custom.join(', '))).toBe(
    'kAOE_Attack, kFire_Attack, kEnergy_Attack, kCustom_Tag',
  )
  // The kAOE_Attack typed here is a known tag that isn't chosen, so it goes.
  expect(joinAttackTypes(['kEnergy_Attack'], 'kOwn, kAOE_Attack, kOwn')).toBe('kEnergy_Attack, kOwn')
  expect(joinAttackTypes([], '')).toBe('')
})
