/*
 * Checks that undoing a change keeps whatever was edited after it, down to single fields of an
 * inner record.
 */
import { expect, test } from 'vitest'
import { takeBack } from './takeBack.ts'

/**
 * `note` is missing after the change, and `icon` and `Arc` are new, so an undo must restore the
 * one and delete the others.
 */
const before = { name: 'Ion', tier: 1, fields: { Range: 20, Radius: 5 }, mods: ['old'], note: 'mine' }
const after = {
  name: 'Ion',
  tier: 3,
  fields: { Range: 80, Radius: 15, Arc: 30 },
  mods: ['new', 'newer'],
  icon: 'a.tga',
}

// The middle value holds the later edits, laid over `after`.
test.each([
  ['all of it', {}, before],
  ['not what was typed into another field', { name: 'Ion Storm' }, { ...before, name: 'Ion Storm' }],
  ['not what was typed over the change', { tier: 4, icon: 'b.tga' }, { ...before, tier: 4, icon: 'b.tga' }],
  [
    'one field of an inner record, and not its neighbour',
    { fields: { ...after.fields, Radius: 25 } },
    { ...before, fields: { Range: 20, Radius: 25 } },
  ],
  ['no part of a list that was worked on', { mods: ['new'] }, { ...before, mods: ['new'] }],
  ['no field that was removed since', { fields: undefined }, { ...before, fields: undefined }],
])('an Undo takes back %s', (_, typed, expected) => {
  expect(takeBack<object>({ ...after, ...typed }, before, after)).toEqual(expected)
})

test('a record that nobody has touched since is the one before, so that it counts as unchanged', () => {
  // `toBe` demands the very same object, not an equal copy.
  expect(takeBack<object>(after, before, after)).toBe(before)
})
