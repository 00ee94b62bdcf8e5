/*
 * Checks that records with fields of unexpected shapes don't disturb the work on others. A
 * generator makes many damaged copies of a sample, each with one value replaced, and all of them
 * are stored beside the intact samples. Names, references and mechanics are then read with the
 * damaged records in the lists, and at the end these are removed again.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { isStoredContent } from '#ui/defs/definitions.ts'
import { applyStackInjections } from '#ui/defs/inherent-powers/applyStackInjections.ts'
import { SAMPLES } from '#ui/defs/samples.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { newIncarnateSlot } from '#ui/records/incarnates/incarnateSlot.ts'
import { findStackInjectionsForPowerset } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { isFields } from '#ui/records/looseValue.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { scanReferences } from './scanReferences.ts'

const ENHANCEMENT_SET = {
  Name: 'Tick',
  boostSet: { Name: 'Tick', BoostLists: [{ Boosts: ['Tick_A'] }], Bonuses: [{ AutoPowers: ['Set_Bonus.Tick.One'] }] },
  enhancements: [{ Name: 'Tick_A', AttribMods: [{ Requires: 'Inherent.Inherent.Calm owned?' }] }],
}

/** A made-up record of each kind, with the type that it is stored as. */
const RECORDS: readonly (readonly [kind: string, type: EntityType, record: object])[] = [
  ...Object.entries(SAMPLES).map(
    ([kind, { record }]) => [kind, isStoredContent(kind) ? kind : 'InherentPower', record] as const,
  ),
  ['EnhancementSet', 'EnhancementSet', ENHANCEMENT_SET],
  ['IncarnateSlot', 'IncarnateSlot', newIncarnateSlot()],
]

/**
 * One value for each shape a field may wrongly have: number, boolean, text, mixed list and nested
 * object.
 */
const WRONG = [7, true, 'text', [7, null, ['x']], { x: { x: 1 } }]

/** The value with each of its fields in turn as something else, at any depth. Of a list, only the first item changes. */
function* wrongly(value: unknown): Generator<unknown> {
  // Replaces the value as a whole before going into it. For { a: 1 } that gives five replacements,
  // then five copies in which only "a" differs, ten in all. Plain values and empty lists end after
  // the first five.
  yield* WRONG
  // The method with() returns a changed copy, so the sample stays intact for the next variant.
  if (Array.isArray(value) && value.length > 0) for (const item of wrongly(value[0])) yield value.with(0, item)
  if (!isFields(value)) return
  for (const [field, inner] of Object.entries(value))
    for (const changed of wrongly(inner)) yield { ...value, [field]: changed }
}

const store = storageManager.localProvider

beforeAll(loadArchetypeCatalog)
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  openTestStorage()
  // Each sample has its kind as its id, by which the test gets it back.
  for (const [kind, type, record] of RECORDS) store.bulkImport(type, [{ ...record, id: kind }])
})

test.each(RECORDS)('no field of a foreign %s, whatever it holds, is in the way of other records', (_, type, record) => {
  // The id is set last, so variants with a damaged id still get one of their own.
  const foreign = [...wrongly(record)].filter(isFields).map((changed, index) => ({ ...changed, id: `foreign${index}` }))
  store.bulkImport(type, foreign)
  // More than the foreign ones alone, so the import dropped none of them and kept the sample.
  expect(store.list(type).length).toBeGreaterThan(foreign.length)
  // Nothing is compared here or in the scans below: they pass if they don't throw.
  for (const one of store.list(type)) definedNames(type, one)

  for (const [kind, own] of RECORDS) scanReferences(own, kind, store.get(own, kind) ?? {})
  const mechanics = findStackInjectionsForPowerset(store.list('InherentPower'), 'Blaster_Ranged.Clockwork')
  expect(applyStackInjections(SAMPLES.Powerset.record, mechanics).applied).not.toEqual([])

  // Removing them must work too, even though their fields are damaged.
  store.atomically(() => foreign.forEach(({ id }) => store.remove(type, id)))
  expect(store.list(type).filter(({ id }) => id.startsWith('foreign'))).toEqual([])
})
