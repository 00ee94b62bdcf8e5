/*
 * Pins down how the two readers turn definition text into records, above all for input that is
 * irregular: missing lines, repeated keys, odd numbers and blocks that are never closed. The
 * expected values show which defaults are filled in and which unknown lines are kept.
 */
import { expect, test } from 'vitest'
import { parseBoostSets } from './readBoostSets.ts'
import { parseEnhancementPower } from './readEnhancementPower.ts'

test('boost sets with their lists and bonuses', () => {
  // The text mixes quoted and bare names, an indented keyword and a last set whose block never
  // ends.
  const text = `// Stock
 BoostSet
{
	Name "Rust Set"
	DisplayName P123
	GroupName Resist
	ConversionGroups A, B,
	Category kOther
	MinLevel 10
	MaxLevel x
	include Rust.def
	BoostLists
	{
		Boosts Boosts.A.A
		Boosts Boosts.B.B, Boosts.C.C
	}
	Bonuses
	{
		MinBoosts 2
		MaxBoosts 6
		AutoPowers Set_Bonus.A
		AutoPowers Set_Bonus.B
		Requires isPVPMap? "a  b"
	}
	Bonuses
	{
		MinBoosts 3
	}
}
BoostSet "Plain Set"
{
}
BoostSet Never
{
`
  // The trailing comma of ConversionGroups yields an empty third group, and a Boosts line gives
  // only its first word, comma included. `MaxLevel x` becomes NaN, which `toEqual` treats as equal
  // to itself. The unclosed set `Never` is missing from the result.
  expect(parseBoostSets(text)).toEqual([
    {
      Name: 'Rust Set',
      DisplayName: 'P123',
      GroupName: 'Resist',
      ConversionGroups: ['A', 'B', ''],
      MinLevel: 10,
      MaxLevel: Number.NaN,
      IncludePath: 'Rust.def',
      otherLines: ['Category kOther'],
      BoostLists: [{ Boosts: ['Boosts.A.A', 'Boosts.B.B,'] }],
      Bonuses: [
        {
          MinBoosts: 2,
          MaxBoosts: 6,
          AutoPowers: ['Set_Bonus.A', 'Set_Bonus.B'],
          otherLines: ['Requires isPVPMap? "a  b"'],
        },
        { MinBoosts: 3, MaxBoosts: 0, AutoPowers: [] },
      ],
    },
    expect.objectContaining({ Name: 'Plain Set', MinLevel: 1, MaxLevel: 50, BoostLists: [], Bonuses: [] }),
  ])
})

/**
 * Only the first of the two powers is expected back. `True` is read as true, but `kTrue` isn't.
 */
const POWER = `Power Boosts.Attuned_Rust_A.Attuned_Rust_A
{
	Name "Attuned_Rust_A"
	BoostsAllowed kDamage_Boost, kMagic_Boost
	BoostBoostable True
	BoostCombinable kTrue
	MinSlotLevel -3
	__proto__ "x y"
	AttribMod
	{
		Name "Rust"
		Scale 0.5x
		Magnitude 2.5
		Chance 0
		Odd 1
		Suppress A 1
		Suppress B 2
	}
	AttribMod
	{
	}
}
Power Boosts.Other.Other
{
}
`

test('the first enhancement power of a file', () => {
  const power = parseEnhancementPower(POWER)
  expect(power).toMatchObject({
    FullName: 'Boosts.Attuned_Rust_A.Attuned_Rust_A',
    Name: 'Attuned_Rust_A',
    Type: 'kBoost',
    BoostsAllowed: ['kDamage_Boost', 'kMagic_Boost'],
    BoostBoostable: true,
    BoostCombinable: false,
    MinSlotLevel: -3,
    isAttuned: true,
  })
  // Compares own entries, because a plain assignment to the key `__proto__` would set the
  // prototype and leave no entry.
  expect(Object.entries(power?.extras.unknownTopLevelFields ?? {})).toEqual([['__proto__', 'x y']])
  const defaults = { Table: '', Aspect: 'kStr', Attrib: '', Target: 'kSelf', Type: 'kMagnitude', Duration: 10.25 }
  // Numbers are read up to what doesn't fit: `0.5x` gives 0.5 and a Magnitude of 2.5 gives 2. The
  // two Suppress lines share one key, joined by a bar.
  expect(power?.AttribMods).toEqual([
    {
      ...defaults,
      Name: 'Rust',
      Scale: 0.5,
      Magnitude: 2,
      Chance: 0,
      extras: { unknownFields: { Odd: '1', Suppress: 'A 1 | B 2' } },
    },
    { ...defaults, Name: '', Scale: 1, Magnitude: 1, extras: { unknownFields: {} } },
  ])
})

test('a power without a Name line is called what its path ends with', () => {
  expect(parseEnhancementPower('Power "Boosts.Rust_A.Rust_A"\n{\n}')).toMatchObject({ Name: 'Rust_A' })
})

// The fields before the end of the text survive, but a modifier is only added once its block is
// closed.
test('a power that is never closed is read as far as it goes', () => {
  expect(parseEnhancementPower('Power A.B\n{\nName X\nAttribMod\n{\nScale 2')).toMatchObject({
    Name: 'X',
    AttribMods: [],
  })
  // The keyword has to match as a whole word, so PowerSet doesn't count as Power.
  expect(parseEnhancementPower('PowerSet A.B\n{\n}')).toBeUndefined()
})
