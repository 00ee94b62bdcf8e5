/*
 * Checks that stack effects are added to the right attacks of a powerset, and that mechanics are
 * matched to powersets by path. The fixtures share one gate, `Kinetic_Bolt` in `Kinetic_Assault`.
 * Of the two attacks, Bolt lacks the reward and Punch already has it, so a single run shows both
 * outcomes.
 */
import { expect, test } from 'vitest'
import { newAttribMod } from '#ui/records/attribMod.ts'
import {
  findStackInjectionsForPowerset,
  toInherentMechanicRecord,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { serializePowerBlock } from '../powersets/powerBlock.ts'
import { applyStackInjections } from './applyStackInjections.ts'

const stacks = (name: string, counterName = '') =>
  createMechanicFromTemplate({
    templateId: 'powerset-stacks',
    name,
    powerGate: 'Dominator_Assault.Kinetic_Assault.Kinetic_Bolt',
    parameterOverrides: { counterName },
  })
const impulse = stacks('Impulse')
/**
 * The counter path that the `Impulse` mechanic rewards, made of the powerset name and the mechanic
 * name.
 */
const COUNTER = 'Temporary_Powers.Temporary_Powers.Kinetic_Assault_Impulse'

const bolt = { ...newPower('Bolt'), extras: { unknownTopLevelFields: { HighlightEval: 'own' } } }
const punch = { ...newPower('Punch'), attribMods: [newAttribMod({ Reward: COUNTER })] }
const assault = { ...newPowerset('Kinetic_Assault'), powers: [bolt, punch] }

test('an attack grants a stack once, and what it says itself is kept', () => {
  // The copy is taken before the call, because comparing the input with itself would not show a
  // change made in place.
  const before = structuredClone(assault)
  // `Twin` names the same counter as `Impulse`. When its turn comes, Bolt already has that reward,
  // so only `Impulse` is reported.
  const { powerset, applied } = applyStackInjections(assault, [impulse, stacks('Twin', 'Kinetic_Assault_Impulse')])
  expect(assault).toEqual(before)
  expect(applied).toEqual([{ mechanicName: 'Impulse', displayName: 'Impulse', powers: ['Bolt'] }])
  // `toBe` checks identity: an attack that needs no change is passed on as the same object.
  expect(powerset.powers?.[1]).toBe(punch)

  const block = serializePowerBlock('Dominator_Assault', 'Kinetic_Assault', powerset.powers?.[0] ?? {})
  expect(block).toMatch(/HighlightEval +own\n\tHighlightRing +255 127 0 255\n/)
  expect(block).toContain(`Requires           ${COUNTER} source.ownPowerNum? 5 <\n\t\tReward             ${COUNTER}\n`)
  // The marker stays on the record and must not reach the written block.
  expect(block).not.toContain('injectedByMechanic')

  // A second run finds the reward on both attacks and adds nothing.
  expect(applyStackInjections(powerset, [impulse])).toEqual({ powerset, applied: [] })
  expect(applyStackInjections(assault, []).powerset).toBe(assault)
})

test('only the mechanics that count on a powerset are found for it', () => {
  const passive = createMechanicFromTemplate({
    templateId: 'simple-passive',
    scope: 'powerset',
    powerGate: impulse.powerGate,
  })
  // Only the first record should match. The second has no injection, the third is a passive with
  // the same gate, and the last has just a name.
  const records = [toInherentMechanicRecord(impulse), { ...impulse, injection: null }, passive, { name: 'Single' }]
  const namesFor = (path: string) => findStackInjectionsForPowerset(records, path).map(({ name }) => name)
  expect(namesFor(' dominator_assault.kinetic_assault ')).toEqual(['Impulse'])
  // The start of a powerset name is not enough for a match.
  expect(namesFor('Dominator_Assault.Kinetic')).toEqual([])
  expect(namesFor('')).toEqual([])
})
