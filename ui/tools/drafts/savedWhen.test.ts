/*
 * Checks the wording of a save's age on both sides of one minute, just under an hour, and two
 * hours on.
 */
import { expect, test } from 'vitest'
import { savedWhen } from './savedWhen.ts'

test.each([
  [59_999, 'just now'],
  [60_000, '1m ago'],
  [3_599_999, '59m ago'],
  [7_200_000, /^\d\d.\d\d/],
])('%i ms after a save', (passed, text) => {
  const saved = new Date(2026, 6, 28, 9, 15)
  expect(savedWhen(saved, saved.getTime() + passed)).toMatch(text)
})
