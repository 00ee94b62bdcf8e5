/*
 * Checks which values diffFields treats as different and how diffWords puts the result into words,
 * using small models made by hand.
 */
import { expect, test } from 'vitest'
import { diffFields, diffTouchesDisplayStrings } from './diffFields.ts'
import { formatDiffLines, formatDiffValue, labelForDiffPath } from './diffWords.ts'

// A text equals a number only if it is written as NUMBER allows: spaces around it and an exponent
// pass, a leading plus doesn't. An empty text equals a missing value, but not 0.
test.each<[unknown, unknown, boolean]>([
  [8, '8', true],
  [7, ' 7 ', true],
  [7, '+7', false],
  [1e3, '1E3', true],
  ['', undefined, true],
  [null, '', true],
  [0, '', false],
  [true, 'true', false],
  ['kFoe', 'kfoe', false],
])('%j and %j say the same: %j', (one, other, same) => {
  // Compared both ways round, since the result mustn't depend on which side is the game's.
  expect(diffFields({ range: one }, { range: other }).length === 0).toBe(same)
  expect(diffFields({ range: other }, { range: one }).length === 0).toBe(same)
})

test('effects are compared line by line, also lines that the reader does not know, and sorted by number', () => {
  const effect = (fields: object, unknownFields = {}) => ({ fields, extras: { unknownFields } })
  const stock = Array.from({ length: 11 }, () => effect({ Scale: 1 }))
  // Changes the tenth and eleventh effects and adds a twelfth. Sorted as plain text, `[10]` would
  // come before `[9]`.
  const edited = [...stock.with(9, effect({ Scale: 2 })).with(10, effect({}, { Scale: 3 })), effect({ Table: 'Ones' })]
  expect(formatDiffLines(diffFields({ attribMods: stock }, { attribMods: edited }))).toBe(
    '- Effect #10 — Scale: 1 → 2\n- Effect #11 — Scale: 1 → 3\n- Effect #12 — Table: added "Ones"',
  )
  // A field counts as the same whether the reader knew it or kept it among the unknown ones.
  expect(diffFields({ attribMods: [effect({ Scale: 1 })] }, { attribMods: [effect({}, { Scale: 1 })] })).toEqual([])
})

test('names and sources are ignored at the top level only', () => {
  const extras = { referenceSeed: { a: 1 }, rawSource: 'x', unknownTopLevelFields: { ShowBuffIcon: 'kTrue' } }
  const edited = { name: 'A', displayName: 'A', displayNameRaw: 'A', extras, powers: [{ name: 'B' }] }
  const diff = diffFields(undefined, edited)
  expect(diff.map(({ path, label, kind }) => [path, label, kind])).toEqual([
    ['displayNameRaw', 'Display name', 'added'],
    ['extras.unknownTopLevelFields.ShowBuffIcon', 'Additional field — Show Buff Icon', 'added'],
    ['powers[0].name', 'Powerset slot #1 — Name', 'added'],
  ])
  // Without its first entry, displayNameRaw, the diff touches no display text.
  expect([diff, diff.slice(1)].map(diffTouchesDisplayStrings)).toEqual([true, false])
  expect(formatDiffLines(diffFields({ range: 8 }, {}))).toBe('- Range: removed (was 8)')
})

test('keys such as `constructor` are compared like any other', () => {
  // JSON.parse makes `__proto__` an ordinary key, whereas an object literal would set the
  // prototype.
  expect(diffFields(JSON.parse('{"extras":{"__proto__":1,"constructor":2}}'), {})).toHaveLength(2)
})

test('labels and values are readable', () => {
  expect(['powers[2].attribMods[0].Scale', 'costumeKeys[1]', ''].map(labelForDiffPath)).toEqual([
    'Powerset slot #3 — Effect #1 — Scale',
    'Costume Keys[1]',
    '',
  ])
  expect([['a', 1, null], { a: 1 }, undefined].map(formatDiffValue)).toEqual(['["a", 1, (none)]', '{"a":1}', '(unset)'])
  expect(formatDiffValue('Burns.\r\n  Hurts.')).toBe('"Burns. Hurts."')
  // The opening quote, 118 letters and the ellipsis make 120 characters; the closing quote is cut
  // off.
  expect(formatDiffValue('x'.repeat(200))).toBe(`"${'x'.repeat(118)}…`)
})
