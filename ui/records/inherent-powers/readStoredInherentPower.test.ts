/*
 * Checks that stored data of both kinds, whole mechanics and single powers, is read into complete
 * records, even when fields are missing or have the wrong type.
 */
import { expect, test } from 'vitest'
import { isInherentMechanicRecord, toInherentMechanicRecord } from './inherentMechanicRecord.ts'
import { createMechanicFromTemplate } from './mechanics/mechanicTemplates.ts'
import { readStoredInherentPower } from './readStoredInherentPower.ts'

test('a stored mechanic comes back as it was, and a single power is none', () => {
  const stored = toInherentMechanicRecord(createMechanicFromTemplate({ templateId: 'mode-click', name: 'Fury' }))
  // The trip through JSON stands for saving and loading.
  expect(readStoredInherentPower(JSON.parse(JSON.stringify(stored)))).toEqual(stored)
  // The level is text on purpose: it must come back as a number, and the sparse effect must get
  // its defaults.
  const power = readStoredInherentPower({ name: 'Sprint', level: '3', attribMods: [{ attrib: 'kRunningSpeed' }] })
  expect(isInherentMechanicRecord(power)).toBe(false)
  expect(power).toMatchObject({ level: 3, effectType: 'Passive', attribMods: [{ scale: 1, suppress: [] }] })
})

test('a mechanic that has lost its chain is still found by its name', () => {
  // Only entityKind marks this as a mechanic, since the chain itself is absent.
  const read = readStoredInherentPower({ entityKind: 'InherentMechanic', name: 'Fury', displayName: 5 })
  expect(read).toMatchObject({ name: 'Fury', displayName: '5', mechanic: { powers: [] } })
})
