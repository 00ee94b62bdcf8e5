/*
 * Checks whom a power affects after a series of edits, as `followedReach` works it out. Each case
 * starts from a new power or an imported one, replays its steps through `changed`, and compares
 * only the two resulting reach fields.
 */
import { expect, test } from 'vitest'
import { followedReach } from './followedReach.ts'
import { newPower, type Power } from './powersets/power.ts'
import { seedOf } from './referenceSeed.ts'

type Step = Readonly<Record<string, string>>

/** Makes changes one after the other, as somebody does in a form, where the target and the area set other fields. */
const changed = (power: Power, steps: readonly Step[]) =>
  steps.reduce<Power>((before, step) => {
    // The edit is applied first, because `followedReach` compares the power after it with the
    // power before. Its partial result goes on top and is empty if nothing follows. Steps without
    // a target or area skip it, which is how a case sets a reach by hand.
    const now = { ...before, ...step }
    return 'target' in step || 'effectArea' in step ? { ...now, ...followedReach(now, before) } : now
  }, power)

const AT_SELF = { target: 'kCaster' }
const AT_FRIEND = { target: 'kFriend' }
const AT_FOE = { target: 'kFoe' }
const BURST = { effectArea: 'kSphere' }

// Each row has a title, the steps, and the expected `entsAffected` and `entsAutoHit`. The order of
// steps matters: self and then sphere turns `kCaster` into `kFoe`, and going back to `kCharacter`
// restores `kCaster`.
test.each<[string, Step[], string, string]>([
  ['an attack', [], 'kFoe', 'kNone'],
  ['a heal for oneself', [AT_SELF], 'kCaster', 'kCaster'],
  ['a shield for a friend', [AT_FRIEND], 'kFriend', 'kFriend'],
  ['an attack after all', [AT_SELF, AT_FRIEND, AT_FOE], 'kFoe', 'kNone'],
  ['a cone', [{ effectArea: 'kCone' }], 'kFoe', 'kNone'],
  ['a burst around oneself', [AT_SELF, BURST], 'kFoe', 'kNone'],
  ['a burst that gets its area first', [BURST, AT_SELF], 'kFoe', 'kNone'],
  ['a burst that loses its area', [AT_SELF, BURST, { effectArea: 'kCharacter' }], 'kCaster', 'kCaster'],
  ['an attack on many that was for a friend', [AT_FRIEND, BURST, AT_FOE], 'kFoe', 'kNone'],
  ['a heal for many that gets its area first', [BURST, AT_FRIEND], 'kFriend', 'kFriend'],
  ['a heal for friends nearby', [AT_FRIEND, BURST, AT_SELF], 'kFriend', 'kFriend'],
  ['a target passed on the way to another', [{ target: 'kDeadFoe' }, AT_FRIEND], 'kFriend', 'kFriend'],
  ['a power at a place', [{ target: 'kLocation' }], 'kFoe', 'kNone'],
  ['a choice of who is affected', [{ entsAffected: 'kTeammate' }, AT_SELF], 'kTeammate', 'kCaster'],
  ['a choice of who is hit without a roll', [{ entsAutoHit: 'kFoe' }, AT_SELF], 'kCaster', 'kFoe'],
])('%s', (_, steps, entsAffected, entsAutoHit) => {
  expect(changed(newPower(), steps)).toMatchObject({ entsAffected, entsAutoHit })
})

test('an imported power affects whom its file names, and a copy of it whom it aims at', () => {
  // An object with a text and a reading is enough to count as imported. The empty strings are
  // fields without a line in the file.
  const imported = { ...newPower(), effectArea: '', entsAutoHit: '', importedText: { text: '', reading: {} } }
  expect(changed(imported, [AT_SELF])).toMatchObject({ entsAffected: 'kFoe', entsAutoHit: '' })
  const extras = { ...imported.extras, referenceSeed: seedOf('template') }
  // Either mark alone makes it a copy. The empty `entsAutoHit` then counts as `kNone`, the usual
  // value for `kFoe`, so it follows to `kCaster`.
  for (const copy of [{ _isClonedOrRenamed: true }, { extras }])
    expect(changed({ ...imported, ...copy }, [AT_SELF])).toMatchObject({
      entsAffected: 'kCaster',
      entsAutoHit: 'kCaster',
    })
})
