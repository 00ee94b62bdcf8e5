/*
 * Supplies the texts and edits with which the round trip of imported records is tested. A sample
 * pairs a block in a foreign style with a list of changes; a change has a function that returns
 * just the altered parts of a record, the text that should give way, and its replacement. The
 * tests spread those parts over the imported record, write it out and compare. Bodies such as
 * POWER_LINES are joined to several headers, so an edit of one reaches several samples and the
 * changes that quote its lines.
 */
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { asTyped } from '#ui/records/displayTexts.ts'

/**
 * Records are handled as loose fields because the kinds keep their values at different depths: a
 * scale is scale in one and fields.Scale in another.
 */
type Fields = Readonly<Record<string, unknown>>

/** What a user changes in an imported record, and the line of its text that changes with it. */
type Change = readonly [what: string, change: (record: Fields) => object, from: string, to: string]

/**
 * The output is compared with the text letter by letter, so spacing, letter case and comments are
 * part of the expectation.
 */
interface ImportedSample {
  /** One block as other programs and people write them. */
  text: string
  /** A text that is imported together with it, but exported into another file. */
  beside?: string
  /**
   * Each one is applied alone to a fresh import. The from text has to occur in the sample, and
   * only its first occurrence is replaced. Where a whole line goes, from includes its tab and line
   * break and the replacement is empty.
   */
  changes: readonly Change[]
}

/** A record with another value among its fields. */
const withField =
  (key: string, value: unknown) =>
  ({ fields }: Fields) => ({ fields: { ...(fields as Fields), [key]: value } })

/** A record with other fields in the item at that place of a list. */
const withItem = (list: string, place: number, change: (item: Fields) => object) => (record: Fields) => ({
  [list]: Array.isArray(record[list])
    ? record[list].map((item: Fields, index) => (index === place ? { ...item, ...change(item) } : item))
    : [],
})

/**
 * toSpliced returns a copy, so the record passed in stays whole.
 */
const withoutItem = (list: string, place: number) => (record: Fields) => ({
  [list]: Array.isArray(record[list]) ? record[list].toSpliced(place, 1) : [],
})

/**
 * The item goes last; a missing list becomes a list of that item alone.
 */
const withNewItem = (list: string, item: object) => (record: Fields) => ({
  [list]: Array.isArray(record[list]) ? [...record[list], item] : [item],
})

/** The same change in the first power of a set. */
const ofPower = (change: Change[1]) => withItem('powers', 0, change)

/**
 * Starts behind the opening brace, which a sample's header supplies, and brings the closing one.
 * Braces and slashes inside comments and quotes must not count as syntax. Some values survive only
 * as text: 0012 and 1.50 would lose zeros as numbers, and 12345678901234567890 would come back as
 * 12345678901234567000. The repeated MyList, Corner and Suppress lines would be lost to a reader
 * that keeps one value per name. The temporary sample looks for the word Accuracy to put its
 * LifeTime line in front.
 */
const POWER_LINES = `// theirs { too
	Type kToggle
	DisplayName "P9000001"
	DisplayHelp "says \\"hi\\" at http://a.b }"
	MyList A
	MyList B
	Recharge 0012 // seconds
	Serial 12345678901234567890
	Flag True
	Accuracy -1
	Words "two words"
	AttackTypes kMelee_Attack

	Shape {
		Corner 1
		Corner "2"
	}
	AttribMod { // damage
		Name "Zap"
		scale 1.50
		Suppress kA
		Suppress kB
		Odd "x y"
		Float ":}"
		Params Foo { Index 0 }
	}
	AttribMod
	{
		Scale 2
	}
}`

/**
 * Begins with the line break that ends the block before it, so replacing it with '\n' takes the
 * effect out without leaving a blank line. The break after AttribMod keeps it from matching the
 * first effect, whose brace is on the same line.
 */
const SECOND_MODIFIER = `
	AttribMod
	{
		Scale 2
	}
`

/**
 * Has no imported lines to keep, so it is expected in the exporter's own layout, with the value
 * aligned in a column.
 */
const NEW_MODIFIER = { blockType: 'AttribMod', fields: { Scale: 5 }, extras: { unknownFields: {} } }

/**
 * For records that keep the values of an effect in fields; the inspiration and inherent samples
 * have a flat scale and list their own changes. The value is set by the key Scale, yet the line
 * keeps its own keyword: 'scale 1.50' becomes 'scale 3'. A blank line parts a new effect from its
 * neighbour, at the front as at the end.
 */
const MODIFIER_CHANGES: readonly Change[] = [
  [
    'an effect before the others',
    ({ attribMods }) => ({ attribMods: [NEW_MODIFIER, ...(attribMods as object[])] }),
    '\tAttribMod { // damage',
    '\tAttribMod\n\t{\n\t\tScale              5\n\t}\n\n\tAttribMod { // damage',
  ],
  ['a number of an effect', withItem('attribMods', 0, withField('Scale', 3)), 'scale 1.50', 'scale 3'],
  ['an effect less', withoutItem('attribMods', 1), SECOND_MODIFIER, '\n'],
  [
    'an effect more',
    withNewItem('attribMods', NEW_MODIFIER),
    SECOND_MODIFIER,
    `${SECOND_MODIFIER}\n\tAttribMod\n\t{\n\t\tScale              5\n\t}\n`,
  ],
]

/**
 * Opens with a line break because it is attached to the last line of another text; in SALVAGE that
 * line ends in a comment, which would swallow DisplayHelp. It also closes the block. The Name
 * inside Nested must not be taken for the record's own.
 */
const CRAFTING_LINES = `
	DisplayHelp "says \\"hi\\" at http://a.b }"
	MyList A
	MyList B
	Words "two words"
	StoreProduct 7

	Nested { Name Inner }
}`

/**
 * The keyword name is in lower case and has to stay so when its value changes.
 */
const SALVAGE = `salvage { // theirs { too
	name S_Ore
	DisplayName "P9000001"
	Rarity Epic // theirs${CRAFTING_LINES}`

/**
 * The name stands in the header behind a tab, and a new one is written without quotes: "R_Sword"
 * becomes R_Axe. Components are changed by place, counted from 0, so place 1 is the line '3
 * S_Coal', where 3 is the amount.
 */
const RECIPE = `DetailRecipe\t"R_Sword"
{
	level 0010
	SalvageComponent 1 S_Ore // one
	SalvageComponent 3 S_Coal${CRAFTING_LINES}`

/**
 * The brace in "two words }" must not end the block. P9000001 came without quotes, but a text that
 * replaces it gets them. A new AI value leaves the comment behind it in place.
 */
const NPC = `NPCDef "Old Reese" { // theirs { too
	DisplayName P9000001
	Class Class_Boss
	MyList A
	MyList B
	Words "two words }"
	AI PL_Wander // about
	Costume
	{
		EntTypeFile "Male_01"
		CostumeFilePrefix "Male"
		Scale 2
	}
	Gear { Part 1 }
}`

/**
 * No keyword or braces enclose these lines, so the whole file is compared. The flags are one line
 * with commas here and an array in the record. An added field gets a tab in front, although the
 * imported lines have none.
 */
const EFFECT_FILE = `// theirs
AttackBits ANIM_COMBAT, ANIM_QUICK
FramesBeforeHit 0015 // half
MyLine 1
MyLine 2
AttackFX "POWERS\\Bolt.fx"
Odd "a } b"`

/**
 * The hyphen turns into an underscore in a message key: Class_X-Rust gives P_Class_X_Rust_Name. A
 * changed number of a table is written with four decimals, 7 as 7.0000, while the Endurance line
 * beside it keeps its text.
 */
const CLASS = `Class { // theirs { too
	Name "Class_X-Rust"
	DisplayName "P9000001"
	DisplayHelp "says }"
	icon a.tga // theirs
	MyList A
	MyList B
	AttribBase
	{
		HitPoints 0100
		Endurance 100
	}
	Notes { Who "somebody" }
	ModTable { Name "Melee" values 1, 2 }
}`

/** Enhancement sets have tests of their own. */
export type ImportedExample = Exclude<ExampleKey, 'enhancement'>

/**
 * Made-up texts with fields that no form has, repeated lines, names that no form accepts, and quotes and braces in odd
 * places.
 */
export const IMPORTED_SAMPLES: Readonly<Record<ImportedExample, ImportedSample>> = {
  temporary: {
    text: `Power "Temporary_Powers.Temporary_Powers.EMP-Glove" { ${POWER_LINES.replace('Accuracy', 'LifeTime 0060\n\tAccuracy')}`,
    changes: [
      ['the duration', () => ({ duration: 90 }), 'LifeTime 0060', 'LifeTime 90'],
      ['a number', () => ({ rechargeTime: 8 }), 'Recharge 0012 // seconds', 'Recharge 8 // seconds'],
      ['a text', () => ({ displayName: 'My Glove' }), 'DisplayName "P9000001"', 'DisplayName "My Glove"'],
      ['an emptied field', () => ({ attackTypes: '' }), '\tAttackTypes kMelee_Attack\n', ''],
      [
        'a field without a line',
        () => ({ range: 80 }),
        'AttackTypes kMelee_Attack\n',
        'AttackTypes kMelee_Attack\n\tRange                80\n',
      ],
      ...MODIFIER_CHANGES,
    ],
  },
  inspiration: {
    text: `Power Inspirations.Small.Re__spite { ${POWER_LINES}`,
    changes: [
      [
        'a text',
        () => ({ displayName: 'My Respite' }),
        'DisplayName "P9000001"',
        'DisplayName "P_Inspirations_Small_Re_spite_Name"',
      ],
      [
        'the help',
        () => ({ description: 'Heals.' }),
        'DisplayHelp "says \\"hi\\" at http://a.b }"',
        'DisplayHelp "P_Inspirations_Small_Re_spite_Help"',
      ],
      ['an emptied field', () => ({ description: '' }), '\tDisplayHelp "says \\"hi\\" at http://a.b }"\n', ''],
      ['a field without a line', () => ({ icon: 'a.tga' }), '\tMyList A', '\tIconName             "a.tga"\n\tMyList A'],
      ['a number of an effect', withItem('attribMods', 0, () => ({ scale: 3 })), 'scale 1.50', 'scale 3'],
      ['an effect less', withoutItem('attribMods', 1), SECOND_MODIFIER, '\n'],
    ],
  },
  inherent: {
    text: `Power Inherent.Inherent.Rook's_Rust { ${POWER_LINES}`,
    changes: [
      ['a type', () => ({ effectType: 'Click' }), 'Type kToggle', 'Type kClick'],
      [
        'a text',
        () => ({ displayName: 'My Rust' }),
        'DisplayName "P9000001"',
        'DisplayName "P_Inherent_Rook_s_Rust_Name"',
      ],
      ['an emptied text', () => ({ description: '' }), '\tDisplayHelp "says \\"hi\\" at http://a.b }"\n', ''],
      [
        'a number without a line',
        () => ({ range: 80 }),
        'AttackTypes kMelee_Attack\n',
        'AttackTypes kMelee_Attack\n\tRange                80\n',
      ],
      [
        'an aim',
        () => ({ targetType: 'AoE' }),
        'AttackTypes kMelee_Attack\n',
        'AttackTypes kMelee_Attack\n\tEffectArea           kSphere\n',
      ],
      ['a number of an effect', withItem('attribMods', 0, () => ({ scale: 3 })), 'scale 1.50', 'scale 3'],
      ['an effect less', withoutItem('attribMods', 1), SECOND_MODIFIER, '\n'],
    ],
  },
  incarnate: {
    text: `Power Incarnate.Judge-ment.Ion { ${POWER_LINES}`,
    changes: [
      ['a text', () => ({ displayName: 'My Ion' }), 'DisplayName "P9000001"', 'DisplayName "My Ion"'],
      ['a path', () => ({ powerPath: 'Incarnate.Alpha.Ion' }), 'Incarnate.Judge-ment.Ion', 'Incarnate.Alpha.Ion'],
      ['an emptied field', withField('AttackTypes', ''), '\tAttackTypes kMelee_Attack\n', ''],
      ['a field without a line', withField('Range', 80), 'Accuracy -1\n', 'Accuracy -1\n\tRange                80\n'],
      ...MODIFIER_CHANGES,
    ],
  },
  salvage: {
    text: SALVAGE,
    changes: [
      ['a name', () => ({ Name: 'S_Gold' }), 'name S_Ore', 'name S_Gold'],
      ['a text', () => ({ DisplayName: 'Gold' }), 'DisplayName "P9000001"', 'DisplayName "Gold"'],
      ['an emptied field', () => ({ Rarity: '' }), '\tRarity Epic // theirs\n', ''],
      [
        'a field without a line',
        () => ({ Icon: 'a.tga' }),
        'Rarity Epic // theirs\n',
        'Rarity Epic // theirs\n\tIcon a.tga\n',
      ],
    ],
  },
  recipe: {
    text: RECIPE,
    changes: [
      ['a name', () => ({ Name: 'R_Axe' }), '"R_Sword"', 'R_Axe'],
      ['a number', () => ({ Level: '12' }), 'level 0010', 'level 12'],
      ['an emptied field', () => ({ Level: '' }), '\tlevel 0010\n', ''],
      ['a component', withItem('SalvageComponents', 1, () => ({ amount: 5 })), '3 S_Coal', '5 S_Coal'],
      ['a component less', withoutItem('SalvageComponents', 0), '\tSalvageComponent 1 S_Ore // one\n', ''],
      [
        'a component more',
        withNewItem('SalvageComponents', { amount: 2, salvage: 'S_Gold' }),
        '3 S_Coal\n',
        '3 S_Coal\n\tSalvageComponent 2 S_Gold\n',
      ],
    ],
  },
  npc: {
    text: NPC,
    changes: [
      ['a name', () => ({ name: 'Mira' }), 'NPCDef "Old Reese"', 'NPCDef "Mira"'],
      ['a text', () => ({ displayName: 'Mira' }), 'DisplayName P9000001', 'DisplayName "Mira"'],
      [
        'a number without a line',
        () => ({ level: 5 }),
        'Class Class_Boss\n',
        'Class Class_Boss\n\tLevel           5\n',
      ],
      ['an emptied field', () => ({ className: '' }), '\tClass Class_Boss\n', ''],
      ['a note that has a line', () => ({ ai: 'PL_Patrol' }), 'AI PL_Wander', 'AI PL_Patrol'],
      ['a costume', () => ({ costume: 'Cop' }), 'EntTypeFile "Male_01"', 'EntTypeFile "Cop"'],
    ],
  },
  animation: {
    text: EFFECT_FILE,
    changes: [
      ['a number', withField('FramesBeforeHit', 20), 'FramesBeforeHit 0015', 'FramesBeforeHit 20'],
      ['a flag', withField('AttackBits', ['ANIM_SLOW']), 'ANIM_COMBAT, ANIM_QUICK', 'ANIM_SLOW'],
      ['an emptied field', withField('AttackFX', ''), 'AttackFX "POWERS\\Bolt.fx"\n', ''],
      [
        'a field without a line',
        withField('AttackFrames', 35),
        'FramesBeforeHit 0015 // half\n',
        'FramesBeforeHit 0015 // half\n\tAttackFrames            35\n',
      ],
    ],
  },
  powerset: {
    text: `Power "Blaster_Ranged.X-Ray__Blast.Rook's_Bolt" // tier 1\n{ ${POWER_LINES}`,
    beside: `PowerSet Blaster_Ranged.X-Ray__Blast // mine\n{\n\tPowers "Blaster_Ranged.X-Ray__Blast.Rook's_Bolt" // first\n\tAvailable 3\n}\n`,
    changes: [
      ['a number', ofPower(() => ({ rechargeTime: 8 })), 'Recharge 0012 // seconds', 'Recharge 8 // seconds'],
      [
        'a text',
        ofPower(() => ({ displayName: 'My Bolt', ...asTyped('displayName', 'My Bolt') })),
        'DisplayName "P9000001"',
        'DisplayName "P_Blaster_Ranged_X_Ray_Blast_Rook_s_Bolt_Name"',
      ],
      ['an emptied field', ofPower(() => ({ attackTypes: '' })), '\tAttackTypes kMelee_Attack\n', ''],
      [
        'an emptied text',
        ofPower(() => ({ displayHelp: '', ...asTyped('displayHelp', '') })),
        '\tDisplayHelp "says \\"hi\\" at http://a.b }"\n',
        '',
      ],
      [
        'a field without a line',
        ofPower(() => ({ range: 80 })),
        'AttackTypes kMelee_Attack\n',
        'AttackTypes kMelee_Attack\n\tRange                80\n',
      ],
      ...MODIFIER_CHANGES.map(([what, change, from, to]): Change => [what, ofPower(change), from, to]),
    ],
  },
  archetype: {
    text: CLASS,
    changes: [
      ['a text', () => ({ displayName: 'Tidecaller' }), '"P9000001"', '"P_Class_X_Rust_Name"'],
      ['an emptied text', () => ({ displayHelp: '' }), '\tDisplayHelp "says }"\n', ''],
      ['an emptied field', () => ({ icon: '' }), '\ticon a.tga // theirs\n', ''],
      [
        'a field without a line',
        () => ({ allowedOrigins: 'Magic' }),
        'MyList B\n',
        'MyList B\n\tAllowedOrigins\tMagic\n',
      ],
      [
        'a number of a table',
        () => ({ statOverrides: { attribBase: { HitPoints: 7 }, attribMaxTable: {} } }),
        'HitPoints 0100',
        'HitPoints 7.0000',
      ],
    ],
  },
}
