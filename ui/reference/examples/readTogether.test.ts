/*
 * Checks that what the exporters write can be read back by readTogether and stored without losing
 * anything. Sample records become files through textsOf, readBack finds the entry in them and
 * compares it with its source, and createImportEntity turns the result into a record that can be
 * exported again. Other tests use short handwritten files, to pin down string keys, letter case,
 * comments and the notes about missing files. Sets of enhancements have their own export path and
 * so repeat these steps with their own helpers. Storage is opened anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import { deriveEnhancementAnalyses } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { buildEnhancementExportFiles } from '#ui/defs/enhancements/enhancementFiles.ts'
import { EMPTY_RECIPE_INDEX } from '#ui/defs/enhancements/recipeIndex.ts'
import { EXPORTERS } from '#ui/defs/exporters.ts'
import { readMessageTexts } from '#ui/defs/messages/messageTexts.ts'
import { SAMPLES } from '#ui/defs/samples.ts'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import type { ContentType } from '#ui/records/contentTypes.ts'
import { asTyped } from '#ui/records/displayTexts.ts'
import { addEnhancement } from '#ui/records/enhancements/addEnhancement.ts'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { compareWithSource } from './compareWithSource.ts'
import { EXAMPLE_SUITES } from './exampleSuites.ts'
import { readTogether } from './readTogether.ts'

beforeEach(() => {
  openTestStorage()
  // Replaces the real function, so that warnings stay out of the test output. No test here checks
  // them.
  vi.spyOn(console, 'warn').mockReturnValue()
})

const HEALING = 'defs/boostsets/Healing_Powers.powerinc'

/**
 * Maps the key of an example suite to the content type under which EXPORTERS and SAMPLES hold the
 * same kind. The first test runs for each entry, so a kind added here needs an exporter, a sample
 * and a suite. With satisfies, the values keep their literal types while both sides are still
 * checked.
 */
const KINDS = {
  powerset: 'Powerset',
  archetype: 'Archetype',
  inherent: 'InherentPower',
  temporary: 'TemporaryPower',
  incarnate: 'IncarnatePower',
  inspiration: 'Inspiration',
  npc: 'NPC',
  animation: 'Animation',
  salvage: 'Salvage',
  recipe: 'Recipe',
} as const satisfies Partial<Record<ExampleKey, ContentType>>
type Key = keyof typeof KINDS

/**
 * Exporters take a lookup for the class as their second argument; here it answers with the same
 * sample class whatever is asked. The result has the name and text fields that readTogether
 * expects of a file.
 */
const textsOf = (key: Key, record: object) =>
  EXPORTERS[KINDS[key]](record, () => SAMPLE_STOCK_CLASS).map(({ filename, content }) => ({
    name: filename,
    text: content,
  }))

/**
 * Passes null as the name, so the first entry in the files is taken. The result joins what was
 * found (parsed, source, texts) with the outcome of the comparison (madeUp, missing, moved), which
 * needs the imported record and not only the parsed one.
 */
function readBack(key: Key, files: readonly { name: string; text: string }[]) {
  const found = readTogether(EXAMPLE_SUITES[key], files, null, 'importDialog')
  if (!found) throw new Error('Nothing was found.')
  const record = EXAMPLE_SUITES[key].importOf(found.parsed, found.source.defs)
  return { ...found, ...compareWithSource(KINDS[key], record, found.source) }
}

test.each(Object.keys(KINDS) as Key[])(
  '%s: a record that comes back with all its files leaves as the same',
  async key => {
    const files = textsOf(key, SAMPLES[KINDS[key]].record)
    // The files go in backwards, so the result must not depend on the order in which they were
    // exported.
    const { parsed, source, texts, madeUp, missing, moved } = readBack(key, files.toReversed())
    // toEqual ignores properties that are undefined, so leaving out moved on the right side
    // demands that it is undefined.
    expect({ madeUp, missing, moved }).toEqual({ madeUp: {}, missing: [] })
    const stored = await EXAMPLE_SUITES[key].createImportEntity(parsed, source.defs, { texts, madeUp })
    expect(textsOf(key, stored)).toEqual(files)
  },
)

test.each<[Key, string, string[]]>([
  [
    'powerset',
    '.powersets',
    [
      'Blaster_Ranged_Clockwork.powers: what 1 power does',
      'Player_Blaster_Ranged.ms: the texts that players read (below texts/english)',
    ],
  ],
  ['temporary', '.powers', ['Temporary_Powers.powersets: the level at which players get it']],
  ['inspiration', '.powers', ['Player_Inspirations.ms: the texts that players read (below texts/english)']],
  ['npc', '.nd', []],
])('%s: what is missing beside its %s is told', (key, ending, expected) => {
  const files = textsOf(key, SAMPLES[KINDS[key]].record)
  const { missing } = readBack(
    key,
    files.filter(({ name }) => name.endsWith(ending)),
  )
  expect(missing.map(({ name, says }) => `${name}: ${says}`)).toEqual(expected)
})

test.each(['"P_Swift"', 'P_Swift'])("the texts of somebody's own keys go where their power goes: %s", async key => {
  // The traps are in the details: a comment follows the key, the text itself contains two slashes
  // and escaped quotes, and the comment behind it has quotes of its own. Only the slashes outside
  // the quotes may start a comment.
  const files = [
    {
      name: 'a.powers',
      text: `Power Temporary_Powers.Temporary_Powers.Swift\n{\n\tDisplayName ${key} // swift\n}\n`,
    },
    { name: 'a.ms', text: '[en-us]\n"P_Swift" "Swift // as \\"wind\\"" // "fast"\nP_Other "Other"\n' },
  ]
  const { parsed, source, texts, madeUp } = readBack('temporary', files)
  expect(parsed).toMatchObject({ displayName: 'Swift // as "wind"' })
  const stored = await EXAMPLE_SUITES.temporary.createImportEntity(parsed, source.defs, { texts, madeUp })
  const written = textsOf('temporary', stored)
  // The key must come back as it was spelled, with quotes in one run and without them in the
  // other.
  expect(written[0]?.text).toContain(`DisplayName ${key}`)
  // The pattern allows nothing between the section and P_Swift and nothing after it, so P_Other,
  // which the power does not use, must not be written.
  expect(written.at(-1)).toEqual({
    name: 'Player_Temporary_Powers.ms',
    text: expect.stringMatching(/\[en-us\]\nP_Swift "Swift \/\/ as \\"wind\\""\n$/),
  })
})

test.each<Key>(['powerset', 'archetype', 'inherent', 'inspiration'])(
  "%s: every key in its files has its text, somebody's own keys too",
  async key => {
    // Looks up the text of each quoted key in the definitions, in order and with repeats. A key
    // without a text gives undefined, which the checks below search for. The lookup is in lower
    // case because readMessageTexts stores its keys that way.
    const named = (files: readonly { name: string; text: string }[]) => {
      const [tables, defs] = [true, false].map(isTable =>
        files.filter(({ name }) => name.endsWith('.ms') === isTable).map(({ text }) => text),
      )
      const texts = readMessageTexts((tables ?? []).join('\n'))
      const keys = (defs ?? []).flatMap(text => text.match(/(?<=")P_\w+(?=")/g) ?? [])
      return keys.map(one => texts.get(one.toLowerCase()))
    }
    const files = textsOf(key, SAMPLES[KINDS[key]].record)
    // Renames keys in definitions and string tables alike, so that they still match. Only keys
    // with a further underscore change: P_Alpha_Beta becomes P_Their_Alpha_Beta, but P_Alpha
    // stays.
    const theirs = files.map(file => ({ ...file, text: file.text.replace(/\bP_(?=\w+_)/g, 'P_Their_') }))
    const { parsed, source, texts, madeUp } = readBack(key, theirs)
    const stored = await EXAMPLE_SUITES[key].createImportEntity(parsed, source.defs, { texts, madeUp })
    expect(named(textsOf(key, stored))).toEqual(named(files))
    // A copy goes on naming them until somebody writes others.
    const copy = await EXAMPLE_SUITES[key].createExampleEntity(parsed, source.defs, { texts })
    expect(named(textsOf(key, copy))).not.toContain(undefined)
    // A new name must reach the exported texts without leaving another key in the files with no
    // text.
    const changed = named(textsOf(key, { ...stored, displayName: 'New', ...asTyped('displayName', 'New') }))
    expect(changed).toContain('New')
    expect(changed).not.toContain(undefined)
  },
)

/**
 * The quotes in the text check that it survives being written to a string table and read again.
 */
const GENERATED = { mode: 'generated', textValue: 'Heals "most" wounds.', originReferenceValue: null } as const

test('a set of enhancements takes along what they do and say', async () => {
  const stock = { recipeIndex: EMPTY_RECIPE_INDEX, procDiscovery: new Map() }
  // The index of recipes and the map of procs are empty, so the files depend on the set alone.
  // Both the original and the imported set go through here, which makes their files comparable.
  const filesOf = (stored: object) =>
    buildEnhancementExportFiles(
      deriveEnhancementAnalyses(readEnhancementSet(stored), stock),
      EMPTY_RECIPE_INDEX,
    ).files.map(({ filename, content }) => ({ name: filename, text: content }))
  // Does the work of readBack, which only accepts the kinds in KINDS. expect.fail throws, so found
  // is defined afterwards.
  const read = (files: ReturnType<typeof filesOf>) => {
    const found = readTogether(EXAMPLE_SUITES.enhancement, files, null, 'importDialog') ?? expect.fail('nothing found')
    const record = EXAMPLE_SUITES.enhancement.importOf(found.parsed, found.source.defs)
    return { ...found, missing: compareWithSource('EnhancementSet', record, found.source).missing }
  }
  const empty = { ...createDefaultBoostSet(), Name: 'Rust', DisplayName: 'Rust', AllowedPowerCategories: HEALING }
  const { boostSet, enhancements } = addEnhancement(addEnhancement({ boostSet: empty, enhancements: [] }))
  const named = enhancements.map(one => ({ ...one, StringFields: { DisplayHelp: GENERATED } }))
  const files = filesOf(normalizeStringFields(boostSet, named, new Set()))

  const { parsed, source, missing } = read(files.toReversed())
  expect(missing).toEqual([])
  expect(filesOf(await EXAMPLE_SUITES.enhancement.createImportEntity(parsed, source.defs))).toEqual(files)
  // These slices rely on the export order: the set itself comes first, and the string table comes
  // after the first three files. With the set alone, only the powers are reported; the string
  // table is reported once the powers are there.
  expect(read(files.slice(0, 1)).missing).toEqual([{ name: 'Boosts_*.powers', says: 'what 2 enhancements do' }])
  expect(read(files.slice(0, 3)).missing).toMatchObject([{ name: 'Rust.ms' }])
})

// The last row differs from the listed path in letter case and must still count as a recipe of the
// set. One matching recipe is enough to drop the note, although Crafted_Rust_B has none.
test.each([
  ['no recipe', '', true],
  ['the recipe of another set', 'Boosts.Crafted_Gold_A.Crafted_Gold_A', true],
  ['one of its own recipes', 'Boosts.crafted_rust_a.crafted_rust_a', false],
])('a set of enhancements that came with %s', (_, reward, isTold) => {
  // The note speaks of 2 enhancements although three are listed: Rust_A, without the Crafted_
  // prefix, is not counted.
  const lists = ['Crafted_Rust_A', 'Crafted_Rust_B', 'Rust_A'].map(name => `\t\tBoosts Boosts.${name}.${name}\n`)
  // An empty reward makes the text empty too, so the first row has a recipe file with nothing in
  // it.
  const files = [
    { name: 'a.def', text: `BoostSet\n{\n\tName "Rust"\n\tBoostLists\n\t{\n${lists.join('')}\t}\n}\n` },
    { name: 'a.recipe', text: reward && `DetailRecipe Rust\n{\n\tEnhancementReward ${reward}\n}\n` },
  ]
  const found = readTogether(EXAMPLE_SUITES.enhancement, files, null, 'importDialog') ?? expect.fail('nothing found')
  const record = EXAMPLE_SUITES.enhancement.importOf(found.parsed, found.source.defs)
  const { missing } = compareWithSource('EnhancementSet', record, found.source)
  // Notes about other files are filtered out, since only the one about recipes matters here.
  expect(missing.filter(({ name }) => name.endsWith('.recipe'))).toEqual(
    isTold ? [{ name: 'Rust_*.recipe', says: 'the recipes of 2 enhancements, if there were any' }] : [],
  )
})

test('a string table without sections keeps its texts beside one that has some', () => {
  const files = [
    { name: 'a.nd', text: 'NPC Reese\n{\n\tDisplayName P_Reese\n}\n' },
    { name: 'a.ms', text: '[de]\nP_Reese "Riese"\n' },
    { name: 'b.ms', text: 'P_Reese "Reese"\n' },
  ]
  // If the tables were simply put one after the other, the line of b.ms would end up below the
  // [de] header of a.ms.
  expect(readBack('npc', files).texts).toEqual(new Map([['p_reese', 'Reese']]))
})

test('a class that was chosen with others comes from its own file, with the comments there', () => {
  const files = ['Mage', 'Monk'].map(name => ({
    name: `PC_${name}.def`,
    text: `// ${name}s of my server\nClass\n{\n\tName Class_${name}\n}\n`,
  }))
  // Calls readTogether directly because readBack cannot ask for a name. The source must be the
  // second file alone, not both joined, or the comment about mages would come along with the monk.
  expect(readTogether(EXAMPLE_SUITES.archetype, files, 'Monk', 'importDialog')).toMatchObject({
    fileName: 'PC_Monk.def',
    source: { defs: files[1]?.text },
  })
})

test('a power whose place must change says so', () => {
  const power = (path: string) => [{ name: 'a.powers', text: `Power ${path}\n{\n\tName "Swift"\n}\n` }]
  expect(readBack('inherent', power('Inherent.Fitness.Swift')).moved).toEqual({
    from: 'Inherent.Fitness.Swift',
    to: 'Inherent.Inherent.Swift',
  })
  // A difference in letter case is no move, and an inspiration may stay in its own powerset.
  expect(readBack('inherent', power('inherent.inherent.Swift')).moved).toBeUndefined()
  expect(readBack('inspiration', power('Inspirations.Large.Swift')).moved).toBeUndefined()
})

// The level of a power is in the Available line of its powerset's block, from where withLevel
// fetches it.
test.each<[Key, object]>([
  ['temporary', { level: 12 }],
  ['animation', { displayName: 'My "best" bolt' }],
])('%s: what no line of its own says comes back too', (key, fields) => {
  const files = textsOf(key, { ...SAMPLES[KINDS[key]].record, ...fields })
  expect(readBack(key, files).parsed).toMatchObject(fields)
})
