/*
 * Checks how field paths are parsed, and how values are read, set and reset through them, on small
 * literal models. The inputs sit on edge cases: stray dots, absent parents, inherited members, and
 * effect lines stored in two places.
 */
import { expect, test } from 'vitest'
import { parseFieldPath, readFieldPath, resetFieldToCanonical, setFieldPath } from './fieldPaths.ts'

test('a path consists of keys and list positions', () => {
  expect(parseFieldPath('a.b[2].c')).toEqual(['a', 'b', 2, 'c'])
  expect(parseFieldPath('powers[0][1].')).toEqual(['powers', 0, 1])
})

test('a value is set in a copy, and missing parts of its path are created', () => {
  // Frozen at both levels, so a write to the original list or object would throw instead of
  // passing unnoticed.
  const model = Object.freeze({ costumeKeys: Object.freeze(['a', 'b', 'c']) })
  expect(setFieldPath(model, 'costumeKeys[1]', undefined)).toEqual({ costumeKeys: ['a', 'c'] })
  expect(setFieldPath(model, 'powers[1].name', 'Aim')).toMatchObject({ powers: [undefined, { name: 'Aim' }] })
  expect(setFieldPath(model, 'costumeKeys', undefined)).toEqual({})
  expect(readFieldPath(model, 'costumeKeys.constructor.name')).toBeUndefined()
})

test('an effect is read and reset by its lines', () => {
  // The canonical `Scale` lies in `extras.unknownFields`, yet the reset must write its 1.5 into
  // `fields`.
  const canonical = { attribMods: [{ fields: {}, extras: { unknownFields: { Scale: 1.5 } } }] }
  const override = { attribMods: [{ fields: { Scale: 2, Table: 'Ones' }, extras: {} }] }
  expect(resetFieldToCanonical(canonical, override, 'attribMods[0].Scale')).toEqual({
    attribMods: [{ fields: { Scale: 1.5, Table: 'Ones' }, extras: {} }],
  })
  expect(resetFieldToCanonical(canonical, override, 'attribMods[0].Table')).toEqual({
    attribMods: [{ fields: { Scale: 2 }, extras: {} }],
  })
})
