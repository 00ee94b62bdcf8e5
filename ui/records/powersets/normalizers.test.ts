/*
 * Checks what the normalizers of powers, powersets and pets make of incomplete, old or badly typed
 * records. The tables compare only the fields that they name, so a row shows one rule and says
 * nothing about the rest of the record. Powers and powersets are tested apart where their rules
 * differ, above all on whether an empty text counts as given.
 */
import { expect, test } from 'vitest'
import { normalizePet } from './normalizePet.ts'
import { normalizePower } from './normalizePower.ts'
import { normalizePowerset } from './normalizePowerset.ts'

/**
 * Stands in a raw text or key field wherever a test needs a key instead of a readable name.
 */
const KEY = 'P1664484399'

// Levels depend on the merge with a new power, whose `unlockLevel` is 0: `level: 5` alone loses to
// that 0, and counts only once null clears it. Then `Available` goes before `level`, so 7 beats 5.
// Among numbers, `''` gives the usual 80 for `range`, while null stays null. Among texts it is the
// other way round: `''` stays, and null gives the usual `kFoe`.
test.each([
  ['what nobody gave', {}, { unlockLevel: 0, level: 0, range: 80, enduranceCost: 7.8, displayNameKey: '' }],
  ['nothing at all', null, { name: '', rechargeTime: 8 }],
  ['an older level counts where the newer is taken away', { unlockLevel: null, level: 5 }, { unlockLevel: 5 }],
  ['and nowhere else', { level: 5 }, { unlockLevel: 0, level: 0 }],
  ['the oldest name first', { unlockLevel: null, level: 5, Available: '7' }, { unlockLevel: 7, level: 7 }],
  ['an emptied number', { range: '', arc: 'abc', accuracy: null }, { range: 80, arc: 0, accuracy: null }],
  ['a typed 0', { range: 0, rechargeTime: '0' }, { range: 0, rechargeTime: 0 }],
  ['an emptied text', { effectType: '', target: null }, { effectType: '', target: 'kFoe' }],
  ['the first text that is not empty', { displayNameRaw: '', displayName: 'Bolt' }, { displayNameRaw: 'Bolt' }],
  [
    'a stock key is shown by name',
    { name: 'Fire_Blast', displayNameRaw: KEY },
    { displayName: 'Fire Blast', displayNameKey: KEY, displayHelp: 'Fire Blast' },
  ],
  [
    'so is one of our own, which nobody keeps',
    { name: 'Flares', displayName: 'P_Blaster_Ranged_Fire_Blast_Flares_Name' },
    { displayName: 'Flares', displayNameKey: '' },
  ],
  ['either path stands for both', { powerPath: 'A.B.C' }, { referencePath: 'A.B.C', displayName: 'C' }],
  ['fields that it does not know', { extras: { mine: 1 }, odd: 2 }, { odd: 2, extras: { mine: 1 } }],
])('a power: %s', (_, record, expected) => {
  expect(normalizePower(record)).toMatchObject(expected)
})

// For a power, the empty raw name would be passed over and `Inferno` used. For a powerset it
// counts, so the shown name is made from `Fire_Blast`.
test.each([
  ['an emptied raw text is one', { name: 'Fire_Blast', displayNameRaw: '', displayName: 'Inferno' }, 'Fire Blast'],
  ['no raw text', { name: 'Fire_Blast', displayName: 'Inferno' }, 'Inferno'],
])('the name that is shown for a powerset: %s', (_, record, shown) => {
  expect(normalizePowerset(record).displayName).toBe(shown)
})

test('a copy gives up the stock keys of its source, and of its powers', () => {
  const set = { name: 'A', displayNameKey: KEY, powers: [{ name: 'B', displayNameRaw: KEY }] }
  // Collects the key of the set, then the key and the raw name of its first power, to show what a
  // copy loses and what it keeps.
  const keysOf = (record: object) => {
    const { displayNameKey, powers } = normalizePowerset(record)
    return [displayNameKey, powers[0]?.displayNameKey, powers[0]?.displayNameRaw]
  }
  // The power has its key only in the raw name, and it is found there.
  expect(keysOf(set)).toEqual([KEY, KEY, KEY])
  // The seed marks the set as a copy, which empties both keys. The power's raw name still holds
  // the text.
  expect(keysOf({ ...set, extras: { referenceSeed: { workflow: 'createFromTemplate' } } })).toEqual(['', '', KEY])
})

// Each value is given in one place only and must turn up in its other place too: `iconName` as
// `icon`, `path` as `sourcePath`, and the context's category key on the set itself.
test('a powerset is told apart by its twins, and keeps no lines of the game shop', () => {
  const fields = { SetAccountRequires: 'x', Foo: 'y' }
  expect(
    normalizePowerset({
      name: 'Gadgets',
      path: 'Blaster_Support.Gadgets',
      iconName: 'gadgets.ico',
      archetypeTarget: 'Blaster',
      showInSlideshow: 'true',
      namingContext: { categoryKey: 'Blaster_Support' },
      extras: { unknownTopLevelFields: fields },
    }),
  ).toMatchObject({
    internalName: 'Gadgets',
    icon: 'gadgets.ico',
    type: 'Primary',
    categoryKey: 'Blaster_Support',
    showInSlideshow: true,
    namingContext: {
      archetype: 'Blaster',
      style: '',
      categoryKey: 'Blaster_Support',
      sourcePath: 'Blaster_Support.Gadgets',
    },
    extras: { unknownTopLevelFields: { Foo: 'y' } },
  })
  // The shop lines are left out of the result, not deleted from the caller's object.
  expect(fields).toHaveProperty('SetAccountRequires')
})

// Unlike `range: ''` in a power, which gives 80, these fall back to the defaults of a pet, 1 and
// 500.
test('a pet with numbers that are none', () => {
  expect(normalizePet({ name: 'Imp', tier: 'x', hitPoints: '' })).toMatchObject({
    name: 'Imp',
    tier: 1,
    hitPoints: 500,
  })
})
