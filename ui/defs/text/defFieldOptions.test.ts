/*
 * Checks which enumerators a field name leads to and whether it holds a list. Names that fit no
 * pattern, including the empty one, give undefined.
 */
import { expect, test } from 'vitest'
import { ENTITY_TARGETS, POWER_TYPES } from '#ui/records/powersets/powerEnumerations.ts'
import { getDefFieldOptions } from './defFieldOptions.ts'

test.each([
  ['TargetType', { options: ENTITY_TARGETS, isList: false }],
  ['EntsAutoHit', { options: ENTITY_TARGETS, isList: true }],
  ['Type', { options: POWER_TYPES, isList: false }],
  ['Name', undefined],
  ['', undefined],
])('%j offers its enumerators', (name, expected) => {
  expect(getDefFieldOptions(name)).toEqual(expected)
})
