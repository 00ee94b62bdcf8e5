/*
 * Checks that `findForeignBlocks` reports neither remembered texts (1 and 2) nor the text now
 * being exported (9), but does report 3.
 */
import { expect, test } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { findForeignBlocks, rememberBlocks } from './writtenBlocks.ts'

test.each([
  ['a block', 'data/A_B.powers', (range: number) => `Power A.B.C\n{\n\tRange ${range}\n}\n`],
  ['a whole file', 'data/Flint.nd', (range: number) => `NPC "Flint"\n{\n\tLevel ${range}\n}\n`],
])('%s is foreign unless an export has written it, be it to another folder since', (_, path, write) => {
  openTestStorage()
  const file = (range: number) => ({ path, content: write(range) })
  const isForeign = (range: number) => findForeignBlocks(file(9), write(range)).length > 0
  rememberBlocks([file(1)])
  rememberBlocks([file(2)])
  // Repeating 2 adds no second fingerprint, so 1 stays on the list behind it.
  rememberBlocks([file(2)])
  expect([1, 2, 3, 9].map(isForeign)).toEqual([false, false, true, false])
})
