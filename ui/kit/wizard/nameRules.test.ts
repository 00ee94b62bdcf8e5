import { expect, test } from 'vitest'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import { displayNameRule } from './nameRules.ts'

const TOO_ODD = 'Name must be 1-40 characters and start with a letter or number.'

test.each([
  ['Fire - Blast', undefined, 'Fire_Blast'],
  ["Storm's Eye", TOO_ODD, 'Storms_Eye'],
  ['one _ two', undefined, 'one___two'],
  [' -dash ', TOO_ODD, 'dash'],
  ['x'.repeat(41), TOO_ODD, 'x'.repeat(41)],
  ['  ', 'Name it.', ''],
])('the name "%s"', (name, error, internalName) => {
  expect(displayNameRule('Name it.')(name)).toBe(error)
  expect(toPowersetInternalName(name)).toBe(internalName)
})
