/*
 * Tests the powerset checks from two sides. The first table spoils generated files while the
 * record stays sound, and calls the bundle check directly; the second changes the record and runs
 * the whole validation, with the comparison to examples. The remaining tests cover classes that
 * nobody has, a category that classes share, and a large set that is written, read and written
 * again. Issues are compared as lines of text in their exact order.
 */
import { beforeAll, expect, test } from 'vitest'
import { makeLargePowerset } from '#bench/largePowerset.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { parsePowersFile } from '#ui/defs/powersets/readPower.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { newAttribMod } from '#ui/records/attribMod.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { loadStarterExamples } from '#ui/reference/library/starterExamples.ts'
import { validateExportStructure } from '../validateExportStructure.ts'
import { validatePowersetBundle } from './powersetBundle.ts'
import { generatePowersetFiles } from './powersetFiles.ts'

// The second table expects a match among these examples, so they have to be loaded before any
// validation runs.
beforeAll(loadStarterExamples)

const DAMAGE = newAttribMod({ Name: 'Ranged_Damage', Table: 'Ranged_Damage', Attrib: 'kFire' })
/**
 * The modifier keeps a power out of the warning about powers without effects; the row that wants
 * this warning empties `attribMods`.
 */
const named = (name: string) => ({ ...newPower(name), displayName: name, attribMods: [DAMAGE] })
/**
 * The expected paths follow from this record: the category is Blaster_Ranged, the set
 * Blaster_Ranged.Ember, and "Flare Up" becomes Flare_Up in the files.
 */
const SET = { ...newPowerset('Ember'), archetypeTarget: 'Blaster', powers: [named('Spark'), named('Flare Up')] }

const inWords = (issues: readonly { severity: string; message: string; fileName?: string }[]) =>
  issues.map(({ severity, message, fileName }) => `${severity}: ${message}${fileName ? ` [${fileName}]` : ''}`)

/**
 * The record and its naming stay the same while the files change, so a row shows what happens when
 * the two no longer fit. A `change` that returns undefined removes the file.
 */
const check = (change: (file: ExportFile) => ExportFile | undefined) =>
  inWords(
    validatePowersetBundle(
      SET,
      generatePowersetFiles(SET)
        .files.map(change)
        .filter(file => file !== undefined),
      {
        naming: namingOf(SET),
      },
    ),
  )

/**
 * The end of the filename is compared, so `.powers` leaves the .powersets file alone.
 */
const replace = (ending: string, from: string | RegExp, to: string) => (file: ExportFile) =>
  file.filename.endsWith(ending) ? { ...file, content: file.content.replace(from, to) } : file

// One fault can give two issues: with Spark defined as Spurk, the record's power has no definition
// and the set's reference has no target. Two references remain, so no count warning follows. In
// the category row, `[^]*` matches line breaks too and takes the rest of the file. The rows about
// imported files expect nothing, since their keys and capitals may differ from what the exporter
// writes.
test.each<[fault: string, change: (file: ExportFile) => ExportFile | undefined, issues: string[]]>([
  ['none', file => file, []],
  [
    'a file is missing',
    file => (file.filename.endsWith('.ms') ? undefined : file),
    ['error: Missing expected strings export file "Player_Blaster_Ranged.ms". [Player_Blaster_Ranged.ms]'],
  ],
  [
    'a power is defined under another name',
    replace('.powers', 'Ember.Spark\n', 'Ember.Spurk\n'),
    [
      'error: Power definition missing from .powers file: Blaster_Ranged.Ember.Spark [Blaster_Ranged_Ember.powers]',
      'error: Powersets reference "Blaster_Ranged.Ember.Spark" but .powers file does not define it. [Blaster_Ranged.powersets]',
    ],
  ],
  [
    'the set lists one power less',
    replace('.powersets', /^\tPowers .*Spark$/m, ''),
    ['warning: Referenced power count (1) differs from editor power count (2). [Blaster_Ranged.powersets]'],
  ],
  [
    'the set has another path',
    replace('.powersets', 'PowerSet Blaster_Ranged.Ember', 'PowerSet Blaster_Ranged.Amber'),
    [
      'error: PowerSet path mismatch. Expected Blaster_Ranged.Ember, found Blaster_Ranged.Amber. [Blaster_Ranged.powersets]',
    ],
  ],
  [
    'the category leads elsewhere',
    replace('.categories', /PowerCategory[^]*/, 'PowerSets Blaster_Ranged.Amber'),
    [
      'error: Generated .categories file has no PowerCategory block. [Player_Blaster_Ranged.categories]',
      'error: Category file does not reference the generated powerset path Blaster_Ranged.Ember. [Player_Blaster_Ranged.categories]',
    ],
  ],
  [
    'a text is missing',
    replace('.ms', /^P_Blaster_Ranged_Ember_Flare_Up_Help.*\n/m, ''),
    ['warning: String table is missing expected key P_Blaster_Ranged_Ember_Flare_Up_Help. [Player_Blaster_Ranged.ms]'],
  ],
  [
    'the texts have other keys, as in imported files',
    file => ({ ...file, content: file.content.replaceAll('P_Blaster_Ranged_Ember', 'Ember') }),
    [],
  ],
  ['paths are spelled in two ways, as in imported files', replace('.powers', /Blaster_Ranged/g, 'blaster_ranged'), []],
  [
    'the set is spelled in another way, as in imported files',
    replace('.powersets', 'PowerSet Blaster_Ranged', 'PowerSet blaster_ranged'),
    [],
  ],
])('the files of a powerset: %s', (_, change, issues) => {
  expect(check(change)).toEqual(issues)
})

// Issues of the general checks stand among those of the bundle here. Without powers, the set's
// references and the record's powers agree at 0, so the count warning stays away, while the empty
// lists are errors in both files.
test.each<[what: string, change: object, issues: string[]]>([
  ['a sound set', {}, []],
  ['a name that is a path', { name: 'Blaster_Ranged.Ember' }, []],
  [
    'powers that do nothing',
    { powers: [named('Spark'), { ...named('Flare'), attribMods: [] }] },
    ['warning: 1 power has no effects yet: Flare. [Blaster_Ranged_Ember.powers]'],
  ],
  [
    'no class',
    { archetypeTarget: '' },
    [
      'error: Choose a supported archetype for deterministic export naming.',
      'error: Powerset naming context is missing; cannot validate bundle structure.',
    ],
  ],
  [
    'no powers',
    { powers: [] },
    [
      'error: Generated .powers file contains no Power blocks. [Blaster_Ranged_Ember.powers]',
      'error: Generated .powersets file has no referenced Powers entries. [Blaster_Ranged.powersets]',
      'warning: Compared to reference, generated content is missing common field(s): Powers. [Blaster_Ranged.powersets]',
      'error: Generated powerset has no Powers entries. [Blaster_Ranged.powersets]',
    ],
  ],
  [
    'more powers than any example has',
    { powers: Array.from({ length: 9 }, (_, index) => named(`Spark_${index}`)) },
    [
      'warning: Generated powerset has 9 Powers entries vs 4 in the example that it resembles most. [Blaster_Ranged.powersets]',
    ],
  ],
])('the export of a powerset: %s', (_, change, issues) => {
  const result = validateExportStructure('Powerset', { ...SET, ...change })
  expect(inWords(result.issues)).toEqual(issues)
  // Each row has to resemble the same example, even the ones without a class or without powers.
  expect(result.referenceMatch?.title).toBe('Blaster — Tide Blast')
})

test('a powerset for a class that nobody has is warned of once the classes of the game are known', async () => {
  openTestStorage()
  const warnings = (change: object) => {
    const set = { ...SET, ...change }
    return inWords(validatePowersetBundle(set, generatePowersetFiles(set).files, { naming: namingOf(set) }))
  }
  const halfTyped = { archetypeTarget: 'Def', categoryKey: 'Def_Primary' }
  // Has to come before `loadArchetypeCatalog`: until the game's classes are known, an unknown
  // class can't be told from a stock one, so nothing is reported.
  expect(warnings(halfTyped)).toEqual([])
  await loadArchetypeCatalog()
  expect(warnings(halfTyped)).toEqual([
    'warning: Neither your project nor the game has a class "Def": nobody can pick this powerset, unless your server has it.',
  ])
  // A Pool set isn't made for one class, so the unknown name doesn't matter.
  expect(warnings({ ...halfTyped, type: 'Pool' })).toEqual([])
  expect(warnings({ archetypeTarget: 'Arachnos', categoryKey: 'Arachnos_Soldier_Ranged' })).toEqual([])
  // With the class in the project, the record that was warned of above has to pass unchanged.
  await storageManager.create('Archetype', newArchetype('Def'))
  expect(warnings(halfTyped)).toEqual([])
})

test('a set of a category that all classes share has its place in the files', () => {
  // The class is still set to Scrapper, yet the path starts with the shared category.
  const naming = namingOf({ ...SET, archetypeTarget: 'Scrapper', type: 'Pool', categoryKey: 'Pool' })
  expect(naming).toMatchObject({ ok: true, powersetPath: 'Pool.Ember' })
})

test('forty powers with ten modifiers each leave without a fault, and come back from their file as they were', () => {
  const set = makeLargePowerset()
  const { files, issues } = validateExportStructure('Powerset', set)
  // Warnings may remain; errors may not.
  expect(issues.filter(({ severity }) => severity === 'error')).toEqual([])

  // The first file is the .powers file. If the reader lost or changed something that the writer
  // puts out, the file made from the parsed powers would differ from the first one. The count is
  // checked before that, so a file that reads as nothing fails there.
  const powers = parsePowersFile(files[0]?.content ?? '')
  expect(powers).toHaveLength(40)
  expect(generatePowersetFiles({ ...set, powers }).files[0]).toEqual(files[0])
})
