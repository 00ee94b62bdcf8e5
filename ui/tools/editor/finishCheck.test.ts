/*
 * Tests which message `checkFinished` stops a save with, and that warnings don't stop it. The
 * table runs the real editor and structure checks on a changed temporary power, while the last
 * test makes its own summary.
 */
import { expect, test } from 'vitest'
import { validateExportStructure } from '#ui/export/checks/validateExportStructure.ts'
import { makeIssue, summarizeIssues } from '#ui/export/checks/validationIssue.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { newTemporaryPower, type TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { checkFinished } from './finishCheck.ts'

const UNNAMED = 'Please fill in the power name before finishing.'
const TEMPORARY = { kind: 'TemporaryPower', frame: 'steps', unnamed: UNNAMED } as const
/**
 * Stands in for the fault's own message because the frame is `steps`; other frames would show that
 * message itself.
 */
const EDITOR_FAULT = 'Please fix validation errors shown on the review step before saving.'
const NO_STRING = 'Referenced PString "P3403670484" does not exist in exported .ms files.'

// Rows with two faults pin the order: names, then editor errors, then structure errors. A name of
// one space is truthy, so it isn't missing and only the editor check refuses it.
test.each<[string, Partial<TemporaryPower>, string | undefined]>([
  ['a sound power is saved', {}, undefined],
  ['a name is asked for before anything else', { displayName: '', rechargeTime: -1 }, UNNAMED],
  ['a blank name is a name, and breaks the rule for names', { name: ' ' }, EDITOR_FAULT],
  ['a negative recharge time', { rechargeTime: -1 }, EDITOR_FAULT],
  [
    'a negative duration comes before the missing text',
    { duration: -1, categoryDisplayName: 'P3403670484' },
    EDITOR_FAULT,
  ],
  ['a text that no exported file holds', { categoryDisplayName: 'P3403670484' }, NO_STRING],
  ['a negative range is allowed', { range: -1 }, undefined],
])('%s', (_, change, stop) => {
  // `change` is spread last, so that a row can empty the display name given here.
  const power = { ...newTemporaryPower('EMP_Glove'), displayName: 'EMP Glove', ...change }
  const checks = {
    editor: validateEditorEntity('TemporaryPower', power),
    structure: validateExportStructure('TemporaryPower', power),
  }
  expect(checkFinished(TEMPORARY, power, checks).stop).toBe(stop)
})

test('warnings about the files are counted and stop nothing', () => {
  const summary = summarizeIssues([makeIssue('warning', 'Made up', 'One'), makeIssue('warning', 'Made up', 'Two')])
  // With both names filled and no editor findings, nothing returns before the warnings are
  // counted.
  const checks = { editor: [], structure: { summary } }
  expect(checkFinished(TEMPORARY, { name: 'A', displayName: 'A' }, checks)).toEqual({
    warning: 'Temporary power export has 2 structural warning(s).',
  })
})
