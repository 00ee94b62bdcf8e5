/*
 * Runs findTakenName as a plain function over small hand-made lists, without React or a store. The
 * first table is about the names that a mechanic defines, the second about which spellings count
 * as one name, and the third about powersets and powers that would share one text. Each case
 * passes the record as it is now and as it was stored, since the result depends on both.
 */
import { expect, test } from 'vitest'
import { toInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { findTakenName } from './useTakenName.ts'

const mechanic = (templateId: string) =>
  toInherentMechanicRecord(createMechanicFromTemplate({ templateId, name: 'Fury' }))
const [passive, meter] = [mechanic('simple-passive'), mechanic('archetype-meter')]
const OTHERS = [
  { id: 'a', name: 'fury_buff' },
  { id: 'b', name: 'Fury' },
]

// In the last row the name Fury came with the stored passive mechanic and is let through, while
// Fury_Buff is new and meets "fury_buff" in spite of its case.
test.each([
  ['a new record under a name that another has', null, passive, passive, 'Fury'],
  ['a stored one that has always had it', 'me', passive, passive, undefined],
  ['a stored one whose chain takes it now', 'me', meter, passive, 'Fury_Buff'],
])('%s', (_, id, record, stored, taken) => {
  const [fault] = findTakenName({ kind: 'InherentMechanic' }, { id, record, stored }, OTHERS)
  expect(fault?.message).toBe(
    taken && `The name "${taken}" is already used by another entry. Please choose a unique name.`,
  )
})

test.each([
  ['NPC', 'Guard__A', 'guard_a_', true],
  ['Animation', 'Bolt!', 'Bolt?', true],
  ['Animation', 'Bolt!', 'Bolt', false],
  ['Salvage', 'S__A', 'S_A', false],
] as const)('%s: in the files, %s and %s are one name: %s', (kind, own, other, expected) => {
  // Fills both name and Name, so that one helper serves the kinds whichever of the two they read.
  const named = (name: string) => ({ id: name, name, Name: name })
  const faults = findTakenName({ kind }, { id: null, record: named(own), stored: {} }, [named(other)])
  expect(faults.length > 0).toBe(expected)
})

const powerset = (name: string, ...powers: string[]) => ({
  id: name,
  name,
  categoryKey: 'Owl_Ranged',
  powers: powers.map(power => ({ name: power })),
})
const FIRE = powerset('Fire', 'Flare', 'Blast')
const BOTH = 'the power "Fire.Blast" and the powerset "Fire_Blast"'

// Blast is the second power of Fire, hence the field powers[1].name. Rows without a field expect
// no finding.
test.each([
  ['a power', null, FIRE, {}, [powerset('Fire_Blast')], 'powers[1].name', BOTH],
  ['a set', null, powerset('Fire_Blast'), {}, [FIRE], 'name', 'the powerset "Fire_Blast" and the power "Fire.Blast"'],
  ['a set in another category', null, { ...FIRE, categoryKey: 'Fox_Ranged' }, {}, [powerset('Fire_Blast')]],
  ['one that was always so', 'Fire', FIRE, FIRE, [FIRE, powerset('Fire_Blast')]],
])('under the text key of another set comes %s', (_, id, record, stored, others, field?, both?) => {
  const found = findTakenName({ kind: 'Powerset' }, { id, record, stored }, others)
  const message = `Players would read one text for ${both}. Please choose another name.`
  expect(found).toEqual(field ? [{ severity: 'error', message, field }] : [])
})
