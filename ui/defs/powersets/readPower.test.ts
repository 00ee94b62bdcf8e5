/*
 * Checks how the text of a power turns into a record. Single bodies go through `parsePowerBlock`,
 * and a text with several blocks goes through `parsePowersFile`. The cases pin which key wins when
 * several could fill a field, what stays undefined, and that comments don't disturb the search for
 * blocks.
 */
import { expect, test } from 'vitest'
import { parsePowerBlock, parsePowersFile } from './readPower.ts'

/**
 * `Accuracy` has no value, two recharge keys compete, and the modifier repeats `Name` and `Type`,
 * which must not replace those of the power.
 */
const FLARES = `
	Name Flares
	DisplayName "P1664484399"
	DisplayHelp "Burns a foe."
	Type kClick
	Range 0
	RechargeTime 4
	Recharge 9
	Accuracy
	Available 11
	Target kFoe
	Radius 0
	VisualFX "fx\\Flares.pfx"
	AttribMod
	{
		Name Damage
		Type kMagnitude
		Suppress kA
		Suppress kB
	}
`

test('a power with its texts, numbers and modifiers', () => {
  const power = parsePowerBlock(FLARES, 'Blaster_Ranged.Fire_Blast.Flares')
  expect(power).toMatchObject({
    name: 'Flares',
    powerPath: 'Blaster_Ranged.Fire_Blast.Flares',
    displayName: 'Flares',
    displayNameRaw: 'P1664484399',
    displayNameKey: 'P1664484399',
    displayShortHelp: 'Flares',
    displayHelp: 'Burns a foe.',
    displayHelpKey: '',
    unlockLevel: 11,
    effectType: 'kClick',
    range: 0,
    radius: 0,
    rechargeTime: 4,
    target: 'kFoe',
    entsAffected: '',
    visualFX: 'fx\\Flares.pfx',
    attribMods: [{ fields: { Name: 'Damage', Type: 'kMagnitude', Suppress: 'kA | kB' } }],
  })
  // A number without a line stays undefined, whereas the written `Range 0` and `Radius 0` are kept
  // as 0.
  expect(power.arc).toBeUndefined()
  // The order is that of the lines. `Accuracy` is absent because its line holds no value, and
  // `Suppress` because it belongs to the modifier.
  expect(Object.keys(power.extras.unknownTopLevelFields)).toEqual([
    'Name',
    'DisplayName',
    'DisplayHelp',
    'Type',
    'Range',
    'RechargeTime',
    'Recharge',
    'Available',
    'Target',
    'Radius',
    'VisualFX',
  ])
})

test.each([
  ['without a path its name line names it', 'Name Flares', { name: 'Flares', powerPath: 'Flares' }],
  ['an unreadable number gives way to the next key', 'RechargeTime soon\nRecharge 9', { rechargeTime: 9 }],
  ['a missing type is that of the first modifier', 'AttribMod {\nType kMagnitude\n}', { effectType: 'kMagnitude' }],
  ['its own type counts behind a modifier too', 'AttribMod {\nType kMagnitude\n}\nType kAuto', { effectType: 'kAuto' }],
  ['an empty text gives way to the next key', 'DisplayName ""\nName X', { displayName: 'X' }],
  ['an empty body is a power without anything', '', { name: '', displayName: '', attribMods: [], level: 0 }],
])('%s', (_, body, expected) => {
  expect(parsePowerBlock(body)).toMatchObject(expected)
})

test('comments are no part of a file, wherever they stand and whatever they hold', () => {
  // The braces in the comments don't balance, so counting one would end a block in the wrong
  // place.
  const text = `// Power X {
Power A.B.C // }
// {
{
	Range 5 // feet }
	// Range 6 {
	Accuracy 1
}
Power A.B.D {
	Range 7
} // the end`
  const powers = parsePowersFile(text)
  expect(powers).toMatchObject([
    { powerPath: 'A.B.C', range: 5, accuracy: 1 },
    { powerPath: 'A.B.D', range: 7 },
  ])
  // `toEqual` fails on an extra key with a value, so this also shows that no `unknownBlocks` was
  // added.
  expect(powers[0]?.extras).toEqual({ unknownTopLevelFields: { Range: 5, Accuracy: 1 } })
})
