/*
 * These tests cover the gates that a mechanic hands to its powers, the repair of foreign records,
 * and the writing of numbers.
 */
import { expect, test } from 'vitest'
import { formatDefNumber } from '../defNumber.ts'
import { applyScopeGates, createInherentMechanic, normalizeInherentMechanic } from './inherentMechanic.ts'
import { createPowerRecord, normalizeMechanicPower } from './mechanics/mechanicPower.ts'

// The first two rows rely on the default scope, 'archetype'. A blank class trims to '' and ends as
// null, and the universal scope ignores the class.
test.each([
  [{ classGate: ' ' }, null],
  [{ classGate: 'Class_Brute' }, '$archetype @Class_Brute =='],
  [{ scope: 'powerset', powerGate: '' }, 'accesslevel char> 0 >='],
  [{ scope: 'powerset', powerGate: 'A.B.C' }, 'accesslevel char> 0 >= A.B.C &&'],
  [{ scope: 'universal', classGate: 'Class_Brute' }, 'accesslevel char> 0 >='],
] as const)('%j opens the chain to %s', (change, gate) => {
  const powers = [
    createPowerRecord({ path: 'Inherent.Inherent.One', buyRequires: 'own' }),
    createPowerRecord({ path: 'Temporary_Powers.Temporary_Powers.Two' }),
  ]
  // The first power keeps its own buyRequires and gets the gate only for activation; the second
  // counts as a stack counter by its path and is open to everybody.
  const [inherent, counter] = applyScopeGates(createInherentMechanic({ ...change, powers })).powers
  expect(inherent).toMatchObject({ buyRequires: 'own', activateRequires: gate })
  expect(counter).toMatchObject({ buyRequires: 'accesslevel char> 0 >=' })
})

test('foreign records become sound ones, and nothing is dropped', () => {
  expect(normalizeInherentMechanic({ powers: 'none', injection: 'text', parameters: 5, colour: 'red' })).toEqual({
    ...createInherentMechanic(),
    colour: 'red',
  })
  expect(
    normalizeMechanicPower({ path: 'Inherent.Inherent.Gauntlet', attribMods: [{ suppress: 'Hit 5 Always' }] }),
  ).toMatchObject({
    name: 'Gauntlet',
    attribMods: [{ suppress: ['Hit 5 Always'], scale: 1 }],
  })
  // Name and path are each derived from the other when one is missing.
  expect(normalizeMechanicPower({ name: 'Gauntlet' }).path).toBe('Inherent.Inherent.Gauntlet')
})

test.each([
  [0.1 + 0.2, '0.3'],
  [1.0000004, '1'],
  [-0.0000004, '0'],
  [-0.0000025, '-0.000002'],
])('%d is written as %s', (value, text) => {
  expect(formatDefNumber(value)).toBe(text)
})
