/*
 * Tests the structural check of an export from the whole record down to single rules. The first
 * table runs records through validateExportStructure and compares the findings as text. The tests
 * after it cover remembered answers and a writer that throws, and the last two pass handmade files
 * directly to the power bundle and string table rules.
 */
import { beforeAll, expect, test } from 'vitest'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { inspectExport } from './inspectExport.ts'
import { validatePowerBundle } from './powerBundle.ts'
import { validateStringTableLinkage } from './stringTableLinkage.ts'
import { validateExportStructure } from './validateExportStructure.ts'

beforeAll(loadArchetypeCatalog)

/**
 * Puts the file name in brackets where a finding has one, so that a row also shows which findings
 * name no file.
 */
const inWords = (issues: readonly { severity: string; message: string; fileName?: string }[]) =>
  issues.map(({ severity, message, fileName }) => `${severity}: ${message}${fileName ? ` [${fileName}]` : ''}`)

const glove = { ...newTemporaryPower('EMP_Glove'), displayName: 'EMP Glove' }
/**
 * The spread makes a new object. Answers are remembered for each object, so changing glove in
 * place would bring back its earlier answer.
 */
const UNKNOWN_KEY = { ...glove, categoryDisplayName: 'P3403670484' }

// The unknown key is reported twice because two rules see it: one collects the keys of all files
// and names no file, the other reads the display lines and names the file. In the brace rows the
// finding names the one line to change: the lone brace in the description, the closed pair in
// attackTypes and the Effect block are not blamed.
test.each<[what: string, type: string, record: object, issues: string[]]>([
  ['a sound power', 'TemporaryPower', glove, []],
  ['another letter case of the type', 'TEMPORARYPOWER', glove, []],
  ['an empty record', 'TemporaryPower', {}, []],
  [
    'a stock message key that no file explains',
    'TemporaryPower',
    UNKNOWN_KEY,
    [
      'error: Referenced PString "P3403670484" does not exist in exported .ms files.',
      'error: Display field DisplayName references unresolved PString "P3403670484". [Temporary_Powers.categories]',
    ],
  ],
  [
    'a brace that ends the block of its power',
    'TemporaryPower',
    { ...glove, description: '{', activateRequires: 'isVIP?  }' },
    [
      'error: The braces in Temporary_Powers_Temporary_Powers.powers do not match. Remove the brace from "ActivateRequires isVIP? }". [Temporary_Powers_Temporary_Powers.powers]',
    ],
  ],
  [
    'a brace that opens a block, behind one that is closed',
    'TemporaryPower',
    { ...glove, attackTypes: '{ }', modesDisallowed: '{', extras: { otherLines: ['\tEffect\n\t{\n\t}'] } },
    [
      'error: The braces in Temporary_Powers_Temporary_Powers.powers do not match. Remove the brace from "ModesDisallowed {". [Temporary_Powers_Temporary_Powers.powers]',
    ],
  ],
  ['stock keys that the game has', 'InherentPower', { name: 'Quick', displayName: 'Quick' }, []],
  [
    'a class with invented numbers',
    'Archetype',
    { name: 'Mage', baseArchetypeId: 'PC_Blaster' },
    [
      'info: The numbers of PC_Blaster are stand-ins for the game\'s own. To replace them, press "Use my server\'s definitions" in Launcher Setup. [PC_Mage.def]',
    ],
  ],
  [
    'a type that nobody checks',
    'ModPackage',
    glove,
    ['warning: No structural validator is registered for entity type "ModPackage".'],
  ],
])('%s', (_, type, record, issues) => {
  // The order counts too. It follows the order in which the checks are joined, with the string
  // table errors before the reference comparison, for example.
  expect(inWords(validateExportStructure(type, record).issues)).toEqual(issues)
})

test('a record is checked once, and again when it has changed', () => {
  const first = validateExportStructure('TemporaryPower', glove)
  // The same object must come back, not just an equal one, which shows that the check did not run
  // again.
  expect(validateExportStructure('TemporaryPower', glove)).toBe(first)
  // An edit is a new object here, as it has to be for the remembered answer to be passed over.
  const edited = validateExportStructure('TemporaryPower', { ...glove, name: 'Jump_Pack' })
  expect(edited.files[0]?.content).toContain('Temporary_Powers.Temporary_Powers.Jump_Pack')
})

test('what a writer says when it refuses a record is an error, for those who ask for it so', () => {
  // The getter throws as soon as something reads the name, which stands for a writer that refuses
  // the record.
  const refused = {
    get name(): string {
      throw new Error('A power needs a name.')
    },
  }
  expect(() => validateExportStructure('TemporaryPower', refused)).toThrow('A power needs a name.')
  // Unlike validateExportStructure, inspectExport catches the error and returns it as a finding,
  // with an empty list of files.
  const { files, issues, summary } = inspectExport('TemporaryPower', refused)
  expect(files).toEqual([])
  expect(inWords(issues)).toEqual(['error: A power needs a name.'])
  expect(summary.hasErrors).toBe(true)
})

const file = (filename: string, content: string, inheritedPStrings: string[] = []): ExportFile => ({
  filename,
  content,
  inheritedPStrings,
})

// A missing file is reported without a file name, since there is none to point to. In the last row
// the path has braces but lacks the word Power before it, so it does not count as a power block.
test.each<[files: ExportFile[], issues: string[]]>([
  [[file('a.powersets', '')], ['error: Missing .powers file for temporaryPower.']],
  [[file('a.powers', 'PowerSet x {}')], ['error: temporaryPower export has no Power block. [a.powers]']],
  [
    [file('a.powers', 'Power A.B.C\n{\n\tName "C"\n}')],
    ['warning: temporaryPower export is missing DisplayName. [a.powers]'],
  ],
  [[file('a.powers', 'Inherent.B.C\n{\n}')], ['error: temporaryPower export has no Power block. [a.powers]']],
])('the files of a single power: %j', (files, issues) => {
  expect(inWords(validatePowerBundle('temporaryPower', files))).toEqual(issues)
})

test('message keys are looked for in every file of the export, and in what the game already has', () => {
  // P0000001 has a text, but in two tables, hence the warning. P0000002 is resolved by the keys
  // that the second file inherits, and P0000003 by a.ms, although its field is in lower case.
  // P0000004 has no text and is not on a display line, so it is reported once. P_Own and xP0000005
  // do not have the form of a stock key.
  const files = [
    file('a.powers', '// P0000001\n\tDisplayHelp "P0000002"\n\tdisplayname P0000003\n\tNote P0000004 P_Own xP0000005'),
    file('a.powersets', '', ['P0000002']),
    file('a.ms', 'P0000003 "x"\nP0000001 "x"'),
    file('b.ms', 'P0000001 "y"'),
  ]
  expect(inWords(validateStringTableLinkage(files))).toEqual([
    'error: Referenced PString "P0000004" does not exist in exported .ms files.',
    'warning: PString key "P0000001" is duplicated 2 times in exported .ms files.',
  ])
})
