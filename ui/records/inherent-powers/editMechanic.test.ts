/*
 * These tests follow a mechanic through the edits of its form: most of them build the chain of
 * powers again from the template, while updatePower changes one power by hand. The edits return
 * new objects, so all tests can share the mechanics below. The last two tests check that renaming
 * gives the same mechanic under another name, including references between its powers.
 */
import { expect, test } from 'vitest'
import {
  isChainCustomized,
  regenerateChain,
  selectTemplate,
  setDisplayName,
  setGate,
  setIcon,
  setName,
  setParameter,
  setScope,
  updatePower,
} from './editMechanic.ts'
import { createInherentMechanic, type InherentMechanic } from './inherentMechanic.ts'
import { createMechanicFromTemplate, MECHANIC_TEMPLATES } from './mechanics/mechanicTemplates.ts'
import { renameMechanic } from './renameMechanic.ts'

const start = createInherentMechanic({ scope: '', nameFollows: true })
/**
 * Calls run from the inside out. The scope has to come before the gate, because setScope clears
 * both gates, and the chain first appears when the template is selected.
 */
const meter = selectTemplate(
  setDisplayName(setGate(setScope(start, 'archetype'), { classGate: 'Class_Brute' }), 'Battle  Frenzy!'),
  'archetype-meter',
)
const strengthened = updatePower(meter, 0, power => ({ ...power, rechargeTime: 5 }))
const namesOf = ({ powers }: InherentMechanic) => powers.map(({ name }) => name)

test('a mechanic is built as soon as its scope and template are known, and follows what is changed', () => {
  // The starting mechanic has an empty scope, so nothing can be built and the chain stays empty.
  expect(selectTemplate(start, 'archetype-meter').powers).toEqual([])
  expect(namesOf(meter)).toEqual([
    'Battle_Frenzy',
    'Battle_Frenzy_Buff',
    'Battle_Frenzy_Strengthen',
    'Battle_Frenzy_Dampen',
  ])
  expect(meter.powers[0]?.buyRequires).toBe('$archetype @Class_Brute ==')
  expect(setParameter(meter, 'strengthenRadius', 25).powers[2]?.radius).toBe(25)
  // setName ends the following of the display name, so 'Calm' no longer reaches the powers.
  expect(namesOf(setDisplayName(setName(meter, 'Rage'), 'Calm'))[0]).toBe('Rage')
})

test('work on the chain by hand stays until the chain has to be built anew', () => {
  expect(isChainCustomized(meter)).toBe(false)
  expect(isChainCustomized(strengthened)).toBe(true)
  // Customizing is found by comparing the powers with a fresh build, not by a flag, so putting the
  // 0 back undoes it.
  expect(isChainCustomized(updatePower(strengthened, 0, power => ({ ...power, rechargeTime: 0 })))).toBe(false)
  expect(isChainCustomized({ ...strengthened, description: 'Grows.' })).toBe(true)
  expect(regenerateChain(strengthened)).toEqual(meter)
  // Any change of a parameter rebuilds the whole chain, which drops the recharge time of 5 set by
  // hand.
  expect(setParameter(strengthened, 'buffScale', 0.03).powers[0]?.rechargeTime).toBe(0)
})

test('an icon reaches the powers that had the old one, and none of the others', () => {
  // The mechanic's icon is still '', which matches powers whose icon is null; 'own.tga' differs
  // and is therefore left alone.
  const marked = updatePower(meter, 1, power => ({ ...power, iconName: 'own.tga' }))
  expect(setIcon(marked, 'Rage.ico').powers.map(({ iconName }) => iconName)).toEqual([
    'Rage.ico',
    'own.tga',
    'Rage.ico',
    'Rage.ico',
  ])
  expect(isChainCustomized(setIcon(meter, 'Rage.ico'))).toBe(false)
})

test('the scope that is chosen again clears its gate; one that the template lacks takes the chain along', () => {
  expect(setScope(meter, 'archetype')).toMatchObject({ classGate: '', templateId: 'archetype-meter' })
  // An unsupported scope resets the template, its parameters and the powers together, so no chain
  // remains without its template.
  expect(setScope(meter, 'universal')).toMatchObject({ templateId: '', parameters: {}, powers: [] })
})

test.each(MECHANIC_TEMPLATES.map(({ id }) => id))('%s under another name is the same mechanic with that name', id => {
  const make = (name: string, counterName = '') =>
    createMechanicFromTemplate({
      templateId: id,
      name,
      classGate: 'Class_Brute',
      powerGate: 'Dominator_Assault.Kinetic_Assault.Kinetic_Bolt',
      parameterOverrides: { counterName },
    })
  expect(renameMechanic(make('Impulse'), 'Impulse_Copy1')).toEqual(make('Impulse_Copy1'))
  // A counter name typed by the user gives way to the derived one; otherwise the renamed mechanic
  // would keep 'Typed'.
  expect(renameMechanic(make('Impulse', 'Typed'), 'Rush')).toEqual(make('Rush'))
})

test('a power that was renamed by hand is not shared with a copy', () => {
  // Name and path are changed together, because other powers refer to this one by its path.
  const custom = updatePower(meter, 1, power => ({ ...power, name: 'Heat', path: 'Inherent.Inherent.Heat' }))
  const linked = updatePower(custom, 0, power => ({
    ...power,
    activateRequires: 'Inherent.Inherent.Heat ownPowerNum?',
  }))
  const { powers } = renameMechanic(linked, 'Rush')
  // 'Heat' doesn't contain the mechanic's name, so the new name is put in front of it, and the
  // requirement in the first power has to follow.
  expect(powers[1]).toMatchObject({ name: 'Rush_Heat', path: 'Inherent.Inherent.Rush_Heat' })
  expect(powers[0]?.activateRequires).toBe('Inherent.Inherent.Rush_Heat ownPowerNum?')
})
