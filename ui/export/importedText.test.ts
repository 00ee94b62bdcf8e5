/*
 * Tests that an imported text survives the way into a record and out again: the same when nothing
 * is edited, and altered only where an edit requires it. A text goes through the parser of its
 * suite and createImportEntity into a record, makeFiles or a serializer writes it, and the result
 * is compared with the source. The first tests run over the shared samples, some with two saves in
 * between to show that stored text doesn't drift. The later ones bring their own texts for
 * merging, message tables, powerset lists and enhancement sets.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { definitionsOf } from '#ui/defs/definitions.ts'
import { serializeBoostSet } from '#ui/defs/enhancements/boostSetText.ts'
import { serializeEnhancementPower } from '#ui/defs/enhancements/enhancementPowerText.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { findSourceBlock } from '#ui/defs/text/sourceBlocks.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { CONTENT_READERS } from '#ui/records/contentReaders.ts'
import { asTyped } from '#ui/records/displayTexts.ts'
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { EXAMPLE_SUITES } from '#ui/reference/examples/exampleSuites.ts'
import { readTogether } from '#ui/reference/examples/readTogether.ts'
import { createPowersetSeed } from '#ui/reference/powersets/powersetSeed.ts'
import { servePageData } from '#ui/reference/testPageData.ts'
import { IMPORTED_SAMPLES, type ImportedExample } from './importedSamples.ts'
import { makeFiles } from './makeFiles.ts'
import { buildDeployabilityReport } from './report/buildDeployabilityReport.ts'
import { storedTextOf } from './storedText.ts'

// Records are saved to storage, so what one test stores must not reach the next.
beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockReturnValue()
})

const KINDS = Object.keys(IMPORTED_SAMPLES) as ImportedExample[]
const sampleOf = (key: ImportedExample) => IMPORTED_SAMPLES[key]

/** The block in the files of a record, whatever stands around it; of a file without blocks the whole. */
function writtenBlock(key: ImportedExample, record: object): string {
  // A record that yields no file gives '', which fails the comparison with the sample.
  const content = makeFiles(EXAMPLE_SUITES[key].kind, record)?.files[0]?.content ?? ''
  // The keyword ends at the first character that isn't a letter, digit or underscore:
  // 'DetailRecipe' stops at its tab. The animation sample starts with a slash, so its keyword is
  // '' and the pattern matches at 0, which keeps the whole file.
  const [keyword = ''] = sampleOf(key).text.split(/\W/, 1)
  // search gives -1 for a missing keyword, and slice(-1) would leave just the last character; with
  // 0 the failure shows the whole content.
  return content.slice(Math.max(content.search(new RegExp(`^${keyword}`, 'im')), 0)).trimEnd()
}

async function importSample(key: ImportedExample) {
  const { text: block, beside = '' } = sampleOf(key)
  const suite = EXAMPLE_SUITES[key]
  // Both texts are read as one file, with the set in front of its power. expect.fail throws, so
  // read is not null afterwards.
  const read = readTogether(suite, [{ name: '', text: beside + block }], null, '') ?? expect.fail('nothing read')
  return suite.createImportEntity(read.parsed, read.source.defs)
}

/**
 * Writes the files and stores their text with the record, so that the next makeFiles has that
 * stored text to work from. The record needs the id that it got on import.
 */
async function saved(key: ImportedExample, record: { id: string }) {
  const { kind } = EXAMPLE_SUITES[key]
  const { storedAs } = CONTENT_KINDS[kind]
  const files = makeFiles(kind, record)?.files ?? []
  return storageManager.update(storedAs, record.id, { ...record, ...storedTextOf(kind, files) })
}

// The second save starts from what the first one stored, so a loss that shows only in rewritten
// text is caught too.
test.each(KINDS)('%s: what comes in goes out letter by letter, and so it does after two saves', async key => {
  const { text } = sampleOf(key)
  const record = await importSample(key)
  expect(writtenBlock(key, record)).toBe(text)
  expect(writtenBlock(key, await saved(key, await saved(key, record)))).toBe(text)
})

test.each(KINDS.filter(key => sampleOf(key).text.startsWith('Power')))(
  '%s: every file calls a power what its own text calls it',
  async key => {
    // Takes the path with or without its quote: 'Power Inherent.Inherent.Rook's_Rust {' gives
    // Inherent.Inherent.Rook's_Rust.
    const path = /^Power "?([^\s"]+)/.exec(sampleOf(key).text)?.[1] ?? expect.fail('no name')
    const record = await importSample(key)
    const { kind } = EXAMPLE_SUITES[key]
    // The first file holds the blocks of the powers, the second lists them by path.
    const [, powersets] = makeFiles(kind, record)?.files ?? []
    // The quote or space demanded behind the path keeps a longer name from passing.
    expect(powersets?.content).toMatch(new RegExp(`^\\s*Powers\\s+"?${path}["\\s]`, 'm'))
    expect(definitionsOf(kind, record).map(defined => defined.path)).toContain(path)
  },
)

test.each(KINDS)('%s: what came in blocks no export, whatever is wrong with it', async key => {
  const { kind } = EXAMPLE_SUITES[key]
  const { issues } = buildDeployabilityReport(kind, await importSample(key))
  // Issues of other degrees are let through; a critical one would block the export.
  expect(issues.critical).toEqual([])
})

// One case for each change, so a failure names both the kind and the edit.
test.each(KINDS.flatMap(key => sampleOf(key).changes.map(change => [key, ...change] as const)))(
  '%s: a changed record changes what it has to and no more: %s',
  async (key, _, change, from, to) => {
    const { text } = sampleOf(key)
    const record = await importSample(key)
    // The change gets a copy and returns only what differs; the rest, including the id that saving
    // needs, comes from the import.
    const changed = { ...record, ...change({ ...record }) }
    // A function's result is inserted as it is, while a replacement string would give $ signs a
    // special meaning.
    const expected = text.replace(from, () => to)
    // Fails when from doesn't occur in the sample, where the case would otherwise expect an
    // unchanged text.
    expect(expected).not.toBe(text)
    expect(writtenBlock(key, changed)).toBe(expected)
    expect(writtenBlock(key, await saved(key, await saved(key, changed)))).toBe(expected)
  },
)

test('exported over the file that it came from, one changed number is one changed line', async () => {
  const { text } = sampleOf('temporary')
  // The power stands between two others and the lines end in \r\n. Both must outlast the merge, so
  // the expected result is this very file with 0012 replaced by 8.
  const file = `Power A.B.First\n{\n}\n\n${text}\n\n// The last\nPower A.B.Last\n{\n}\n`.replaceAll('\n', '\r\n')
  const { parser, createImportEntity } = EXAMPLE_SUITES.temporary
  const record = await createImportEntity(parser(file, 'EMP-Glove') ?? expect.fail('nothing read'), file)
  const [{ filename, content } = expect.fail('no file')] =
    makeFiles('TemporaryPower', { ...record, rechargeTime: 8 })?.files ?? []
  expect(mergeIntoFile(filename, file, content, () => true)).toBe(file.replace('0012', '8'))
})

test('a class file leaves with its comments, and a class of several with its own text', async () => {
  const { parser, createImportEntity } = EXAMPLE_SUITES.archetype
  const contentOf = async (text: string) => {
    const record = await createImportEntity(parser(text, 'X-Rust') ?? expect.fail('nothing read'), text)
    return makeFiles('Archetype', record)?.files[0]?.content
  }
  const { text } = sampleOf('archetype')
  const file = `// By somebody\n\n${text} // The end`
  expect(await contentOf(file)).toBe(`// Generated by Tessmark\n${file}`)
  // The next text brings in a class of the same name, so it starts with new storage. Of its two
  // classes only the one asked for is written.
  openTestStorage()
  expect(await contentOf(`${text.replace('X-Rust', 'Moss')}\n${text}`)).toBe(`// Generated by Tessmark\n${text}`)
})

test('a path keeps its letter case until the power is renamed', async () => {
  const text = 'Power inherent.inherent.rust\n{\n}'
  const { parser, createImportEntity } = EXAMPLE_SUITES.inherent
  const record = await createImportEntity(parser(text) ?? expect.fail('nothing read'), text)
  expect(writtenBlock('inherent', record)).toBe(text)
  // A new name has the path built again in the usual capitals, so inherent.inherent becomes
  // Inherent.Inherent.
  expect(writtenBlock('inherent', { ...record, name: 'Rust' })).toContain('Power Inherent.Inherent.Rust\n')
})

/**
 * Takes the last file as the message table and cuts it after the [en-us] line. [^] matches line
 * breaks too, which a dot would not.
 */
const tableOf = (kind: 'InherentPower' | 'Powerset', record: object) =>
  makeFiles(kind, record)
    ?.files.at(-1)
    ?.content.replace(/^[^]*\[en-us\]\n/, '')

test('a definition that came in without its table explains its own keys, and leaves those of others alone', async () => {
  const text = `Power Inherent.Inherent.Rust
{
	DisplayName "P_Inherent_Rust_Name"
	DisplayShortHelp "P_MyServer_Rust_ShortHelp"
	DisplayHelp "P_Inherent_Rust_Help"
	AttribMod
	{
		DisplayAttackerHit "P_MyServer_Rust_AttackerHit"
	}
}`
  const { parser, createImportEntity } = EXAMPLE_SUITES.inherent
  const record = await createImportEntity(parser(text) ?? expect.fail('nothing read'), text)
  // The keys that start with P_Inherent_Rust are the power's own and get lines; the P_MyServer
  // keys get none. No text for the help came in, so the name stands in for it.
  expect(tableOf('InherentPower', record)).toBe('P_Inherent_Rust_Name "Rust"\nP_Inherent_Rust_Help "Rust"\n')
  expect(tableOf('InherentPower', { ...record, name: 'Moss', displayName: 'Moss' })).toBe(
    'P_Inherent_Moss_Name "Moss"\nP_Inherent_Rust_Help "Moss"\n',
  )
})

test("a renamed power of a set that came in without its table doesn't replace its help, nor the names of others", async () => {
  const power = (name: string) =>
    `Power Mine_Ranged.Rust.${name}\n{\n\tDisplayName "P_MyServer_${name}_Name"\n\tDisplayHelp "P_MyServer_${name}_Help"\n}\n`
  const text = `PowerSet Mine_Ranged.Rust\n{\n\tDisplayName "P_MyServer_Rust_Name"\n}\n${power('Hook')}${power('Jab')}`
  const { parser, createImportEntity } = EXAMPLE_SUITES.powerset
  const record = await createImportEntity(parser(text) ?? expect.fail('nothing read'), text)
  const [hook, jab] = CONTENT_READERS.Powerset(record).powers
  const powers = [{ ...hook, displayName: 'Left Hook', ...asTyped('displayName', 'Left Hook') }, jab]
  // Jab and both helps still point to P_MyServer keys. Lines for those would put made-up texts in
  // place of the ones that the server has, so only the category and the new name are listed.
  expect(tableOf('Powerset', { ...record, powers })).toBe(
    'P_Mine_Ranged_Name "Mine Ranged"\nP_Mine_Ranged_Rust_Hook_Name "Left Hook"\n',
  )
})

test('a name that stands in the header too is changed in both places', async () => {
  const text = 'Salvage "S_Ore" {\n\tName S_Ore\n}'
  const { parser, createImportEntity } = EXAMPLE_SUITES.salvage
  const record = await createImportEntity(parser(text) ?? expect.fail('nothing read'), text)
  expect(writtenBlock('salvage', record)).toBe(text)
  // The header and the Name line have to agree, hence replaceAll.
  expect(writtenBlock('salvage', { ...record, Name: 'S_Gold' })).toBe(text.replaceAll('S_Ore', 'S_Gold'))
})

test('a power of a copied stock set is the same but for its place and the key of its name', async () => {
  // The page data has to be served before the catalog is loaded, and the seed is made after both.
  servePageData()
  await loadArchetypeCatalog()
  const set = await createPowersetSeed({
    archetype: 'Blaster',
    slot: 'Secondary',
    mode: 'template',
    displayName: 'My Tools',
    internalName: 'My_Tools',
    reference: 'Blaster_Support.Gadgets',
  })
  const powers = makeFiles('Powerset', set)?.files[0]?.content ?? ''
  // Compares the whole block, so a field that the copy adds, drops or reorders fails here. The
  // path and the name key are built from the new set, not from Gadgets.
  expect(findSourceBlock(powers, 'Power', `${set.powersetPath}.Targeting_Drone`))
    .toBe(`Power ${set.powersetPath}.Targeting_Drone
{
	Name                 "Targeting_Drone"
	DisplayName          "P_${set.categoryKey}_My_Tools_Targeting_Drone_Name"
	Type                 kToggle
	EntsAffected         kCaster
	EntsAutoHit          kCaster
	ActivatePeriod       0.5

	AttribMod
	{
		Attrib             kToHit
		Type               kDuration
		Scale              0
		Duration           0.75
	}
}`)
})

/**
 * Available and Odd belong to the Powers line above them, so an edit has to find the right group:
 * 0003 is the level of Wave and 3 that of Storm.
 */
const SET = `PowerSet Blaster_Ranged.Rust_Blast { // theirs
	DisplayName "P9000001"
	MyList A
	MyList B

	Powers Blaster_Ranged.Rust_Blast.X-Bolt
	Available 0

	Powers "Blaster_Ranged.Rust_Blast.Wave" // second
	Available 0003
	Odd 1

	Powers Blaster_Ranged.Rust_Blast.Storm
	Available 3

	Words "two words"
}`

/**
 * A group without the blank lines around it. Taking it out leaves both of them, and swapping it
 * with STORM keeps one in between.
 */
const WAVE = '\tPowers "Blaster_Ranged.Rust_Blast.Wave" // second\n\tAvailable 0003\n\tOdd 1\n'
const STORM = '\tPowers Blaster_Ranged.Rust_Blast.Storm\n\tAvailable 3\n'

type Listed = Record<string, unknown> & { powers: { name: string }[] }

test.each<[string, (set: Listed) => object, string, string]>([
  ['nothing', () => ({}), '', ''],
  [
    'a level',
    ({ powers }) => ({ powers: powers.map(power => (power.name === 'Wave' ? { ...power, unlockLevel: 7 } : power)) }),
    'Available 0003',
    'Available 7',
  ],
  ['a power less', ({ powers }) => ({ powers: powers.filter(({ name }) => name !== 'Wave') }), WAVE, ''],
  [
    'a level of a power that has moved',
    ({ powers: [bolt, wave, storm] }) => ({ powers: [bolt, storm, { ...wave, unlockLevel: 7 }] }),
    `${WAVE}\n${STORM}`,
    `${STORM}\n${WAVE.replace('0003', '7')}`,
  ],
  [
    'a help',
    () => ({ displayHelp: 'Rusts.', displayHelpRaw: 'Rusts.' }),
    'MyList A',
    'DisplayHelp      "P_Blaster_Ranged_Rust_Blast_Help"\n\tMyList A',
  ],
  ['an icon', () => ({ icon: 'a.ico' }), 'MyList A', 'IconName         "a.ico"\n\tMyList A'],
])('the list of a powerset keeps its lines as well: %s', async (_, change, from, to) => {
  const { parser, createImportEntity } = EXAMPLE_SUITES.powerset
  const set = await createImportEntity(parser(SET) ?? expect.fail('nothing read'), SET)
  // The empty list only satisfies the type; the powers of the set are spread after it and win.
  const changed = { ...set, ...change({ powers: [], ...set }) }
  const [powers, list] = makeFiles('Powerset', changed)?.files ?? []
  const content = list?.content ?? ''
  // The list names its powers without giving their blocks, yet each gets one under the name it has
  // there, hyphen included.
  expect(powers?.content).toContain('Power Blaster_Ranged.Rust_Blast.X-Bolt\n')
  expect(content.slice(content.search(/^PowerSet\b/m)).trimEnd()).toBe(SET.replace(from, () => to))
})

test('a set with its powers inside keeps the rest of its block, and takes nothing of theirs', async () => {
  const power = 'Power Blaster_Ranged.Rust_Blast.Bolt {\n\t\tDisplayName "P9000002"\n\t\tDisplayHelp "Its own"\n\t}'
  // Lacks the closing brace, so that the power can be put inside for the input and the entry
  // appended for the output.
  const rest = `PowerSet Blaster_Ranged.Rust_Blast { // theirs
	DisplayName "P9000001"
	MyList A
	MyList "B"

	Extra { Words "1 }" }
`
  // The imported set has no Powers line for Bolt, so the entry is written with default numbers and
  // in the exporter's own columns.
  const entry = `
	Powers         Blaster_Ranged.Rust_Blast.Bolt
	Available      0
	AIMaxLevel     0
	AIMinRankCon   -9999
	AIMaxRankCon   9999
	MinDifficulty  2
	MaxDifficulty  9999
`
  const text = `${rest.replace('\tExtra', `\t${power}\n\n\tExtra`)}}`
  const { parser, createImportEntity } = EXAMPLE_SUITES.powerset
  const set = await createImportEntity(parser(text) ?? expect.fail('nothing read'), text)
  // P9000001 has no text here, so the name is made from the path: Rust_Blast gives "Rust Blast".
  // The help stays empty because "Its own" belongs to the power inside.
  expect(set).toMatchObject({ displayName: 'Rust Blast', displayHelp: '' })
  const [powers, powersets] = makeFiles('Powerset', set)?.files ?? []
  expect(powers?.content).toContain(`\n\t${power}`)
  // The set's remaining lines stay together, without a gap where the power stood, and the new
  // entry follows them.
  expect(powersets?.content).toContain(`\n${rest}${entry}}\n`)
})

/**
 * 0010 and the quoted "3" have to keep their spelling while other values change, and the include
 * line has to come out as a line, not as what it refers to.
 */
const BOOSTS = `BoostSet Rust { // theirs
	DisplayName "P9000001"
	MinLevel 0010
	Odd A
	Odd B
	include "defs/boostsets/Healing_Powers.powerinc"
	BoostLists { Boosts Boosts.Crafted_Rust_A.Crafted_Rust_A }
	Bonuses
	{
		MinBoosts 2 // two
		MaxBoosts "3"
		AutoPowers Set_Bonus.Set_Bonus.One
		Needs "a b"
	}
	Extra { Words "1 }" }
}`

test.each<[string, (set: BoostSetDraft) => Partial<BoostSetDraft>, string, string]>([
  ['nothing', () => ({}), '', ''],
  ['a name', () => ({ Name: 'Moss' }), 'BoostSet Rust', 'BoostSet Moss'],
  ['a level', () => ({ MinLevel: 12 }), 'MinLevel 0010', 'MinLevel 12'],
  ['a group', () => ({ ConversionGroups: ['ECRare'] }), 'P9000001"\n', 'P9000001"\n\tConversionGroups ECRare\n'],
  [
    'a bonus',
    ({ Bonuses }) => ({ Bonuses: Bonuses.map(bonus => ({ ...bonus, MinBoosts: 1 })) }),
    'MinBoosts 2 // two',
    'MinBoosts 1 // two',
  ],
])('an imported enhancement set goes out as it came, but for %s', async (_, change, from, to) => {
  const { parser, createImportEntity } = EXAMPLE_SUITES.enhancement
  const stored = await createImportEntity(parser(BOOSTS) ?? expect.fail('nothing read'), BOOSTS)
  const { boostSet } = CONTENT_READERS.EnhancementSet(stored)
  const text = serializeBoostSet({ ...boostSet, ...change(boostSet) })
  // Skips whatever the serializer writes before the block.
  expect(text.slice(text.indexOf('BoostSet')).trimEnd()).toBe(BOOSTS.replace(from, () => to))
})

test('a comment behind the keyword of an enhancement set is not its name', async () => {
  // The header has no name, just a comment where one could stand; the name is in the Name line,
  // and a new one must go there.
  const text = 'BoostSet // theirs\n{\n\tName Rust\n}'
  const { parser, createImportEntity } = EXAMPLE_SUITES.enhancement
  const stored = await createImportEntity(parser(text) ?? expect.fail('nothing read'), text)
  const { boostSet } = CONTENT_READERS.EnhancementSet(stored)
  expect(serializeBoostSet({ ...boostSet, Name: 'Moss' })).toContain(text.replace('Rust', 'Moss'))
})

/**
 * Keywords are in lower case, and 07 and 1.50 have zeros that a number would drop.
 */
const BOOST = `power Boosts.Crafted_Rust_A.Crafted_Rust_A { // theirs
	Name "Crafted_Rust_A"
	DisplayName "P9000002"
	Odd A
	Odd B
	minslotlevel 07
	AttribMod {
		Attrib kHeal // most
		Scale 1.50
		Suppress kA
	}
}`

test.each<[string, Partial<EnhancementDraft>, string, string]>([
  ['nothing', {}, '', ''],
  ['a level', { MinSlotLevel: 9 }, 'minslotlevel 07', 'minslotlevel 9'],
  ['an icon', { IconName: 'a.tga' }, 'minslotlevel 07\n', 'minslotlevel 07\n\tIconName             "a.tga"\n'],
])('so do its enhancements, but for %s', async (_, change, from, to) => {
  // The enhancement is read along with the set, whose BoostLists line names it, and is then found
  // among the enhancements of that set.
  const files = [{ name: '', text: `${BOOSTS}\n${BOOST}\n` }]
  const read = readTogether(EXAMPLE_SUITES.enhancement, files, null, '') ?? expect.fail('nothing read')
  const stored = await EXAMPLE_SUITES.enhancement.createImportEntity(read.parsed, read.source.defs)
  const [enhancement = expect.fail('no enhancement')] = CONTENT_READERS.EnhancementSet(stored).enhancements
  // Only the fields of the change differ from the import. A new IconName goes behind the last
  // plain field, ahead of the AttribMod block.
  expect(serializeEnhancementPower({ ...enhancement, ...change }).trimEnd()).toBe(BOOST.replace(from, () => to))
})
