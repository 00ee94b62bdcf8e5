/*
 * Checks that fields are read from a block of game text and written back without touching other
 * lines. Two sample blocks hold the awkward cases, such as repeated keys, nested blocks and
 * comments. A helper changes one field, writes the difference and reports just the lines that
 * differ.
 */
import { expect, test } from 'vitest'
import type { OverridableEntityType } from '../changes/changeRecord.ts'
import { diffFields } from '../changes/diffFields.ts'
import { readStockFields, writeStockFields } from './stockFields.ts'

/**
 * The braces in the header's comment must not count as the block, and the Range in Redirect and
 * the Type in AttribMod must not count as fields of the power.
 */
const POWER = `Power A.B.C // { once more }
{
	Name                 "C"
	DisplayName          "Bob \\"C\\" Smith"
	DisplayHelp          "P9000001"
	Range                10
	Range                0 // was 80
	DisplayVictimHit     "See // me" // "not" me
	AttackTypes          kFire_Attack
	AttackTypes          kCold_Attack
	VisualFX             "Sample\\Old.pfx"
	include              Sample\\Old.pfx

	Redirect
	{
		Range                5
	}

	AttribMod
	{
		Type               kMagnitude
	}
	MaxBoosts            6
}`

/**
 * IconName follows Powers without a blank line between them, so it belongs to the listed power and
 * not to the set.
 */
const SET = `PowerSet A.B
{
	Name "B"
	DisplayName "P9000002"

	Powers A.B.C
	Available 0
	IconName "Of_The_Power.tga"

	SetAccountRequires "no"
}`

test('a field has the value of its last line, and none if it has no line', () => {
  expect(readStockFields('power', POWER)).toMatchObject({
    displayNameRaw: 'Bob "C" Smith',
    displayVictimHit: 'See // me',
    range: 0,
    attackTypes: 'kCold_Attack',
    effectType: undefined,
    accuracy: undefined,
  })
  expect(readStockFields('powerset', SET)).toMatchObject({ displayNameRaw: 'P9000002', iconName: undefined })
})

/** The lines that are removed and added when one field is changed. */
function change(entityType: OverridableEntityType, block: string, field: string, value: unknown) {
  const before = readStockFields(entityType, block)
  const written = writeStockFields(entityType, block, diffFields(before, { ...before, [field]: value })) ?? ''
  const without = (text: string, other: string) =>
    text.split('\r\n').filter(line => !other.split('\r\n').includes(line))
  // Tabs and the padding after a key shrink to one space, which is why the expected lines begin
  // with a space.
  return [without(block, written), without(written, block)].map(lines => lines.map(line => line.replace(/\s+/g, ' ')))
}

// The last two columns are the lines removed and added. Emptying range takes out both of its
// lines, while a blank help text leaves the block alone. A help text that is no message key
// changes nothing either, because the line keeps P9000001.
test.each<[OverridableEntityType, string, unknown, string[], string[]]>([
  ['power', 'range', 75, [' Range 0 // was 80'], [' Range 75 // was 80']],
  ['power', 'range', '', [' Range 10', ' Range 0 // was 80'], []],
  ['power', 'attackTypes', '', [' AttackTypes kFire_Attack', ' AttackTypes kCold_Attack'], []],
  ['power', 'effectType', 'kToggle', [], [' Type kToggle']],
  ['power', 'displayNameRaw', 'The "C"', [' DisplayName "Bob \\"C\\" Smith"'], [' DisplayName "The \\"C\\""']],
  ['power', 'displayShortHelpRaw', 'Short.', [], [' DisplayShortHelp "Short."']],
  ['power', 'displayHelpRaw', 'Its key has the new text.', [], []],
  ['power', 'displayHelpRaw', 'P9000009', [' DisplayHelp "P9000001"'], [' DisplayHelp "P9000009"']],
  ['power', 'displayHelpRaw', ' ', [], []],
  [
    'power',
    'visualFX',
    'Sample\\New.pfx',
    [' VisualFX "Sample\\Old.pfx"', ' include Sample\\Old.pfx'],
    [' VisualFX "Sample\\New.pfx"', ' include Sample\\New.pfx'],
  ],
  ['powerset', 'iconName', 'B.tga', [], [' IconName "B.tga"']],
])('in a %s the field %s becomes %j', (entityType, field, value, removed, added) => {
  // With these line ends, a line added with a bare line feed would stick to its neighbour when
  // split, and the case would fail.
  const block = (entityType === 'power' ? POWER : SET).replaceAll('\n', '\r\n')
  expect(change(entityType, block, field, value)).toEqual([removed, added])
})

test('a difference in an effect is not written into the block', () => {
  expect(writeStockFields('power', POWER, diffFields({}, { attribMods: [{ fields: { Scale: 1 } }] }))).toBeUndefined()
})

test('a block that is closed on the line of its last value stays closed', () => {
  const diff = diffFields({ range: 5 }, { range: '' })
  // The positions of the last line stop before the closing brace, so only the tab, the field and
  // the space after it go.
  expect(writeStockFields('power', 'Power A.B.C\n{\n\tArc 1\n\tRange 5 }', diff)).toBe('Power A.B.C\n{\n\tArc 1\n}')
})
