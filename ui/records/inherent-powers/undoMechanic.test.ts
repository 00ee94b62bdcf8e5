/*
 * Checks what the user is told about the cost of a change, and what an Undo of it restores. The
 * fixtures build on each other, from an empty mechanic to one with a template, a tuned number and
 * a hand-edited chain. Changes are functions, so the same one can make the state before an Undo
 * and the expected result.
 */
import { expect, test } from 'vitest'
import { selectTemplate, setIcon, setParameter, setScope, updatePower } from './editMechanic.ts'
import { createInherentMechanic, type InherentMechanic } from './inherentMechanic.ts'
import { lossOf, undoMechanic } from './undoMechanic.ts'

type Change = (mechanic: InherentMechanic) => InherentMechanic

const start = createInherentMechanic({ name: 'Fury', displayName: 'Fury', classGate: 'Class_Brute' })
const meter = selectTemplate(start, 'archetype-meter')
const tuned = setParameter(meter, 'buffScale', 0.05)
/**
 * Has both a tuned number and a hand edit, so an Undo has to bring back the two together.
 */
const byHand = updatePower(tuned, 0, power => ({ ...power, rechargeTime: 5 }))

const toEverybody: Change = now => setScope(now, 'universal')
const toPassive: Change = now => selectTemplate(now, 'simple-passive')
const tune: Change = now => setParameter(now, 'strengthenRadius', 2)

// The first loss that applies is the one reported. The first row also loses hand edits, but the
// message about the vanished template comes before that.
test.each<[string, InherentMechanic, Change, RegExp | undefined]>([
  ['a receiver that the template is not for', byHand, toEverybody, /It is gone/],
  ['a number, after work on the chain by hand', byHand, tune, /manual chain edits were replaced/],
  ['another template, after tuning', tuned, toPassive, /tuned/],
  ['another receiver for a template that fits all', toPassive(meter), toEverybody, /Class_Brute no longer/],
  ['a number', tuned, tune, undefined],
  ['another template', meter, toPassive, undefined],
])('it is told what %s costs', (_, before, change, said) => {
  const loss = lossOf(before, change(before))
  if (said) expect(loss).toMatch(said)
  else expect(loss).toBeUndefined()
})

const describe: Change = now => ({ ...now, description: 'Grows.' })
const paint: Change = now => setIcon(now, 'Rage.ico')

// The second function is what the user does after the change, and the third is what should remain
// of it. In the last row the radius goes from 2 to 25: that is the same field, so the Undo takes
// back both.
test.each<[string, Change, Change, Change]>([
  ['another receiver', toEverybody, describe, describe],
  ['another receiver, and the old one again', toEverybody, now => setScope(now, 'archetype'), now => now],
  ['another template', toPassive, paint, paint],
  ['a number, with the icon changed since', tune, paint, paint],
  ['a number that was typed to its end', tune, now => setParameter(now, 'strengthenRadius', 25), now => now],
])('the Undo of %s brings back tuning and hand work, and what was typed since stays', (_, change, typed, expected) => {
  const after = change(byHand)
  expect(undoMechanic(typed(after), byHand, after)).toEqual(expected(byHand))
})

test('an Undo never costs work on the chain, the numbers or the template that came since', () => {
  const later = setParameter(toPassive(byHand), 'activatePeriod', 3)
  // toBe asks for the very same object: the Undo declines as a whole.
  expect(undoMechanic(later, byHand, toPassive(byHand))).toBe(later)

  const otherNumber = setParameter(tune(byHand), 'buffScale', 0.07)
  // The later number stays, so the chain is rebuilt from the numbers and the hand edit in byHand
  // doesn't return.
  expect(undoMechanic(otherNumber, byHand, tune(byHand))).toEqual(setParameter(byHand, 'buffScale', 0.07))

  const handWork = updatePower(tune(byHand), 1, power => ({ ...power, radius: 9 }))
  // The chain was edited after the change, so it stays as it is and only the parameters go back.
  expect(undoMechanic(handWork, byHand, tune(byHand))).toEqual({ ...handWork, parameters: byHand.parameters })
})
