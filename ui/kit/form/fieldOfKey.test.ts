/*
 * Checks which control a field gets when only its key is known, and how that key is put into
 * words.
 */
import { expect, test } from 'vitest'
import { fieldOfKey, humanizeFieldKey } from './fieldOfKey.ts'

test.each([
  ['attackTypes', undefined, 'tokens'],
  ['target', undefined, 'choice'],
  ['displayShortHelp', undefined, 'lines'],
  ['EnduranceCost', undefined, 'number'],
  ['costumeKeys', undefined, 'text'],
  ['costumeKeys', ['Bow', 'Flame'], 'choice'],
])('%s with the options %j is edited as %s', (key, options, control) => {
  expect(fieldOfKey(key, options).control).toBe(control)
})

// A space goes only before a capital, so "Con2" stays one word; a missing key falls back to
// "value".
test('a key reads as words', () => {
  expect(['attackTypes', 'aiMinRankCon2', undefined].map(humanizeFieldKey)).toEqual([
    'attack types',
    'ai min rank con2',
    'value',
  ])
})
