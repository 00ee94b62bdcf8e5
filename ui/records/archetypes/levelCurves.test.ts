/*
 * Checks the length, both ends and two inner values of level curves, rounded to four decimals.
 */
import { expect, test } from 'vitest'
import { buildLevelCurve } from './levelCurves.ts'

// With a start of 0, geometric mode falls back to a straight line: level 2 is 100 * 1/49 = 2.0408.
test.each<[start: number, end: number, mode: 'linear' | 'geometric' | undefined, level2: number, level25: number]>([
  [100, 500, undefined, 108.1633, 295.9184],
  [100, 1000, 'geometric', 104.8113, 308.8844],
  [0, 100, 'geometric', 2.0408, 48.9796],
  [80, 80, 'geometric', 80, 80],
  [10, 5, 'linear', 9.898, 7.551],
])('from %d to %d, %s', (start, end, mode, level2, level25) => {
  const curve = buildLevelCurve(start, end, mode)
  expect(curve).toHaveLength(50)
  expect([curve[0], curve[1], curve[24], curve[49]].map(value => Number(value?.toFixed(4)))).toEqual([
    start,
    level2,
    level25,
    end,
  ])
})
