/*
 * Checks how blocks of definitions are named in a list, above all which names are left out because
 * another one covers them.
 */
import { expect, test } from 'vitest'
import { listInWords } from './describeBlocks.ts'

/**
 * Left open, so that a case can add levels before the closing brace.
 */
const SET = 'PowerSet Storm.Fists\n{\n\tIconName "New.tga"\n'
const POWER = 'Power Storm.Fists.Jab\n{\n}\n'
const LEVEL = '\tPowers Storm.Fists.Jab\n\tAvailable 9\n'

test.each([
  ['a power and its set, of which only the icon is meant', [`${SET}}`, POWER], ['Storm.Fists', 'Storm.Fists.Jab']],
  ['a power and its whole set', [`${SET}${LEVEL}}`, POWER], ['Storm.Fists, 1 power']],
  ['a level', [`${SET}}`, LEVEL], ['Storm.Fists.Jab']],
  ['a category and its set', ['PowerCategory Storm\n{\n}', `${SET}}`], ['Storm.Fists']],
])('%s', (_, blocks, told) => expect(listInWords(blocks)).toEqual(told))
