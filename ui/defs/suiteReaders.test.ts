/*
 * Feeds short definitions to the readers of powers, inspirations, NPCs and animations and checks
 * the records they give. Several tests pass such a record on to a writer, to show what survives
 * the way back into a definition. Most tables use `toMatchObject`, which looks at the named fields
 * alone, so a case says nothing about the rest of its record.
 */
import { expect, test } from 'vitest'
import { normalizeIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { parseAnimationSource } from './animations/readAnimation.ts'
import { buildIncarnateExports, serializeIncarnatePowersFile } from './incarnates/incarnatePowerFiles.ts'
import { parseIncarnatePowerDef } from './incarnates/readIncarnatePower.ts'
import { buildInherentPowerExports } from './inherent-powers/inherentPowerFiles.ts'
import { parseInherentPowerDef } from './inherent-powers/readInherentPower.ts'
import { buildInspirationExports } from './inspirations/inspirationFiles.ts'
import { parseInspirationDef } from './inspirations/readInspiration.ts'
import { parseNpcDef } from './npcs/readNpc.ts'
import { serializePowerBlock } from './powersets/powerBlock.ts'
import { parsePowersFile } from './powersets/readPower.ts'
import { parseTemporaryPowerDef } from './temporary-powers/readTemporaryPower.ts'
import { buildTemporaryPowerExports } from './temporary-powers/temporaryPowerFiles.ts'

/**
 * Builds a power block from its lines, each set in by one tab: `power('A.B.C', 'Range 5')` gives
 * `Power A.B.C`, `{`, a tab with `Range 5`, and `}`. A string that itself spans lines gets the tab
 * before its first line alone.
 */
const power = (path: string, ...lines: string[]) => `Power ${path}\n{\n\t${lines.join('\n\t')}\n}`

const GLOVE = 'Temporary_Powers.Temporary_Powers.EMP_Glove'

// A number without a line, or with a word such as `much` in its place, is null, and a text without
// a line is empty. A written 0 must stay distinct from both. The case with an effect guards
// against taking `Duration 10` from the modifier as the duration of the power.
test.each([
  ['the name is the whole path', ['Icon a.tga'], { name: GLOVE, displayName: GLOVE, icon: 'a.tga' }],
  ['a written 0 stays one', ['Range 0', 'NumCharges 0'], { range: 0, charges: 0 }],
  [
    'what no line says',
    ['Accuracy much'],
    { range: null, charges: null, effectType: '', boostsAllowed: '', accuracy: null },
  ],
  [
    'an effect ends without the power',
    ['AttribMod', '{', 'Duration 10', 'Range 5', '}'],
    { duration: null, range: null, attribMods: [{ fields: { Duration: 10, Range: 5 } }] },
  ],
  ['what its files hold beyond the form', ['ActivateRequires a b ||', 'UsageTime 5'], { activateRequires: 'a b ||' }],
  ['escaped quotes are quotes', ['DisplayName "The \\"Glove\\""'], { displayName: 'The "Glove"' }],
])('temporary power: %s', (_, lines, expected) => {
  expect(parseTemporaryPowerDef(power(GLOVE, ...lines))).toMatchObject(expected)
})

// Each entry reads a text and builds files from the result, so calling it on its own output makes
// a second round trip.
test.each([
  ['temporary power', (text: string) => buildTemporaryPowerExports(parseTemporaryPowerDef(text) ?? {})],
  ['inherent power', (text: string) => buildInherentPowerExports(parseInherentPowerDef(text) ?? {})],
  ['inspiration', (text: string) => buildInspirationExports(parseInspirationDef(text) ?? {})],
])('what an imported %s has no field for goes back into its file', (_, writeAgain) => {
  // `ModesDisallowed` is kept out of this list, because its written line may hold more words than
  // the imported one. It has a looser check below.
  const lines = ['CastThroughStun kTrue', 'Cancelable True', 'ActivatePeriod 2', 'Groups "a b"', 'EffectArea kMap']
  const effect = 'AttribMod\n\t{\n\t\tScale 4\n\t}'
  const [first] = writeAgain(power('A.B.C', ...lines, 'ModesDisallowed kNoNukes', effect))
  // The second pass reads what the first one wrote, so a line that the writer puts in a form its
  // reader misses shows up too.
  const [{ content } = { content: '' }] = writeAgain(first?.content ?? '')
  // The writers pad keys into a column, so runs of spaces shrink to one and the tabs at the start
  // go before lines are compared.
  const written = content.split('\n').map(line => line.trim().replace(/ +/g, ' '))
  expect(written).toEqual(expect.arrayContaining([...lines, 'Scale 4']))
  expect(content).toMatch(/ModesDisallowed .*kNoNukes/)
  // A writer may have a usual period of its own. The imported 2 must take its place and not stand
  // beside it.
  expect(content.match(/ActivatePeriod/g)).toHaveLength(1)
})

test.each([
  ['a power of a powerset', (text: string) => serializePowerBlock('A', 'B', parsePowersFile(text)[0] ?? {})],
  ['an incarnate power', (text: string) => serializeIncarnatePowersFile(parseIncarnatePowerDef(text) ?? {}).content],
  [
    'an inherent power',
    (text: string) => buildInherentPowerExports(parseInherentPowerDef(text) ?? {})[0]?.content ?? '',
  ],
])('a block that is no modifier stays in %s', (_, writeAgain) => {
  // The inner `AttribMod` is part of `Var Foo`. Taking it for a modifier of the power would tear
  // the block apart.
  const block = 'Var Foo\n\t{\n\t\tAttribMod\n\t\t{\n\t\t\tIndex 0\n\t\t}\n\t}'
  // Line breaks become `\r\n` here, while the expected block below has `\n`.
  const text = power('A.B.C', 'AttribMod', '{', 'Scale 1', '}', block, 'Range 5').replaceAll('\n', '\r\n')
  const written = writeAgain(writeAgain(text))
  expect(written).toContain(`\t${block}\n`)
  // Each word must appear once and in this order, so the modifier is neither lost nor doubled and
  // the block follows it.
  expect(written.match(/Var|Index|Scale/g)).toEqual(['Scale', 'Var', 'Index'])
})

test.each([
  [
    'temporary',
    (text: string) => buildTemporaryPowerExports({ ...parseTemporaryPowerDef(text), defFileContent: text }),
  ],
  ['incarnate', (text: string) => buildIncarnateExports({ ...parseIncarnatePowerDef(text) })],
])('an imported %s power says which texts the game has for it', (_, build) => {
  // One key stands on a line of the power and the other inside its modifier, so both places have
  // to be searched.
  const [file] = build(power('Incarnate.Alpha.Ion', 'DisplayName "P9000001"', 'AttribMod\n{\nHit "P9000002"\n}'))
  expect(file?.inheritedPStrings).toEqual(['P9000001', 'P9000002'])
})

test('other lines of an inspiration go with its own effects', () => {
  const imported = parseInspirationDef(power('Inspirations.Small.C', 'CastThroughStun kTrue'))
  // Reading gives `custom` as the effect type. Once `healing` replaces it, the line carried from
  // the import is left out.
  const [file] = buildInspirationExports({ ...imported, effectTypes: ['healing'] })
  expect(file?.content).not.toContain('CastThroughStun')
})

test('a power is found by its path, in any letter case, or by its own name', () => {
  const text = `${power('A.B.First', 'Range 1')}\n${power(GLOVE, 'Range 2')}`
  // The four names are the whole path in lower case, the last part of the path, no name, and a
  // piece of the last part. They give the second power twice, then the first power, then none,
  // because `Glove` alone does not equal `EMP_Glove`.
  const found = [GLOVE.toLowerCase(), 'emp_glove', null, 'Glove'].map(name => parseTemporaryPowerDef(text, name)?.range)
  expect(found).toEqual([2, 2, 1, undefined])
  // The record takes the spelling of the text, not that of the search.
  expect(parseTemporaryPowerDef(text, GLOVE.toUpperCase())?.name).toBe(GLOVE)
})

// These cases separate what belongs to the power from what its modifiers say, and texts from
// message keys. `Type kMagnitude` inside a modifier must not change the type of the power.
// `P506517197` as a display name gives way to the end of the path, so `Quick_Recovery` is shown as
// `Quick Recovery`.
test.each([
  ['a block without the keyword', 'Inherent.Inherent.Gauntlet\n{\n\tLevel 3\n}', { name: 'Gauntlet', level: 3 }],
  [
    'its own type is no effect type, and is still written back',
    power('Inherent.Inherent.Rust', 'Type kClick', 'AttribMod', '{', 'Type kMagnitude', '}'),
    { name: 'Rust', effectType: '', powerType: 'kClick' },
  ],
  [
    'a message key is not shown as a name',
    power('Inherent.Inherent.Quick_Recovery', 'DisplayName "P506517197"', 'ShortHelp "P2688940594"'),
    { displayName: 'Quick Recovery', description: '' },
  ],
  [
    'its own help is read, and no limit of targets is made up',
    power('A.B.C', 'DisplayHelp "Heals all."', 'EffectArea kSphere'),
    { description: 'Heals all.', targetType: 'AoE', maxTargets: null },
  ],
  [
    'a stock message of a modifier is left to the game',
    power('A.B.C', 'AttribMod', '{', 'DisplayVictimHit "P506517197"', 'Odd 1', 'Suppress A', 'Suppress B', '}'),
    { attribMods: [{ displayVictimHitKey: null, extraFields: { Odd: 1 }, suppress: ['A', 'B'], stackType: null }] },
  ],
])('inherent power: %s', (_, text, expected) => {
  expect(parseInherentPowerDef(text)).toMatchObject(expected)
})

// The middle part of the path is either a tier or a set. `Medium` gives the tier and leaves the
// set empty, while `Lab` is no tier, so it becomes the set and the tier is `Small`. A path of one
// part gives `Small` and no set.
test.each([
  ['a stock set follows from the tier', 'Inspirations.Medium.Respite', 'Target kSelf', 'Medium', '', 'Self'],
  ['a set of its own', 'Inspirations.Lab.Tonic', 'Target kFriend', 'Small', 'Lab', 'Ally'],
  ['a name without a set', 'Tonic', 'Target kMyAllyGroup', 'Small', '', 'Ally'],
])('inspiration: %s', (_, path, line, tier, setName, targetType) => {
  expect(parseInspirationDef(power(path, line))).toMatchObject({ tier, setName, targetType, effectTypes: ['custom'] })
})

test('the modifiers of an inspiration hold what is written, and nothing for the rest', () => {
  // The second `chance`, in lower case, must not replace the 0.25 above it. `True` is expected as
  // `kTrue`, the word that the record keeps for a flag.
  const text = power(
    'Inspirations.Small.Respite',
    'AttribMod\n{\nChance 0.25\nDuration 0\nAllowStrength True\nchance 1\n}',
    'AttribMod\n{\nTable Melee_Heal\n}',
  )
  // `Duration 0` stays 0, whereas the second modifier has no such line and gets null.
  expect(parseInspirationDef(text)?.attribMods).toMatchObject([
    { chance: 0.25, duration: 0, allowStrength: 'kTrue', table: '', stackType: '' },
    { chance: null, duration: null, allowStrength: '', table: 'Melee_Heal' },
  ])
})

// `NPCDef B` is chosen although `NPC A` stands before it. A costume block without `EntTypeFile`
// gives an empty costume, not the text of the block. With `SpawnY` alone, the other two
// coordinates are 0.
test.each([
  ['the costume is a block', 'NPC "Reese"\n{\n\tCostume\n\t{\n\t\tScale 1\n\t}\n}', { name: 'Reese', costume: '' }],
  ['the block names its costume', 'NPC A\n{\nCostume\n{\nEntTypeFile "Cop"\n}\n}', { costume: 'Cop' }],
  [
    'the longer keyword goes first',
    'NPC A { X 1 }\nNPCDef B\n{\nCostume b.costume\n}',
    { name: 'B', costume: 'b.costume' },
  ],
  ['a level of 0', 'NPC A\n{\nLevel 0\nSpawnY -2.5\n}', { level: 0, spawnLocation: { x: 0, y: -2.5, z: 0 } }],
])('NPC: %s', (_, text, expected) => {
  expect(parseNpcDef(text)).toMatchObject(expected)
})

// Both cases have the same `SlotKey Lore` line. A path of three parts overrules it with its middle
// part, and a path of one part lets it count.
test.each([
  ['the slot stands in the path', 'Incarnate.Judgement.Ion', 'SlotKey Lore', 'Judgement', 'Ion'],
  ['a short path leaves it to a line', 'Ion', 'SlotKey Lore', 'Lore', 'Ion'],
])('incarnate power: %s', (_, path, line, slotKey, displayName) => {
  expect(parseIncarnatePowerDef(power(path, line))).toMatchObject({ powerPath: path, slotKey, displayName, tier: 1 })
})

test('an imported incarnate power takes no default values when it is stored', () => {
  const text = `${power('Incarnate.Alpha.Cardiac', 'DisplayName "P9000078"', 'Type kGlobalBoost')}\n`
  const stored = normalizeIncarnatePower(parseIncarnatePowerDef(text), { id: 'a', now: '' })
  // The whole text is compared, so a default taken on while storing would show as an extra line.
  // The `Name` line comes from the path, as the input has none.
  expect(serializeIncarnatePowersFile(stored).content).toBe(`// Generated by Tessmark

Power Incarnate.Alpha.Cardiac
{
	Name                 "Cardiac"
	DisplayName          "P9000078"
	Type                 kGlobalBoost
}
`)
})

test('a copy of an imported incarnate power has its own name', () => {
  const parsed = parseIncarnatePowerDef(power('Incarnate.Alpha.Ion', 'Name "Ion"', 'DisplayName "Ion"'))
  const copy = { ...parsed, powerPath: 'Incarnate.Alpha.Ion_Copy', displayName: 'Ion Copy' }
  // The imported `Name "Ion"` must not stick to the copy. The written name follows the changed
  // path and ends in `Ion_Copy`.
  expect(serializeIncarnatePowersFile(copy).content).toMatch(/Name +"Ion_Copy"\n\tDisplayName +"Ion Copy"/)
})

/**
 * Both the input and the expected record use this object, so the fields must come back unchanged.
 */
const FIELDS = { ModeBits: ['ANIM_COMBAT'], AttackFrames: 61 }

// The reader accepts JSON, a definition with or without a block, and bare lines of the game. Text
// that opens with a brace but is no valid JSON falls through to the definition reader. Numbers in
// quotes are converted, so `"2.5"` becomes 2.5, and keys get their usual spelling, so `attackbits`
// arrives as `AttackBits`.
test.each([
  ['a JSON list gives its first element', '[{"name":"A","duration":"2.5","looping":1}]', { name: 'A', duration: 2.5 }],
  [
    'the export of the program is read back',
    JSON.stringify({ animation: { name: 'Bolt', displayName: 'Fire Bolt', fields: FIELDS }, formatVersion: 1 }),
    { name: 'Bolt', displayName: 'Fire Bolt', fields: FIELDS },
  ],
  ['broken JSON is a definition', '{\nName Wave\nLooping TRUE\n', { name: 'Wave', looping: true, duration: 1 }],
  ['a whole text without a block', 'Name Wave\nDuration 3', { name: 'Wave', duration: 3, entityType: 'none' }],
  ['a block', 'FX Old { }\nAnimation "Fire Wave"\n{\nPower Blast\n}', { name: 'Fire Wave', power: 'Blast' }],
  [
    'lines of the game',
    '\tattackbits ANIM_COMBAT\n\tHitFX "ENEMYFX\\Void\\Dark_Hit.fx"',
    {
      name: 'ImportedAnimation',
      description: 'Imported from PFX reference • ANIM_COMBAT',
      powerType: 'melee',
      entityType: 'none',
      particleEffects: [{ name: 'ENEMYFX Void Dark Hit', type: 'sprite' }],
      fields: { AttackBits: ['ANIM_COMBAT'], HitFX: 'ENEMYFX\\Void\\Dark_Hit.fx' },
    },
  ],
])('animation: %s', (_, text, expected) => {
  expect(parseAnimationSource(text)).toMatchObject(expected)
})

test('an animation file names its animation', () => {
  const options = { fileName: 'menu\\Powers\\BattleAxe_Backhand.PFX' }
  // The folder and the ending are dropped from the file name. The underscore stays in `name`,
  // which powers refer to, and turns into a space in the name for display.
  expect(parseAnimationSource('ModeBits A', null, options)).toMatchObject({
    name: 'BattleAxe_Backhand',
    displayName: 'BattleAxe Backhand',
    powerType: 'ranged',
    entityType: 'powerset',
  })
  // Blank text gives no record, even though a name and a file name are at hand.
  expect(parseAnimationSource(' \n', 'A', options)).toBeUndefined()
})

// Hyphens, double underscores and an underscore at the end are kept. The run of space, `&` and
// space turns into a single underscore.
test.each([
  ['Fire-Blast.pfx', 'Fire-Blast'],
  ['Fire__Blast_.pfx', 'Fire__Blast_'],
  ['Fire & Ice.pfx', 'Fire_Ice'],
])('the animation from %s leaves as the file that powers name', (fileName, name) => {
  expect(parseAnimationSource('ModeBits A', null, { fileName })?.name).toBe(name)
})
