/*
 * Lays two sets of answers over one example and checks what is left of it.
 */
import { expect, test } from 'vitest'
import { createTemporaryPowerEntity, newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { exampleAsAnswered } from './editor.tsx'

const EXAMPLE = { ...newTemporaryPower('Spark'), displayName: 'Spark', range: 60, rechargeTime: 6 }
const answered = (effectType: string, targetType: string) =>
  exampleAsAnswered(
    createTemporaryPowerEntity({ displayName: 'Gale', internalName: 'Gale', effectType, targetType }),
    EXAMPLE,
  )

test('an example keeps its ways, unless the answers say otherwise', () => {
  // Same use and same aim: toEqual compares the whole power, so the range of 60 must survive.
  expect(answered('Click', 'Enemy')).toEqual({ ...EXAMPLE, name: 'Gale', displayName: 'Gale' })
  // An ally changes the aim, so the range drops from 60 to 30, but the recharge stays 6.
  expect(answered('Toggle', 'Ally')).toMatchObject({
    effectType: 'Toggle',
    entsAffected: 'kFriend',
    target: 'kFriend',
    range: 30,
    rechargeTime: 6,
  })
})
