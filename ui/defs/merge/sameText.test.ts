/*
 * Checks that `isSameText` sees a real change but overlooks a comment behind a message, both in
 * raw and in squeezed texts.
 */
import { expect, test } from 'vitest'
import { isSameText, squeeze } from './sameText.ts'

test.each([
  ["a power's level", '\tPowers "A.B.C" // theirs\n\tAvailable 3\n', '3', '5'],
  ["an effect's frames", 'AttackFX "Bolt.fx" // theirs\nFramesBeforeHit 15\n', '15', '20'],
  ['a text with a comment', '"Their-Key" "Up // and away" // {theirs}\n', 'away', 'down'],
])('a comment behind the first line hides no change: %s', (_, text, from, to) => {
  const changed = text.replace(from, to)
  // Squeezing joins the lines, so a comment left in its place would swallow `Available 3` and hide
  // the change to 5.
  expect(isSameText(text, changed)).toBe(false)
  expect(isSameText(squeeze(text), squeeze(changed))).toBe(false)
})

test.each(['P_Fly_Name', 'Their-Key', '"Their.Key"'])(
  'a comment behind the text of %s is no change, whatever stands in it',
  key => {
    const text = `${key} "Up" // "up" {theirs}\r\n`
    for (const other of [text, squeeze(text)]) expect(isSameText(other, `${key.toUpperCase()}\t"Up"\n`)).toBe(true)
  },
)
