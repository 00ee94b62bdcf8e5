/*
 * Pins the byte order that `guidBytes` gives to an id's text.
 */
import { expect, test } from 'vitest'
import { guidBytes } from './guid.ts'

test('the first three groups are turned round', () => {
  expect(guidBytes('00112233-4455-6677-8899-aabbccddeeff').toString('hex')).toBe('33221100554477668899aabbccddeeff')
})
