/*
 * Checks that unpacking returns the packed text, and refuses it after damage to any one character.
 */
import { expect, test } from 'vitest'
import { packText, unpackText } from './packedText.ts'

test('a packed text is refused when a character of it could not be read, and never gives back other values', () => {
  const text = Array.from({ length: 50 }, (_, index) => `burns ${index * 37} feet`).join()
  const packed = packText(text)
  expect(unpackText(packed)).toBe(text)
  // At 1,534,000 bytes this is longer than `ROOM`, so it is inflated twice.
  expect(unpackText(packText(text.repeat(2000)))).toBe(text.repeat(2000))
  for (let at = 0; at < packed.length; at++)
    expect(() => unpackText(`${packed.slice(0, at)}\uFFFD${packed.slice(at + 1)}`)).toThrow()
})
