/*
 * Sorts a reversed list, so that a comparison which changes nothing can't pass. `beta.10` must
 * follow `beta.2`, though plain text order says otherwise.
 */
import { expect, test } from 'vitest'
import { compareVersions } from './compareVersions.ts'

test('the older one first', () => {
  const inOrder = ['0.9.10', '0.10.0-beta.2', '0.10.0-beta.10', '0.10.0-rc.1', '0.10.0', '0.10.1-beta.1', '1.0.0']
  expect(inOrder.toReversed().toSorted(compareVersions)).toEqual(inOrder)
})
