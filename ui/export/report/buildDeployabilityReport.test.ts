/*
 * Checks the report from the whole down to its parts. The first tests build full reports for a
 * temporary power and for a type without a contract, with and without faults. The later ones call
 * the helpers for file status, subfolder and guidance directly, with small made-up input, so that
 * a failure there points to the helper and not to the checks behind a report.
 */
import { expect, test } from 'vitest'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { makeIssue } from '../checks/validationIssue.ts'
import { buildDeployabilityReport, withFormFaults } from './buildDeployabilityReport.ts'
import { exportSubfolderOf, listFileStatuses } from './fileStatus.ts'
import { fixGuidanceFor } from './fixGuidance.ts'

/**
 * The sound record that the tests below start from. They spread it or pass it on and never change
 * it, so their order doesn't matter.
 */
const glove = { ...newTemporaryPower('EMP_Glove'), displayName: 'EMP Glove' }

test('a sound power has its three files, and one thing left to do', () => {
  const report = buildDeployabilityReport('TemporaryPower', glove)
  expect(report).toMatchObject({
    targetName: 'EMP Glove',
    readiness: { label: 'READY' },
    summary: { generatedFileCount: 3, missingRequiredCount: 0, criticalCount: 0, warningCount: 0, infoCount: 0 },
    missingCompanionFiles: [],
    nextSteps: ['No blocking structural issues detected. Run an in-server smoke test after export.'],
  })
  // Compares the order of the files too, and the empty notes show that no issue was tied to one of
  // them.
  expect(report.generatedFiles.map(file => [file.fileName, file.exportSubfolder, file.status, file.notes])).toEqual([
    ['Temporary_Powers_Temporary_Powers.powers', 'Powers', 'generated', []],
    ['Temporary_Powers.powersets', 'Powersets', 'generated', []],
    ['Temporary_Powers.categories', 'Categories', 'generated', []],
  ])
})

test('errors block the power, mark their file and give one next step', () => {
  // Only this one field differs from the sound power, so both errors come from it.
  const report = buildDeployabilityReport('TemporaryPower', { ...glove, categoryDisplayName: 'P3403670484' })
  expect(report.readiness.label).toBe('BLOCKED')
  expect(report.summary.criticalCount).toBe(2)
  expect(report.generatedFiles.map(({ status }) => status)).toEqual(['generated', 'generated', 'partial'])
  expect(report.sections.stringTableIssues).toHaveLength(2)
  // An issue may stand in both sections, so these two counts of 2 don't make four errors;
  // `criticalCount` above is 2.
  expect(report.sections.unresolvedReferenceIssues).toHaveLength(2)
  // Two errors give one step because equal guidance is merged.
  expect(report.nextSteps).toEqual([
    'Add the missing string keys to the generated .ms file so referenced names/help text resolve at runtime.',
  ])
})

test('what only a form has found blocks a sound power too', () => {
  // `as const` keeps the severity as the literal `error` instead of a plain string, which the type
  // of a finding needs.
  const taken = { severity: 'error', message: 'The name is taken.', field: 'name' } as const
  // The power has no errors of its own, so the count of 1 below is the form's fault alone.
  // `toMatchObject` lets the issue have more fields than the finding, such as its guidance.
  const report = withFormFaults(buildDeployabilityReport('TemporaryPower', glove), [taken])
  expect(report).toMatchObject({
    readiness: { label: 'BLOCKED' },
    summary: { criticalCount: 1 },
    issues: { critical: [taken] },
    nextSteps: ['Open the editor, correct the flagged fields/linkage, and regenerate the export bundle.'],
  })
})

test('a type without a contract is gated, and a record without a name has a placeholder', () => {
  const { targetName, contract, generatedFiles, nextSteps } = buildDeployabilityReport('ModPackage', {})
  expect({ targetName, contract, generatedFiles }).toEqual({
    targetName: '(unnamed)',
    contract: null,
    generatedFiles: [],
  })
  // The gate comes before any advice on issues.
  expect(nextSteps[0]).toBe('Automatic deploy is gated: No export contract is registered for this content type.')
})

test('each file says whether it is there and whether it is sound', () => {
  // Covers a required file that is there, a required one that is absent, and an optional one that
  // is absent. The two `.def` files below are generated but not expected.
  const expected = [
    { filename: 'a.powers', required: true, notes: '' },
    { filename: 'a.ms', required: true, notes: '' },
    { filename: 'a.json', required: false, notes: 'By hand.' },
  ]
  const files = ['a.powers', 'b.def', 'c.def'].map(filename => ({ filename, content: '' }))
  // An error turns the extra `b.def` into `partial`, while a mere info leaves `c.def` as
  // `generated-extra`.
  const issues = [
    makeIssue('warning', 'Naming', '', { fileName: 'a.powers' }),
    makeIssue('error', 'Naming', '', { fileName: 'b.def' }),
    makeIssue('info', 'Naming', '', { fileName: 'c.def' }),
  ]
  expect(
    listFileStatuses('NPC', expected, files, issues).map(({ fileName, status, notes }) => [fileName, status, notes]),
  ).toEqual([
    ['a.powers', 'partial', ['Generated with structural warnings.']],
    ['a.ms', 'missing', ['Required companion file is missing.']],
    ['a.json', 'recommended-missing', ['By hand.', 'Recommended companion file has not been generated.']],
    ['b.def', 'partial', ['Additional generated file.', 'Contains critical structural issues.']],
    ['c.def', 'generated-extra', ['Additional generated file.']],
  ])
})

// The first row shows that the case of the extension and of the type is ignored, the third that an
// incarnate's `.powers` file doesn't go to `Powers` as a temporary power's does, and the last that
// a name without an extension ends in `Misc`.
test.each([
  ['A.DEF', 'npc', 'NPCs'],
  ['A.def', 'Archetype', 'Archetypes'],
  ['a.powers', 'IncarnatePower', 'Incarnates'],
  ['classes', 'Archetype', 'Misc'],
])('%s of a %s goes to %s', (fileName, type, subfolder) => {
  expect(exportSubfolderOf(fileName, type)).toBe(subfolder)
})

// In the first row the group decides, although the message speaks of something else; in the second
// the `.ms` in the message does. The last row gets the general advice, which a form's fault gets
// as well.
test.each([
  ['Incarnate Naming', 'The PString is wrong', 'NPC', /^Update internal naming/],
  ['Archetype Structure', 'Missing expected Class_X.ms', 'Archetype', /^Generate the matching \.ms/],
  ['NPC Structure', 'Missing NPC export file.', 'NPC', /^Open the NPC editor/],
  ['Archetype Stats', 'These are stand-ins. Go to Launcher Setup', 'Archetype', /^Press that button/],
  ['Archetype Categories', 'Not in the reference index', 'Archetype', /^Open the editor, correct/],
])('%s: %s', (group, message, type, guidance) => {
  expect(fixGuidanceFor(makeIssue('error', group, message), type)).toMatch(guidance)
})
