/*
 * Runs animations through the whole export check and expects warnings at most, never errors.
 */
import { expect, test } from 'vitest'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import { validateExportStructure } from '../validateExportStructure.ts'

test.each<[what: string, fields: object, said: RegExp[]]>([
  ['a new one', {}, []],
  ['one of the old format makes no file', { fields: undefined, timing: 'linear' }, [/have PFX fields yet/]],
  [
    'a field of its source that nobody writes',
    { fields: { ...newAnimationFields(), TimeBeforeMissileSpawns: '3' } },
    [/Not written.*: TimeBeforeMissileSpawns\./],
  ],
  ['one that would replace its template', { sourceTemplateId: 'Bolt' }, [/has Bolt\.pfx, the template, would lose it/]],
])('%s', (_, fields, said) => {
  // The case's fields are spread last, so an explicit undefined removes the PFX fields of the new
  // animation.
  const { summary } = validateExportStructure('Animation', { ...newAnimation('Bolt'), ...fields })
  expect(summary.hasErrors).toBe(false)
  // The lists must match in length too, so an empty one demands that there are no warnings.
  expect(summary.warnings.map(({ message }) => message)).toEqual(said.map(words => expect.stringMatching(words)))
})
