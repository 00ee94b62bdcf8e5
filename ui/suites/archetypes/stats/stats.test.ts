/*
 * Checks how stats are shown as text and how curves become points of a chart.
 */
import { expect, test } from 'vitest'
import { buildLevelCurve } from '#ui/records/archetypes/levelCurves.ts'
import { curvePoints } from './curvePoints.ts'
import { formatStatValue } from './statRows.ts'

// Text such as '0.75' gives an empty result too: a value has to be a number already.
test.each([
  [0.75, '0.75'],
  [1204.75883, '1204.7588'],
  [0.00001, '0'],
  [-0.00001, '0'],
  [Infinity, ''],
  ['0.75', ''],
  [undefined, ''],
])('%j is shown as %j', (value, text) => {
  expect(formatStatValue(value)).toBe(text)
})

// The shared range is 0 to 100, so 50 lies halfway, at 28. The NaN at index 2 leaves a gap: the
// next x is 18.2, not 13.5.
test('two curves share one scale; a flat one lies at the bottom, and what is no number nowhere', () => {
  const [low, high] = curvePoints(buildLevelCurve(0, 50), buildLevelCurve(50, 100)).map(points => points.split(' '))
  expect([low?.[0], low?.[49], high?.[0], high?.[49]]).toEqual(['4.0,52.0', '236.0,28.0', '4.0,28.0', '236.0,4.0'])
  expect(curvePoints([7, 7, NaN, 7])).toEqual(['4.0,52.0 8.7,52.0 18.2,52.0'])
  expect(curvePoints([NaN], [])).toEqual(['', ''])
})
