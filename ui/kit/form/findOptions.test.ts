/*
 * Runs the search and the naming of an option together, as `optionNamed` gets only the options
 * that `findOptions` leaves.
 */
import { expect, test } from 'vitest'
import { findOptions, optionNamed } from './findOptions.ts'

const OPTIONS = [
  ...Array.from({ length: 70 }, (_, index) => `Glass_${index}`),
  'Sea_Glass',
  { value: 'S_Dial', label: 'Moon Dial' },
  'Ember',
  'Ember_Ash',
  'kCold',
  'kCold_Attack',
  'knegative_Energy',
  { value: 'Old_Ember', label: 'Ash' },
  'Ash',
]

// "Glass_6" also begins "Glass_60", but a full name wins over a beginning. "s" begins two names
// and so means neither. "ash" is a label earlier in the list, yet the option with that value wins.
test.each([
  ['sea', 'Sea_Glass'],
  ['moon', 'S_Dial'],
  ['s_d', 'S_Dial'],
  ['Dial', undefined],
  ['s', undefined],
  ['Glass_6', 'Glass_6'],
  ['glass_69', 'Glass_69'],
  ['ember', 'Ember'],
  ['cold', 'kCold'],
  ['Negative', 'knegative_Energy'],
  ['ash', 'Ash'],
  [' ', undefined],
])('"%s" means %s', (typed, expected) => {
  expect(optionNamed(findOptions(OPTIONS, typed), typed, { inFull: false })?.value).toBe(expected)
})

test('where any word is allowed, the beginning of a name is a word of its own', () => {
  const named = (typed: string) => optionNamed(findOptions(OPTIONS, typed), typed, { inFull: true })?.value
  expect([named('Sea'), named('sea_glass')]).toEqual([undefined, 'Sea_Glass'])
})
