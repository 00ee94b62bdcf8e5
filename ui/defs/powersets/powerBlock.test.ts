/*
 * Compares the text that `serializePowerBlock` writes with whole expected blocks, including
 * padding, line order and the blank line at the end. A sparse record shows the fallbacks, a full
 * one shows where each field goes, and one with `sourceFields` shows that fallbacks add no lines
 * to an override. The table at the end looks at a single line for each edge case.
 */
import { expect, test } from 'vitest'
import { serializePowerBlock } from './powerBlock.ts'

test('a power that holds nearly nothing gets every fixed field', () => {
  // In the path, the name and the message keys, the space becomes an underscore and the
  // exclamation mark is dropped. The display name isn't written as text: its line holds a key
  // built from category, set and power.
  const power = { name: 'Fire Bolt!', displayName: 'Fire Bolt', rechargeTime: 6 }
  expect(serializePowerBlock('Blaster_RANGED', 'Fire_Blast', power)).toBe(`Power Blaster_RANGED.Fire_Blast.Fire_Bolt
{
	Name                 "Fire_Bolt"
	DisplayName          "P_Blaster_RANGED_Fire_Blast_Fire_Bolt_Name"
	ModesDisallowed      kDisable_All
	Type                 kClick
	Accuracy             1
	AttackTypes          kRanged_Attack
	EntsAffected         kFoe
	EntsAutoHit          kNone
	Target               kFoe
	Range                80
	EnduranceCost        5.2
	IdeaCost             0
	TravelSuppression    3
	InterruptTime        0
	TimeToActivate       1
	RechargeTime         6
	ActivatePeriod       0
	EffectArea           kCharacter
	Radius               0
	Arc                  0
	BoostsAllowed        kAccuracy_Boost, kDamage_Boost, kRecharge_Boost, kEnduranceDiscount_Boost
	DisplayShortHelp     "P_Blaster_RANGED_Fire_Blast_Fire_Bolt_ShortHelp"
	DisplayHelp          "P_Blaster_RANGED_Fire_Blast_Fire_Bolt_Help"
}

`)
})

test('a full power is written whole, in order', () => {
  // The three message keys are each in a different form of their field, and all must be found. In
  // an effect, `fields` win over `unknownFields`, so the first `Scale` is -1 and not 5. A null
  // counts as missing, so the second effect gets the 5. The blank `Requires` has no line, and
  // `Suppress` becomes one line for each part between the bars.
  const power = {
    name: 'Blazing_Arrow',
    displayNameKey: 'P1000001',
    displayShortHelpRaw: 'P1000002',
    displayHelp: 'P1000003',
    modesDisallowed: 'kDisable_All, kDisable_Epic',
    effectType: 'kToggle',
    accuracy: 1.155,
    attackTypes: 'kFire_Attack',
    entsAffected: 'kFoe, kVillain',
    entsAutoHit: 'kCaster',
    target: 'kLocation',
    range: 0,
    rangeSecondary: 20,
    enduranceCost: 0.25,
    ideaCost: 1,
    travelSuppression: 4,
    interruptTime: 0.5,
    activationTime: 1.67,
    rechargeTime: 4,
    activatePeriod: 0.5,
    effectArea: 'kCone',
    radius: 40,
    arc: 30,
    boostsAllowed: 'kDamage_Boost',
    visualFX: 'Fire\\Bolt.pfx',
    powerRedirector: 'kTrue',
    iconName: 'Fire_Bolt.tga',
    displayVictimHit: 'P1000004',
    attribMods: [
      {
        fields: { Name: 'Ranged_Damage', Scale: -1, Suppress: 'kHeld 0 kTrue | kStunned 0 kTrue', a: 1, Requires: ' ' },
        extras: { unknownFields: { Scale: 5, Delay: 1e-7, A_b: true } },
      },
      { fields: { Table: 'Ranged_Ones', Scale: null }, extras: { unknownFields: { Scale: 5 } } },
    ],
    extras: {
      unknownTopLevelFields: {
        Name: 'Old',
        include: 'Old.pfx',
        Available: 3,
        Powers: 'A.B.C',
        AttribMod: 1,
        MaxTargetsHit: 5,
        Max_Boosts: 6,
        ShowInInfo: false,
        Free: true,
        HighlightEval: 'source.ownPower? 1 >',
        Nothing: null,
      },
    },
  }
  // Carried fields follow the fixed ones, sorted without regard to letter case. The carried `Name`
  // and `include` give way to the record's own values, `Available`, `Powers` and `AttribMod` are
  // left out, and so is the null. Booleans become `kTrue` or `kFalse`. Each double backslash here
  // stands for a single one in the output.
  expect(serializePowerBlock('Pool', 'Fire', power)).toBe(`Power Pool.Fire.Blazing_Arrow
{
	Name                 "Blazing_Arrow"
	DisplayName          "P1000001"
	ModesDisallowed      kDisable_All, kDisable_Epic
	Type                 kToggle
	Accuracy             1.155
	AttackTypes          kFire_Attack
	EntsAffected         kFoe, kVillain
	EntsAutoHit          kCaster
	Target               kLocation
	Range                0
	RangeSecondary       20
	EnduranceCost        0.25
	IdeaCost             1
	TravelSuppression    4
	InterruptTime        0.5
	TimeToActivate       1.67
	RechargeTime         4
	ActivatePeriod       0.5
	EffectArea           kCone
	Radius               40
	Arc                  30
	BoostsAllowed        kDamage_Boost
	VisualFX             "Fire\\Bolt.pfx"
	include              Fire\\Bolt.pfx
	PowerRedirector      kTrue
	IconName             "Fire_Bolt.tga"
	DisplayShortHelp     "P1000002"
	DisplayHelp          "P1000003"
	DisplayVictimHit     "P1000004"
	Free                 kTrue
	HighlightEval        source.ownPower? 1 >
	Max_Boosts           6
	MaxTargetsHit        5
	ShowInInfo           kFalse

	AttribMod
	{
		a                  1
		A_b                kTrue
		Delay              1e-7
		Name               Ranged_Damage
		Scale              -1
		Suppress           kHeld 0 kTrue
		Suppress           kStunned 0 kTrue
	}

	AttribMod
	{
		Scale              5
		Table              Ranged_Ones
	}
}

`)
})

test('an override says only what the stock block says, and what the record changes', () => {
  // `RangeSecondary` is 0 and `AttackTypes` is empty, yet both lines must stay in the override
  // because the stock block has them.
  const sourceFields = {
    Name: 'Snap_Shot',
    Type: 'kClick',
    Accuracy: 1,
    Range: 0,
    RangeSecondary: 0,
    EnduranceCost: 4.3,
    AttackTypes: '',
    VisualFX: 'Bow\\Snap.pfx',
    MaxBoosts: 6,
  }
  // The null `enduranceCost` gives way to the stock 4.3; without stock fields, an emptied number
  // has no line at all. The radius is compared as a number, so the text `0.0` equals the fallback
  // 0.
  const power = {
    name: 'Snap_Shot',
    displayNameKey: 'P2000001',
    displayShortHelpKey: 'P2000002',
    displayHelpKey: 'P2000003',
    effectType: 'kAuto',
    enduranceCost: null,
    range: 0,
    // Equal to the fallbacks, so they add no lines that the stock block lacks.
    rechargeTime: 4,
    radius: '0.0',
    target: 'kFoe',
    // Different from the fallbacks.
    arc: 45,
    effectArea: 'kCone',
    extras: { unknownTopLevelFields: sourceFields },
  }
  // A form stores numbers as they were typed, which the type of a power doesn't allow.
  const typed: object = power
  // The `include` line is derived from the stock `VisualFX`, since the stock fields hold none
  // themselves.
  expect(serializePowerBlock('Blaster_Ranged', 'Archery', typed, { sourceFields }))
    .toBe(`Power Blaster_Ranged.Archery.Snap_Shot
{
	Name                 "Snap_Shot"
	DisplayName          "P2000001"
	Type                 kAuto
	Accuracy             1
	AttackTypes          ""
	Range                0
	RangeSecondary       0
	EnduranceCost        4.3
	EffectArea           kCone
	Arc                  45
	VisualFX             "Bow\\Snap.pfx"
	include              Bow\\Snap.pfx
	DisplayShortHelp     "P2000002"
	DisplayHelp          "P2000003"
	MaxBoosts            6
}

`)
})

/**
 * The two files differ, so that a row can tell a kept `include` from one derived from the effect.
 */
const CARRIED_FX = { unknownTopLevelFields: { VisualFX: 'a.pfx', include: 'all.pfx' } }
/**
 * Parsing makes `__proto__` a field like any other. In an object literal, the same key would set
 * the prototype, and the field would be missing.
 */
const hostile = JSON.parse('{ "__proto__": 7, "constructor": 8 }')

// Each row has a title, the change to a small power, the key of the line to look at and its
// expected value, where `undefined` stands for no such line. In the row with a break in `target`,
// the line break and the tab behind it become one space each, hence the two spaces before
// `Accuracy`.
test.each<[string, object, string, string | undefined]>([
  ['text that holds a number is that number', { range: ' 7.50 ' }, 'Range', '7.5'],
  ['text that holds none gives the fallback', { range: 'far' }, 'Range', '80'],
  ['an emptied number has no line', { range: null }, 'Range', undefined],
  ['nor has an emptied text', { boostsAllowed: '' }, 'BoostsAllowed', undefined],
  ['a blank value would take the next line with it', { target: ' ' }, 'Target', undefined],
  ['a second range of 0 leaves its line out', { rangeSecondary: 0 }, 'RangeSecondary', undefined],
  ['a break never makes a line of its own', { target: 'kFoe\r\n\tAccuracy\t9' }, 'Target', 'kFoe  Accuracy 9'],
  ['nor does one in a carried field', { extras: { unknownTopLevelFields: { Free: 'a\n}\nb' } } }, 'Free', '"a } b"'],
  ['any key may come from a file', { extras: { unknownTopLevelFields: hostile } }, '__proto__', '7'],
  ['a new effect brings its own file', { visualFX: 'b.pfx', extras: CARRIED_FX }, 'include', 'b.pfx'],
  ['an old one keeps the file that it had', { visualFX: 'a.pfx', extras: CARRIED_FX }, 'include', 'all.pfx'],
  ['lists that are none count as empty', { attribMods: 'none' }, 'AttribMod', undefined],
])('%s', (_, change, key, expected) => {
  const text = serializePowerBlock('Pool', 'Fire', { name: 'Bolt', ...change })
  // The single tab limits the match to the fields of the power itself, as those of an effect are
  // indented by two.
  expect(text.match(new RegExp(`^\t${key} +(.*)$`, 'm'))?.[1]).toBe(expected)
})
