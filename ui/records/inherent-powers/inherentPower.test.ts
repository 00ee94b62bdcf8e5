/*
 * These tests check that changing a power's target type moves whom it affects, as if it had been
 * created with the new type.
 */
import { expect, test } from 'vitest'
import { createInherentPowerEntity, followedAim, TARGET_KINDS } from './inherentPower.ts'

const asked = (targetType: string) =>
  createInherentPowerEntity({
    displayName: 'Quickness',
    internalName: 'Quickness',
    effectType: 'Auto',
    targetType,
    referenceEntryId: '',
    mode: 'scratch',
  })

const aimedAnew = (before: ReturnType<typeof asked>, targetType: string) => {
  const now = { ...before, targetType }
  return { ...now, ...followedAim(now, before) }
}

// All 25 pairs are run, including a type that stays the same.
test.each(TARGET_KINDS.flatMap(from => TARGET_KINDS.map(to => [from, to] as const)))(
  'a power for %s that becomes one for %s affects the same as one that begins so',
  (from, to) => {
    const { entsAffected, entsAutoHit } = asked(to)
    expect(aimedAnew(asked(from), to)).toMatchObject({ entsAffected, entsAutoHit })
  },
)

test('whom somebody has chosen stays', () => {
  const power = { ...asked('Self'), entsAffected: 'kTeammate' }
  // 'kTeammate' differs from the 'kCaster' of Self and stays; entsAutoHit still had 'kCaster' and
  // follows.
  expect(aimedAnew(power, 'Enemy')).toMatchObject({ entsAffected: 'kTeammate', entsAutoHit: 'kFoe' })
})
