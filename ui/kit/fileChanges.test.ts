/*
 * Checks that lineOfBlock finds a block's header in differently written texts.
 */
import { expect, test } from 'vitest'
import { lineOfBlock } from './fileChanges.ts'

test.each([
  ['written here', 'Power Pool.Storm.Hail\n{'],
  ['with an indented brace', 'Power Pool.Storm.Hail\r\n\t{'],
  ['with a comment', '\tPower\tPool.Storm.Hail // soft\n{'],
  ['in quotes, with the brace beside it', 'Power "Pool.Storm.Hail" {'],
])('the block of a power is found: %s', (_, block) => {
  // Seven lines come before the block, hence 7. "Powers" has no brace after its name, and
  // "Big-Hail" isn't "Hail".
  const text = `PowerSet Pool.Storm\n{\n\tPowers Pool.Storm.Hail\n}\nPower Pool.Storm.Big-Hail\n{\n}\n${block}\n}\n`
  expect(['Hail', 'Gust', ''].map(name => lineOfBlock(text, name))).toEqual([7, -1, -1])
})
