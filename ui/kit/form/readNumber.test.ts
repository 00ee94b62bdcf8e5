/*
 * Pins down how typed text becomes a number, above all when `emptyAs` replaces it.
 */
import { expect, test } from 'vitest'
import { readNumber } from './readNumber.ts'

// Whole numbers are cut towards zero, so -12.9 gives -12, not -13. The cut comes before the check
// for 0: 0.5 becomes 0 and then `emptyAs`, here 1.
test.each([
  ['an emptied box', '', 0, false, 0],
  ['an emptied box that stands for something', ' ', 1, false, 1],
  ['a zero where zero makes no sense', '0.0', 1, false, 1],
  ['a zero that clears nothing', '0', null, false, 0],
  ['an emptied box that clears the value', '', null, false, null],
  ['a text on its way to a number', '-', 0, false, 0],
  ['more than a number can hold', '1e999', 0, false, 0],
  ['a fraction in a whole field', '-12.9', 0, true, -12],
  ['less than one in a whole field that must not be 0', '0.5', 1, true, 1],
  ['a plain decimal', '10.66', 0, false, 10.66],
])('%s', (_, text, emptyAs, whole, expected) => {
  expect(readNumber(text, emptyAs, whole)).toBe(expected)
})
