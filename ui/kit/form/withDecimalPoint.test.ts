/*
 * Checks that a decimal comma becomes a point, while commas between groups of three digits stay.
 */
import { expect, test } from 'vitest'
import { withDecimalPoint } from './withDecimalPoint.ts'

test.each([
  [',', '.'],
  ['1,5', '1.5'],
  ['-0,125', '-0.125'],
  ['12,3456', '12.3456'],
  ['1,500', '1,500'],
  ['1,500,000.25', '1,500,000.25'],
  ['1.5', '1.5'],
])('%s is typed as %s', (text, expected) => {
  expect(withDecimalPoint(text)).toBe(expected)
})
