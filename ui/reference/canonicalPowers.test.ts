/*
 * Checks that letter case and outer blanks don't matter in a path, but that its last part does.
 */
import { expect, test } from 'vitest'
import { CANONICAL_POWER_PATHS, isCanonicalPowerPath } from './canonicalPowers.ts'

test('a stock power is known by its whole path, in any letter case', () => {
  // An empty list would leave an empty path, which fails the first check.
  const [{ path } = { path: '' }] = CANONICAL_POWER_PATHS
  expect(isCanonicalPowerPath(` ${path.toLowerCase()} `)).toBe(true)
  expect(isCanonicalPowerPath(path.slice(0, path.lastIndexOf('.')))).toBe(false)
  expect(isCanonicalPowerPath(undefined)).toBe(false)
})
