/*
 * Tests that `inflateEither` restores zlib and raw deflate data, even with other bytes behind it,
 * and refuses damaged or oversized input.
 */
import { deflateRawSync, deflateSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { inflateEither } from './inflateEither.ts'

/**
 * 13 bytes times 20,000 make 260,000. Stored without compression, that exceeds the 64 KiB pieces
 * in which the input is fed, so several pushes are covered too.
 */
const text = Buffer.from('Power Sample\n'.repeat(20_000))
/** Packed data with other data after it, as in an archive. */
const inside = (packed: Buffer) => Buffer.concat([packed, Buffer.from('tail')])

test.each([
  ['zlib', deflateSync(text)],
  ['raw deflate', deflateRawSync(text)],
  ['blocks that are stored', deflateRawSync(text, { level: 0 })],
])('%s is inflated, whatever follows it', (_, packed) => {
  expect(Buffer.from(inflateEither(packed)).equals(text)).toBe(true)
  expect(Buffer.from(inflateEither(inside(packed))).equals(text)).toBe(true)
})

test('what was never packed, is cut short or unpacks without end is refused', () => {
  // Zeros look like a stored block of length 0, but the inverted copy of that length would have to
  // be 0xffff.
  expect(() => inflateEither(new Uint8Array(100))).toThrow('packed data is damaged')
  expect(() => inflateEither(deflateSync(text).subarray(0, 100))).toThrow('packed data is damaged')
  // The limit is one byte below the real size, which tests the exact boundary.
  expect(() => inflateEither(deflateSync(text), text.length - 1)).toThrow('too large')
})
