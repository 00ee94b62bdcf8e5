/*
 * Checks the rules for display names and internal names against tables of examples. The first
 * table also shows which internal name is made from a display name, even from one that the rule
 * refuses.
 */
import { expect, test } from 'vitest'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import { displayNameRule, internalNameRule } from './nameRules.ts'

const TOO_ODD = 'Name must be 1-40 characters and start with a letter or number.'

// ' -dash ' is trimmed and then fails on its first character. No sign is named, since a hyphen is
// allowed further on.
test.each([
  ['Fire - Blast', undefined, 'Fire_Blast'],
  ["Storm's Eye", `${TOO_ODD} Leave out ' here: the editor takes it.`, 'Storms_Eye'],
  ['one _ two', undefined, 'one___two'],
  [' -dash ', TOO_ODD, 'dash'],
  ['x'.repeat(41), TOO_ODD, 'x'.repeat(41)],
  ['  ', 'Name it.', ''],
])('the name "%s"', (name, error, internalName) => {
  expect(displayNameRule('Name it.')(name)).toBe(error)
  expect(toPowersetInternalName(name)).toBe(internalName)
})

const NO_NAME = 'Name must start with a letter and contain only letters, numbers, and underscores.'

test.each([
  [' Brass_Cog2 ', undefined],
  ['2Cogs', NO_NAME],
  ['Brass Cog', NO_NAME],
  ['x'.repeat(41), NO_NAME],
  [' ', 'Please enter an internal name.'],
])('the internal name "%s"', (name, error) => {
  expect(internalNameRule(name)).toBe(error)
})
