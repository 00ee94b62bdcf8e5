/*
 * Pins down how message keys are recognized and built and how names become readable text. Each
 * table row runs as a test of its own, with its values in the title.
 */
import { expect, test } from 'vitest'
import { buildMessageKey, humanizeInternalName, isPStringKey, resolveDisplayText } from './messageKeys.ts'

// Blanks around the key and the case of the P don't matter, but six digits are the minimum:
// `P12345` has five.
test.each([
  [' P1664484399 ', true],
  ['p123456', true],
  ['P12345', false],
  ['P1234567x', false],
  ['P_Class_Blaster_Name', false],
  [null, false],
])('%j is a stock message key: %j', (value, expected) => {
  expect(isPStringKey(value)).toBe(expected)
})

// A trailing dot leaves an empty part, which is skipped. In `2nd` the n stays small because a
// digit precedes it.
test.each([
  ['Blaster_Ranged.Archery.Snap_Shot', 'Snap Shot'],
  ['SnapShot2Go.', 'Snap Shot2 Go'],
  ['2nd_wind', '2nd Wind'],
  ['fire/ice--élan', 'Fire Ice Élan'],
  ['naïve', 'Naïve'],
  [' ', ''],
])('%j reads as %j', (name, expected) => {
  expect(humanizeInternalName(name)).toBe(expected)
})

// A built key is shown as it stands, since only stock keys count as lacking text.
test.each([
  ['a text of its own', { displayValue: ' Bolt ', internalName: 'Archery' }, 'Bolt'],
  ['a stock key', { displayValue: 'P1664484399', internalName: 'Archery', referencePath: 'A.B' }, 'Archery'],
  ['only a path', { referencePath: 'Blaster_Ranged.Archery.Aimed_Shot', fallback: 'x' }, 'Aimed Shot'],
  ['only a fallback', { fallback: '  Bow ' }, 'Bow'],
  ['a built key', { displayValue: 'P_A_B_Name', internalName: 'Archery' }, 'P_A_B_Name'],
])('the page shows %s', (_, source, expected) => {
  expect(resolveDisplayText(source)).toBe(expected)
})

// An empty part keeps its place, hence the double underscore.
test.each([
  [['Blaster_Ranged', 'Fire Blast!', 'Name'], 'P_Blaster_Ranged_Fire_Blast_Name'],
  [['', 'Archery', 'Help'], 'P__Archery_Help'],
  [['Élan', 'a__b', 'Name'], 'P_lan_a_b_Name'],
] as const)('the key of %j is %j', ([first, second, kind], expected) => {
  expect(buildMessageKey(first, second, kind)).toBe(expected)
})
