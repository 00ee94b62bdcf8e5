/*
 * Checks that `public` from either side wins and that letter case counts: `Public` in APP_FLAVOR
 * still gives `developer`.
 */
import { expect, test } from 'vitest'
import { decideFlavor } from './flavor.ts'

test.each([
  ['public', 'developer', 'public'],
  ['public', undefined, 'public'],
  [undefined, 'public', 'public'],
  [undefined, 'Public', 'developer'],
  ['developer', undefined, 'developer'],
] as const)('a package that says %s with APP_FLAVOR %s is %s', (flavor, appFlavor, expected) => {
  expect(decideFlavor({ version: '1.0.0', tessmark: { flavor } }, appFlavor)).toBe(expected)
})
