/*
 * Checks which display texts followedTexts changes when a power is renamed. Each case builds the
 * power before and after the renaming from the same texts, and the expected object holds the
 * changed fields alone, so an empty one means that all texts stay.
 */
import { expect, test } from 'vitest'
import { followedTexts } from './displayTexts.ts'

const before = { name: 'Night_Bolt', displayName: 'Night Bolt', displayNameRaw: 'Night Bolt' }
/**
 * The display name 'Moon' differs from the readable internal name 'Moon Bolt', so a result shows
 * which of the two a text followed.
 */
const renamed = { name: 'Moon_Bolt', displayName: 'Moon', displayNameRaw: 'Moon' }
const KEY = 'P1664484399'

test.each<[what: string, texts: object, change: object, followed: object]>([
  ['says the name', { displayHelp: 'Night Bolt' }, {}, { displayHelp: 'Moon' }],
  [
    'was stored as if typed',
    { displayHelp: 'Night Bolt', displayHelpRaw: 'Night Bolt' },
    {},
    { displayHelp: 'Moon', displayHelpRaw: 'Moon' },
  ],
  ['says more', { displayHelp: 'A bolt.', displayShortHelp: '' }, {}, {}],
  ['is a key of the game', { displayHelp: 'Night Bolt', displayHelpRaw: KEY }, {}, { displayHelp: 'Moon Bolt' }],
  [
    'was a key of the game, in a copy',
    { displayHelp: 'Night Bolt', displayHelpRaw: KEY },
    { _isClonedOrRenamed: true },
    { displayHelp: 'Moon' },
  ],
])('the help of a renamed power that %s', (_, texts, change, followed) => {
  // The change is spread last and into the renamed power only.
  expect(followedTexts({ ...texts, ...renamed, ...change }, { ...texts, ...before })).toEqual(followed)
})

test('a name that is a key in its file follows the internal name, one that was typed does not', () => {
  const keyed = { ...before, displayNameRaw: KEY }
  expect(followedTexts({ ...keyed, name: 'Moon_Bolt' }, keyed)).toEqual({ displayName: 'Moon Bolt' })
  expect(followedTexts({ ...before, name: 'Moon_Bolt' }, before)).toEqual({})
})
