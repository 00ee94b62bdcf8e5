/*
 * Tests the export checks of archetypes from two sides, both starting from one sound archetype.
 * Some tests generate its files, damage one of them and pass the result straight to the bundle
 * check. Others change the record and run the whole export check, which makes the files itself.
 * Findings are compared as lines of text, so their wording, order and place all count.
 */
import { beforeAll, expect, test } from 'vitest'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { buildLevelCurve } from '#ui/records/archetypes/levelCurves.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { validateExportStructure } from '../validateExportStructure.ts'
import type { ValidationIssue } from '../validationIssue.ts'
import { validateArchetypeBundle } from './archetypeBundle.ts'
import { generateArchetypeFiles } from './archetypeFiles.ts'

// The generator and the checks look up base classes and categories in this catalog, so it has to
// be loaded before the first test runs.
beforeAll(loadArchetypeCatalog)

/**
 * Its secondary category is not one of the game's. It passes only because the powerset in it makes
 * the export include a .categories file, from which the check learns the name.
 */
const MAGE = {
  ...newArchetype('Mage'),
  displayName: 'Mage',
  baseArchetypeId: 'PC_Blaster',
  primaryCategory: 'Blaster_RANGED',
  secondaryCategory: 'Mage_Wards',
  secondaryPowersets: ['Runes'],
}

const inWords = (issues: readonly ValidationIssue[]) =>
  issues
    .filter(({ severity }) => severity !== 'info')
    .map(({ severity, message, fileName, field }) => `${severity}: ${message} [${fileName ?? field}]`)

/**
 * Without powersets no .categories file is made, so nothing makes the category known.
 */
const OWN_CATEGORY =
  'warning: SecondaryCategory "Mage_Wards" does not match any category in the reference index. This is fine for a brand-new custom category, but the archetype inherits no powersets unless a matching .categories file is exported. [secondaryCategory]'

test('each file of an archetype goes to the folder in which the server looks for it', () => {
  const { files } = generateArchetypeFiles(MAGE)
  // The order of the files is compared as well as their folders.
  expect(files.map(({ section, filename }) => `${section}/${filename}`)).toEqual([
    'data/defs/classes/PC_Mage.def',
    'data/defs/classes_FRAGMENT.def',
    'data/defs/powers/Player_Mage_Wards.categories',
    'texts/english/classes/Class_Mage.ms',
  ])
})

/**
 * Makes a change for one file and passes the others through untouched. A string or a pattern
 * without the g flag replaces only the first match.
 */
const replace = (filename: string, from: string | RegExp, to: string) => (file: ExportFile) =>
  file.filename === filename ? { ...file, content: file.content.replace(from, to) } : file

const inClass = (from: string | RegExp, to: string) => replace('PC_Mage.def', from, to)

// A change that returns undefined removes the file. For the level too few, the pattern takes the
// first number and its comma out of the HitPoints row, which leaves 49 of 50. For the level too
// many, the replacement "$11," means group 1 followed by "1,", since the pattern has only one
// group, so the row grows to 51. The case without a class expects a single error: the missing
// block must not bring further findings with it.
test.each<[fault: string, change: (file: ExportFile) => ExportFile | undefined, issues: string[]]>([
  ['none', file => file, []],
  [
    'the class is in no list of the game',
    file => (file.filename === 'classes_FRAGMENT.def' ? undefined : file),
    ['error: Missing expected archetype export file "classes_FRAGMENT.def". [classes_FRAGMENT.def]'],
  ],
  [
    'the list has another class',
    replace('classes_FRAGMENT.def', 'PC_Mage', 'PC_Sage'),
    ['error: classes.def is missing include defs/classes/PC_Mage.def [classes_FRAGMENT.def]'],
  ],
  [
    'a text is missing',
    replace('Class_Mage.ms', /^P_Class_Mage_Help.*$/m, ''),
    ['warning: Archetype string table is missing expected key P_Class_Mage_Help. [Class_Mage.ms]'],
  ],
  [
    'the texts have other keys, as in imported files',
    file => ({ ...file, content: file.content.replaceAll('P_Class_Mage', 'Mage') }),
    [],
  ],
  [
    'the class has another name',
    inClass('"Class_Mage"', '"Class_Sage"'),
    ['error: Class Name field mismatch. Expected "PC_Mage" or "Class_Mage", found "Class_Sage". [PC_Mage.def]'],
  ],
  [
    'an origin that the game lacks',
    inClass('Mutation, Technology', 'Mutation, Alien'),
    [
      'error: AllowedOrigins contains unsupported token(s): Alien. Allowed: Science, Magic, Natural, Mutation, Technology. [PC_Mage.def]',
    ],
  ],
  [
    'a table under another name',
    inClass('\tAtrribDiminCurIn\n', '\tAttribDiminCurIn\n'),
    ['error: Class def is missing attribute table "AtrribDiminCurIn". [PC_Mage.def]'],
  ],
  [
    'a level too few',
    inClass(/(\tAttribMaxTable\n\t\{\n\t\tHitPoints\s+)[\d.]+,/, '$1'),
    ['error: AttribMaxTable.HitPoints has 49 values; expected exactly 50. [PC_Mage.def]'],
  ],
  [
    'a modifier with a level too many',
    inClass(/(\tModTable\n\t\{\n.*\n\t\tvalues )/, '$11,'),
    ['error: ModTable values row has 51 values; expected exactly 50. [PC_Mage.def]'],
  ],
  ['no class at all', inClass(/^Class$/m, 'Klass'), ['error: Class definition block is missing. [PC_Mage.def]']],
])('the files of an archetype: %s', (_, change, issues) => {
  // The files are made anew for each case, so no damage carries over to the next. The empty array
  // makes flatMap drop a removed file.
  const files = generateArchetypeFiles(MAGE).files.flatMap(file => change(file) ?? [])
  // The bundle check is called directly because the whole export check would generate sound files
  // again.
  expect(inWords(validateArchetypeBundle(MAGE, files))).toEqual(issues)
})

const stats = (attribBase: object, attribMaxTable = {}) => ({ statOverrides: { attribBase, attribMaxTable } })
/**
 * A full curve has 50 values. In the cases below, slice(1) leaves 49, while with(3, NaN) keeps 50
 * but spoils the fourth.
 */
const curve = buildLevelCurve(1, 2)

// The category "brute_defense" passes in lower case because the check ignores case. "Luck" is
// reported as unknown and nothing more: neither its text value nor its empty list adds a second
// error.
test.each<[what: string, change: object, issues: string[]]>([
  ['sound', {}, []],
  ['without sets in its own category', { secondaryPowersets: [] }, [OWN_CATEGORY]],
  ['of the other side, by a hero as base', { faction: 'Villain', secondaryCategory: 'brute_defense' }, []],
  [
    'with an icon of its own making',
    { icon: 'Mage.tga' },
    [
      'warning: Icon "Mage.tga" does not follow the canonical archetypeicon_<n>.tga / v_archetypeicon_<n>.tga convention. [icon]',
    ],
  ],
  [
    'with numbers that no table can hold',
    stats({ ToHit: '0.8', Luck: 'x' }, { Endurance: curve.slice(1), HitPoints: curve.with(3, NaN), Luck: [] }),
    [
      'error: AttribBase override "ToHit" must be a finite number; got "0.8". [statOverrides.attribBase.ToHit]',
      `error: AttribBase override targets unknown field "Luck". Overrides can only edit the base archetype's existing 54 AttribBase fields. [statOverrides.attribBase.Luck]`,
      'error: AttribMaxTable override "Endurance" has 49 values; expected exactly 50. [statOverrides.attribMaxTable.Endurance]',
      'error: AttribMaxTable override "HitPoints" contains non-numeric values; all 50 entries must be finite numbers. [statOverrides.attribMaxTable.HitPoints]',
      `error: AttribMaxTable override targets unknown field "Luck". Overrides can only edit the base archetype's existing 73 AttribMaxTable fields. [statOverrides.attribMaxTable.Luck]`,
    ],
  ],
])('an archetype %s', (_, change, issues) => {
  expect(inWords(validateExportStructure('Archetype', { ...MAGE, ...change }).issues)).toEqual(issues)
})

// An empty base and an unknown one get different messages. The rules for the class file are
// skipped in both cases, as they would only repeat the fault many times.
test.each([
  ['', 'Select a base archetype before finishing.'],
  ['PC_Lost', 'Reference archetype "PC_Lost" not found.'],
])('a class with the base %j has one error, which is mended in that field', (baseArchetypeId, message) => {
  const { summary } = validateExportStructure('Archetype', { ...MAGE, baseArchetypeId })
  // The array must have exactly one error, but properties of it that aren't named here are
  // ignored.
  expect(summary.errors).toMatchObject([{ message, field: 'baseArchetypeId' }])
})
