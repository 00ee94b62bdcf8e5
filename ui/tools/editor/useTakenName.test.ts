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
  const named = (name: string) => ({ id: name, name, Name: name })
  const faults = findTakenName({ kind }, { id: null, record: named(own), stored: {} }, [named(other)])
  expect(faults.length > 0).toBe(expected)
})
