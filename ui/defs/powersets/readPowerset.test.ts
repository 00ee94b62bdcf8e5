/*
 * Checks `parsePowersetDef` on the two ways in which a set can hold powers: listed by `Powers`
 * lines, or written out as `Power` blocks. Both must end up in one list without duplicates, with
 * defaults for what a listing leaves out.
 */
import { expect, test } from 'vitest'
import { parsePowersetDef } from './readPowerset.ts'

/**
 * The lines after a `Powers` line belong to that power. `Caltrops` has just `Available`, so its
 * other numbers must come from defaults and not from `Web_Grenade`.
 */
const STOCK = `// NAME: Blaster_Support
PowerSet Blaster_Support.Gadgets
{
	Name             "Gadgets"
	DisplayName      "P1664484399"
	IconName         "Gadgets_set.ico"

	Powers         Blaster_Support.Gadgets.Web_Grenade
	Available      0
	AIMaxLevel     30
	AIMinRankCon   0
	AIMaxRankCon   9999
	MinDifficulty  0
	MaxDifficulty  9999

	Powers         Blaster_Support.Gadgets.Caltrops
	Available      11
}
`

test('a stock set lists its powers in order', () => {
  // The name matches in any case, and the record takes the caller's spelling, not that of the
  // file.
  const set = parsePowersetDef(STOCK, 'blaster_support.GADGETS')
  expect(set).toMatchObject({
    name: 'GADGETS',
    powersetPath: 'blaster_support.GADGETS',
    displayNameKey: 'P1664484399',
    type: 'Primary',
    archetypeTarget: 'Blaster',
    style: 'Manipulation',
    iconName: 'Gadgets_set.ico',
    showInSlideshow: false,
  })
  expect(set?.powers).toMatchObject([
    {
      name: 'Web_Grenade',
      displayName: 'Web Grenade',
      unlockLevel: 0,
      aiMaxLevel: 30,
      aiMinRankCon: 0,
      minDifficulty: 0,
      effectType: '',
      attribMods: [],
      extras: { unknownTopLevelFields: { Available: 0, MaxDifficulty: 9999 } },
    },
    { name: 'Caltrops', unlockLevel: 11, aiMaxLevel: 0, aiMinRankCon: -9999, minDifficulty: 2, maxDifficulty: 9999 },
  ])
  // A listing has no range, so the field stays undefined and doesn't become 0.
  expect(set?.powers[1]?.range).toBeUndefined()
})

const WRITTEN_OUT = `Power Pool.Flight.Hover
{
	Name Hover
	Type kToggle
	Range 0
	Target kCaster
	AIMaxLevel 20
	AttribMod
	{
		Name Fly_Speed
		Scale 2
	}
}
`

test.each([
  ['a power written out keeps its own fields', WRITTEN_OUT],
  ['and is the same power when it is also listed', `Powers Pool.Flight.Hover\nAvailable 6\n${WRITTEN_OUT}`],
  ['in either order', `${WRITTEN_OUT}Powers Pool.Flight.Hover\nAvailable 6\n`],
])('%s', (_, body) => {
  const set = parsePowersetDef(`PowerSet Pool.Flight {\n${body}}`)
  // One entry is expected even when the power is both listed and written out: the unlock level 6
  // comes from the listing, the rest from the block.
  expect(set?.powers).toMatchObject([
    {
      name: 'Hover',
      displayName: 'Hover',
      effectType: 'kToggle',
      range: 0,
      target: 'kCaster',
      unlockLevel: body.includes('Available') ? 6 : 0,
      aiMaxLevel: 20,
      attribMods: [{ fields: { Name: 'Fly_Speed', Scale: 2 } }],
    },
  ])
  expect(set?.powers[0]?.extras.unknownTopLevelFields).not.toHaveProperty('Scale')
})

test('a set without a type of its own takes that of its first power', () => {
  expect(parsePowersetDef(`PowerSet Pool.Flight {\n${WRITTEN_OUT}}`)?.type).toBe('kToggle')
})

test('no set, no record', () => {
  // The last segment alone doesn't match; the name has to be the whole path.
  expect(parsePowersetDef(STOCK, 'Gadgets')).toBeUndefined()
  // A `Power` block with no `PowerSet` around it isn't a set.
  expect(parsePowersetDef(WRITTEN_OUT)).toBeUndefined()
})
