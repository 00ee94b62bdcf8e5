/*
 * These tests pin how loose stored data becomes sound incarnate powers and slots, and how edits
 * and typed text are turned into field values. The normalizers get a raw object and the stamps in
 * FRESH, and the results are compared with literal records. The tests of modifiers pass a stored
 * block through the completed form and look at what is written back.
 */
import { expect, test } from 'vitest'
import { changeAttribMod, completeAttribMod } from './changeAttribMod.ts'
import { coerceFieldValue } from './incarnateFields.ts'
import { DEFAULT_INCARNATE_POWER, normalizeIncarnatePower } from './incarnatePower.ts'
import { normalizeIncarnateSlot } from './incarnateSlot.ts'

/**
 * A fixed id and time make the stamps comparable, since updatedAt takes the given time even when
 * the record has a creation date of its own.
 */
const FRESH = { id: 'inc-power-1', now: '2026-07-28T09:15:02.123Z' }

test('a power from nothing is the default one, with stamps', () => {
  expect(normalizeIncarnatePower(null, FRESH)).toEqual({
    ...DEFAULT_INCARNATE_POWER,
    id: 'inc-power-1',
    createdAt: FRESH.now,
    updatedAt: FRESH.now,
  })
  // The comparison above uses the same constant on both sides and would pass if a default field
  // got lost, so the count is pinned separately.
  expect(Object.keys(DEFAULT_INCARNATE_POWER.fields)).toHaveLength(26)
})

test.each([
  ['an alias gives its key a value', { rechargeTime: 60 }, { rechargeTime: 60, RechargeTime: 60 }],
  ['a key of its own wins', { rechargeTime: 60, RechargeTime: 5 }, { RechargeTime: 5 }],
  ['also when the alias is null', { icon: null }, { IconName: null }],
  ['what is missing comes back', { Odd: [1] }, { Odd: [1], RechargeTime: 90 }],
])('%s', (_, fields, expected) => {
  const power = normalizeIncarnatePower({ fields }, FRESH)
  expect(power.fields).toMatchObject(expected)
  // toMatchObject ignores further keys, so this line is what proves that no default field is
  // missing.
  expect(Object.keys(power.fields)).toEqual(expect.arrayContaining(Object.keys(DEFAULT_INCARNATE_POWER.fields)))
})

// An emptied box, '' or null, counts as 0, while a missing tier or a word falls back to 1.
test.each([
  ['', 0],
  [null, 0],
  [undefined, 1],
  ['third', 1],
  ['3', 3],
])('the tier %j is %i', (tier, expected) => {
  expect(normalizeIncarnatePower({ tier }, FRESH).tier).toBe(expected)
})

test('malformed members are repaired, and what is not known passes', () => {
  const power = normalizeIncarnatePower(
    {
      id: 'own',
      createdAt: 'then',
      created_date: 'stored',
      attribMods: [null, { blockType: 'X', fields: { Scale: 1 }, odd: 1 }],
      assets: { animationRefs: ['a', 1], pfxRefs: 'b', odd: 1 },
      extras: { unknownTopLevelFields: [], referenceSeed: {} },
    },
    FRESH,
  )
  // The null entry becomes an empty block instead of vanishing, the block type 'X' is replaced,
  // and the unknown `odd` is gone.
  const block = { blockType: 'AttribMod', extras: { unknownFields: {} } }
  expect(power).toMatchObject({ id: 'own', createdAt: 'then', updatedAt: FRESH.now, created_date: 'stored' })
  expect(power.attribMods).toEqual([
    { ...block, fields: {} },
    { ...block, fields: { Scale: 1 } },
  ])
  // A list loses only its entries that are not text, but a bare 'b' in place of a list gives an
  // empty one.
  expect(power.assets).toEqual({ iconRef: '', animationRefs: ['a'], pfxRefs: [], sfxRefs: [] })
  expect(power.extras).toEqual({ unknownTopLevelFields: {}, unknownBlocks: [], rawSource: '' })
})

test('a slot is called by its key, and only a real false disables it', () => {
  expect(normalizeIncarnateSlot({ slotKey: ' Omega ', displayName: '', enabled: 'false' }, FRESH)).toMatchObject({
    slotKey: 'Omega',
    displayName: 'Omega',
    enabled: true,
    uiOrder: 0,
    schemaVersion: 1,
  })
  expect(normalizeIncarnateSlot({ enabled: false }, FRESH).enabled).toBe(false)
})

test('an edit of a modifier writes what it changed, and nothing that the form only shows', () => {
  const block = { blockType: 'AttribMod' as const, fields: { Odd: 1, Scale: 2 }, extras: { unknownFields: {} } }
  const same = changeAttribMod(block, shown => ({ ...shown, Target: 'kTarget' }))
  // Entries are compared because toEqual on objects ignores the order of keys, which has to
  // survive an edit.
  expect(Object.entries(same.fields)).toEqual([
    ['Odd', 1],
    ['Scale', 2],
  ])
  const changed = changeAttribMod(block, shown => ({ ...shown, Scale: 1, Target: 'kCaster' }))
  expect(Object.entries(changed.fields)).toEqual([
    ['Odd', 1],
    ['Scale', 1],
    ['Target', 'kCaster'],
  ])
})

test('what a modifier has to say itself is empty in the form until somebody says it, the usual word too', () => {
  const block = { blockType: 'AttribMod' as const, fields: {}, extras: { unknownFields: {} } }
  expect(completeAttribMod(block)).toMatchObject({ Name: '', Attrib: '', Type: '', Table: 'Ranged_Ones' })
  // 'Ones' is written because the form showed '' before, so even the usual word counts as a
  // change.
  expect(changeAttribMod(block, shown => ({ ...shown, Name: 'Ones' })).fields).toEqual({ Name: 'Ones' })
})

// Only text that is plainly a number, a lowercase boolean or a complete list is converted. So ' 5
// ' gives 5, while '1e3', 'True' and ' a ' stay exactly as typed.
test.each([
  ['007', 7],
  [' 5 ', 5],
  ['1.', '1.'],
  ['1e3', '1e3'],
  ['True', 'True'],
  ['false', false],
  [' ', ''],
  ['[1, 2]', [1, 2]],
  ['[1,2', '[1,2'],
  ['{kMode}', '{kMode}'],
  [' a ', ' a '],
])('the typed value %j means %j', (text, value) => {
  expect(coerceFieldValue(text)).toEqual(value)
})
