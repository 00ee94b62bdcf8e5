/*
 * Tests that overrides shrink back to null once nothing is set, and that unusable tables are
 * refused when set and dropped when read.
 */
import { expect, test } from 'vitest'
import { readStatOverrides, setCurve, setScalar } from './editStatOverrides.ts'
import { buildLevelCurve } from './levelCurves.ts'

const curve = buildLevelCurve(1, 2)

test('only what is set is kept, and without any of it there are no overrides', () => {
  const one = setScalar(null, 'ToHit', 0.8)
  const both = setCurve(one, 'HitPoints', curve)
  expect(both).toEqual({ attribBase: { ToHit: 0.8 }, attribMaxTable: { HitPoints: curve } })
  expect(setCurve(both, 'HitPoints', null)).toEqual(one)
  expect(setScalar(one, 'ToHit', null)).toBeNull()
})

// One value too few, or a single one that isn't finite, spoils the whole table.
test.each([[curve.slice(1)], [curve.with(3, NaN)], [curve.with(3, Infinity)]])('no table could hold %j', values => {
  const before = setScalar(null, 'ToHit', 0.8)
  // `toBe` asks for the very same object, so a refused table must not even cause a copy.
  expect(setCurve(before, 'HitPoints', values)).toBe(before)
})

// A broken table is dropped alone, and its valid neighbour stays.
test.each<[stored: unknown, read: unknown]>([
  [{ attribMaxTable: { HitPoints: 'x', Endurance: curve } }, { attribBase: {}, attribMaxTable: { Endurance: curve } }],
  [{ attribBase: {}, attribMaxTable: {} }, null],
  ['x', null],
])('stored as %j', (stored, read) => {
  expect(readStatOverrides(stored)).toEqual(read)
})
