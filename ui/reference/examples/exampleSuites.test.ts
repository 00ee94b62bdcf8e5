/*
 * Sends short definition texts through the suites and checks what comes out: the stored record,
 * its kept source, and for some kinds the files that an exporter writes from it. A text goes
 * through a suite's parser first, then through `createExampleEntity` for a draft or
 * `createImportEntity` for an import, and both end in the storage that is opened before each test.
 * Names depend on what is stored already, so the order of calls within a test matters wherever a
 * second record must avoid the name of the first. Several tests run over the keys of one table of
 * sample texts, so a new kind is covered once it has a row there.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DraftAutosave } from '#ui/data/draftAutosave.ts'
import { findLatestDraft } from '#ui/data/drafts.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { EXPORTERS } from '#ui/defs/exporters.ts'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { makeReferenceSeed, withReferenceSeed } from '#ui/records/referenceSeed.ts'
import { compareWithSource } from './compareWithSource.ts'
import { EXAMPLE_SUITES, getExampleSuite } from './exampleSuites.ts'
import { readTogether } from './readTogether.ts'

beforeEach(() => {
  // The expected names rely on storage without records of other tests: a leftover EMP_Glove would
  // turn the next one into EMP_Glove_Copy1.
  openTestStorage()
  vi.spyOn(console, 'warn').mockReturnValue()
})

/**
 * Two message keys belong to the power itself and the third is nested in an AttribMod, so tests
 * can tell whether nested keys survive. The final line break lets blocks be joined into one file.
 */
const power = (path: string) =>
  `Power ${path}\n{\n\tName "X"\n\tDisplayName "P9000001"\n\tDisplayHelp "P9000002"\n\tAttribMod\n\t{\n\t\tDisplayVictimHit "P9000003"\n\t}\n}\n`
const HEALING = 'defs/boostsets/Healing_Powers.powerinc'
/**
 * The display name is plain text rather than a message key, so it must come through unchanged. The
 * include path is what the category of the set is derived from.
 */
const BOOST_SET = `BoostSet Precision\n{\n\tName "Precision"\n\tDisplayName "Precise Aim"\n\tinclude ${HEALING}\n}\n`
const NPC =
  'NPC "Reese"\n{\n\tDisplayName "P9000004"\n\tClass Class_Boss\n\tCostume\n\t{\n\t\tCostumePart Head\n\t}\n}\n'

/**
 * The type demands a text for each `ExampleKey`, so a new kind doesn't compile here until it has
 * one.
 */
const SOURCES: Readonly<Record<ExampleKey, string>> = {
  powerset: 'PowerSet Pool.Flight\n{\n\tDisplayName "P9000001"\n\tPowers Pool.Flight.Hover\n\tAvailable 6\n}\n',
  archetype: 'Class\n{\n\tName "Class_Blaster"\n\tDisplayName "P9000001"\n}\n',
  inherent: power('Inherent.Inherent.Brawl'),
  temporary: power('Temporary_Powers.Temporary_Powers.EMP_Glove'),
  incarnate: power('Incarnate.Judgement.Ion'),
  npc: NPC,
  animation: 'Animation Bolt\n{\n\tDisplayName Bolt\n}\n',
  salvage: 'Salvage Cog\n{\n\tName "Cog"\n\tDisplayName "P9000001"\n}\n',
  recipe: 'DetailRecipe Cog_Recipe\n{\n\tDisplayName "P9000001"\n}\n',
  enhancement: BOOST_SET,
  inspiration: power('Inspirations.Small.Respite'),
}

/**
 * Without a name, the parser takes the first entry. If it finds none, an empty object goes on to
 * be stored, and the test then fails at its expectations.
 */
async function draftOf(key: ExampleKey, text = SOURCES[key], name: string | null = null) {
  const suite = EXAMPLE_SUITES[key]
  const parsed = suite.parser(text, name) ?? {}
  return fieldsOf(await suite.createExampleEntity(parsed, text, { fileName: 'mine.def', targetName: name ?? '' }))
}

/**
 * Display names given as message keys become readable ones made from the internal name: EMP_Glove
 * with "P9000001" turns into "EMP Glove". A help text that is only a key becomes empty.
 */
const NAMES: Readonly<Record<ExampleKey, object>> = {
  powerset: { name: 'Flight', displayName: 'Flight' },
  // The game has one of that name, which must not be replaced.
  archetype: { name: 'Blaster_Copy1', displayName: 'Blaster' },
  inherent: { name: 'Brawl', displayName: 'Brawl' },
  temporary: { name: 'EMP_Glove', displayName: 'EMP Glove', displayHelp: '' },
  incarnate: { powerPath: 'Incarnate.Judgement.Ion', displayName: 'Ion', fields: { DisplayHelp: '' } },
  npc: { name: 'Reese', displayName: 'Reese' },
  animation: { name: 'Bolt', displayName: 'Bolt' },
  salvage: { Name: 'Cog', DisplayName: 'Cog', name: 'Cog' },
  recipe: { Name: 'Cog_Recipe', DisplayName: 'Cog Recipe' },
  enhancement: {
    Name: 'Precision',
    DisplayName: 'Precise Aim',
    boostSet: { Name: 'Precision', AllowedPowerCategories: HEALING },
    enhancements: [],
  },
  inspiration: { name: 'Respite', displayName: 'Respite' },
}

test.each(Object.keys(SOURCES) as ExampleKey[])(
  '%s: a draft from a text has its source with it, and texts of its own',
  async key => {
    const draft = await draftOf(key)
    expect(draft).toMatchObject(NAMES[key])
    // Kinds keep their source in different fields, so a match in one of the four is enough. On an
    // array, `toContain` compares whole elements, so a field with extra text around the source
    // would not pass.
    const { defFileContent, sourceContent, extras, importedText } = draft
    expect([defFileContent, sourceContent, fieldsOf(extras).rawSource, fieldsOf(importedText).text]).toContain(
      SOURCES[key],
    )
    // The helper passes no source type and no reference, so this also pins the fallbacks:
    // `localFile` and an empty string.
    expect(draft.extras).toMatchObject({
      referenceSeed: {
        workflow: 'createFromExampleFile',
        sourceType: 'localFile',
        sourceName: 'mine.def',
        sourceRef: '',
      },
    })
    expect(EXAMPLE_SUITES[key].navigateToEditor('a1')).toMatch(/^\/Create\w+\?id=a1$/)
  },
)

test.each(Object.keys(SOURCES) as ExampleKey[])('%s: blank lines and blanks hold nobody up', key => {
  // A pattern that starts again at each blank and runs to the end of the blanks would need about
  // 60,000 × 60,000 / 2 = 1.8 billion steps, far beyond the limit of one second.
  const blanks = `${'\r'.repeat(60_000)}${'\n'.repeat(60_000)}`
  const text = `${blanks}// Source template:${' '.repeat(60_000)}\n${SOURCES[key]}`
  const started = performance.now()
  const suite = EXAMPLE_SUITES[key]
  const { parsed, source } = readTogether(suite, [{ name: '', text }], null, '') ?? expect.fail('nothing read')
  // Only the time counts here: for most kinds `compareWithSource` catches errors and returns an
  // empty result. `importOf` makes the record without storing it, so storage doesn't add to the
  // measurement.
  compareWithSource(suite.kind, suite.importOf(parsed, text), source)
  expect(performance.now() - started).toBeLessThan(1000)
})

test.each([
  ['temporary', EXPORTERS.TemporaryPower],
  ['inspiration', EXPORTERS.Inspiration],
] as const)('%s: the description of a draft is the help in its files', async (key, buildExports) => {
  // The help must be plain text for this, because a message key is not moved to the description.
  const draft = await draftOf(key, SOURCES[key].replace('P9000002', 'Stuns.'))
  // Joins the files, since it doesn't matter here which of them has the help.
  const textOfFiles = (record: object) =>
    buildExports(record, () => undefined)
      .map(({ content }) => content)
      .join('')
  expect(draft.description).toBe('Stuns.')
  expect(textOfFiles(draft)).toContain('"Stuns."')
  // An edited description has to reach the files too, which shows that the export reads the field
  // and not just the imported text.
  expect(textOfFiles({ ...draft, description: 'Glows.' })).toContain('"Glows."')
})

test('an import is the item of the file itself, stock texts and all', async () => {
  const { parser, createImportEntity } = EXAMPLE_SUITES.temporary
  const text = SOURCES.temporary
  const stored = fieldsOf(await createImportEntity(parser(text) ?? {}, text))
  expect(stored).toMatchObject({ name: 'EMP_Glove', displayName: 'EMP Glove', importedText: { text } })
  // Seeds are added by the suite's `draftOf`, which an import doesn't pass through.
  expect(fieldsOf(stored.extras)).not.toHaveProperty('referenceSeed')
  // Though the fields show readable texts, the export still carries the keys of the source, in
  // their order there and including the nested one.
  expect(EXPORTERS.TemporaryPower(stored, () => undefined)[0]?.inheritedPStrings).toEqual([
    'P9000001',
    'P9000002',
    'P9000003',
  ])
})

test('a file that is taken in twice, in whatever letter case, makes two records of two names', async () => {
  const { parser, createImportEntity } = EXAMPLE_SUITES.temporary
  const text = SOURCES.temporary
  // Only the parsed name is in lower case. The second import finds emp_glove taken, and its copy
  // keeps its own spelling: EMP_Glove_Copy1.
  await createImportEntity(parser(text.replace('EMP_Glove', 'emp_glove')) ?? {}, text)
  expect(await createImportEntity(parser(text) ?? {}, text)).toMatchObject({ name: 'EMP_Glove_Copy1' })
})

test('of a file with many entries only its own goes with the draft', async () => {
  const flares = power('Temporary_Powers.Temporary_Powers.Flares')
  // The name is in lower case while the file has Flares, so the lookup must ignore case. The block
  // is cut out without the line break after it, hence `trim` below.
  const draft = await draftOf('temporary', SOURCES.temporary + flares, 'flares')
  expect(draft).toMatchObject({ name: 'Flares', importedText: { text: flares.trim() } })
})

test('of two sets with one name, each comes in with its own text', async () => {
  // Replaces the category in the header and in the list of powers, so that both sets still end in
  // Flight and differ only by their full paths.
  const setOf = (category: string) => SOURCES.powerset.replaceAll('Pool', category)
  const draft = await draftOf(
    'powerset',
    setOf('Blaster_Ranged') + setOf('Corruptor_Ranged'),
    'Corruptor_Ranged.Flight',
  )
  expect(draft).toMatchObject({ defFileContent: setOf('Corruptor_Ranged').trim() })
})

test.each<[ExampleKey, object]>([
  ['temporary', { name: 'EMP_Glove_Copy1' }],
  ['powerset', { name: 'Flight_Copy1', internalName: 'Flight_Copy1' }],
  ['incarnate', { powerPath: 'Incarnate.Judgement.Ion_Copy1' }],
  ['enhancement', { Name: 'Precision_Copy1', boostSet: { Name: 'Precision_Copy1' } }],
])('%s: a second draft from one source does not write over the first one', async (key, expected) => {
  // The first draft takes the plain name. The second must change it in each field that repeats it,
  // also inside `boostSet`, or the record would contradict itself.
  await draftOf(key)
  expect(await draftOf(key)).toMatchObject(expected)
})

test.each([
  ['Brute_Defense.Bark', 'Brute', 'Secondary'],
  ['Brute_Melee.Bark', 'Brute', 'Primary'],
  ['Pool.Bark', 'Pool', 'Pool'],
  ['Nobody_Knows.Bark', 'Nobody', 'Primary'],
])('a set from a file knows its place: %s', async (path, archetypeTarget, type) => {
  const text = SOURCES.powerset.replaceAll('Pool.Flight', path)
  // The type is settled while storing: a set read as Primary gets the type of its category, so
  // Brute_Defense becomes Secondary. An unknown category stays Primary.
  expect(await draftOf('powerset', text)).toMatchObject({ archetypeTarget, type })
})

test('a copied NPC leaves under its own name, in the clothes of its source', async () => {
  const draft = await draftOf('npc')
  // The default is evaluated only if the export returns no file, and then fails the test with a
  // clear message.
  const [{ filename, content } = expect.fail('no file')] = EXPORTERS.NPC(
    { ...draft, name: 'Ms_Reese' },
    () => undefined,
  )
  expect(filename).toBe('Ms_Reese.nd')
  expect(content).toMatch(/^NPC "Ms_Reese"$/m)
  // The costume is no field that the test sets: it has to come from the source text, even under
  // the new name.
  expect(content).toContain('CostumePart Head')
})

test.each([
  ['the first one without a name', null, 'Cog'],
  ['by name, in any letter case', ' spring ', 'Spring'],
  ['none of another name', 'Wheel', undefined],
])('salvage: %s', (_, name, expected) => {
  // The headers carry no names, so the reader has to look at the Name line inside each block.
  const text = 'Salvage\n{\n\tName "Cog"\n}\nSalvage\n{\n\tName "Spring"\n}\n'
  // A name that matches nothing must not fall back to the first entry; `fieldsOf` turns the empty
  // result into an undefined name.
  expect(fieldsOf(EXAMPLE_SUITES.salvage.parser(text, name)).name).toBe(expected)
})

test.each([
  ['Sets.recipe', '', 'Sets.recipe'],
  ['Cog_Recipe_FRAGMENT.recipe', '//\n// Source template: SetsI24.recipe\n//\n\n', 'SetsI24.recipe'],
])('a recipe from %s goes back where it belongs', (fileName, head, sourceFile) => {
  // A source template named in the leading comment wins over the file's own name, so a recipe from
  // Cog_Recipe_FRAGMENT.recipe gets SetsI24.recipe.
  expect(EXAMPLE_SUITES.recipe.parser(head + SOURCES.recipe, null, { fileName })).toMatchObject({ sourceFile })
})

test('a seed replaces an older one and leaves the record alone', () => {
  const record = { name: 'A', extras: { mine: 1, referenceSeed: { workflow: 'old' } } }
  const seed = makeReferenceSeed('createFromTemplate', 'template', 'Starter')
  expect(withReferenceSeed(record, seed)).toEqual({ name: 'A', extras: { mine: 1, referenceSeed: seed } })
  // Extras that are not an object can't hold a seed, so they are replaced.
  expect(withReferenceSeed({ extras: 'text' }, seed)).toEqual({ extras: { referenceSeed: seed } })
  // The seed must go into a copy, as the caller may still use the record that it passed.
  expect(record.extras.referenceSeed).toEqual({ workflow: 'old' })
  const set = { name: 'A', powers: [{ name: 'B' }] }
  expect(withReferenceSeed(set, seed)).toMatchObject({ powers: [{ name: 'B', _isClonedOrRenamed: true }] })
})

test('a suite is found by its exact key', () => {
  expect(getExampleSuite('powerset')?.label).toBe('Powerset')
  // The first is a kind rather than a key, and differs in case. The second is a property that
  // plain objects inherit, which a direct lookup in the table would return.
  expect([getExampleSuite('Powerset'), getExampleSuite('constructor'), getExampleSuite(undefined)]).toEqual([
    null,
    null,
    null,
  ])
})

test('a set with its powers written out in it is no kind of power', async () => {
  // The toggle type of the inner power is no powerset type, so reading falls back to Primary, and
  // the category then makes it Pool.
  const text = 'PowerSet Pool.Flight\n{\n\tPower Pool.Flight.Hover\n\t{\n\t\tName "Hover"\n\t\tType kToggle\n\t}\n}\n'
  expect(await draftOf('powerset', text)).toMatchObject({ type: 'Pool' })
})

test('a half-typed new record is still offered after an import of one with its name', async () => {
  const autosave = new DraftAutosave(() => {})
  // An empty id marks a record that was never stored, so the draft can be matched only by its type
  // and name.
  autosave.changed({ record: { name: 'Cog' }, entityType: 'Salvage', entityId: '', entityName: '' })
  // Writes the draft at once, so that it exists before the import creates a record with the same
  // name.
  autosave.flush()
  const { parser, createImportEntity } = EXAMPLE_SUITES.salvage
  await createImportEntity(parser(SOURCES.salvage) ?? {}, SOURCES.salvage)
  expect((await findLatestDraft('Salvage'))?.draftData).toEqual({ name: 'Cog' })
})
