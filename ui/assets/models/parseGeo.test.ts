/*
 * Tests the delta decoders with streams written by hand, then whole files built by makeGeo. The
 * stream cases pin down codes, scales and missing bytes. The file cases compare stored with packed
 * files across versions, and check which message a damaged file gives.
 */
import { expect, test } from 'vitest'
import { makeGeo } from '../samples/geoSample.ts'
import { decodeDeltaTriangles, decodeDeltaVectors } from './decodeDeltas.ts'
import { parseGeo } from './parseGeo.ts'

const floats = (...values: number[]) => [...new Uint8Array(Float32Array.from(values).buffer)]
const bytes = (...values: number[]) => Uint8Array.from(values)

test('a change is stored in one, two or four bytes, or not at all', () => {
  // Two bits per value, lowest first: 0x39 holds codes 1, 2, 3, 0 and 0x01 holds 1, 0. Scale 2
  // makes a step 1/4, so 131 gives (131 - 127) / 4 = 1, 0x8007 gives 8 / 4 = 2, and 123 gives -1.
  const stream = bytes(0x39, 0x01, 2, 131, 0x07, 0x80, ...floats(1.5), 123)
  expect([...decodeDeltaVectors(stream, 2, 3)]).toEqual([1, 2, 1.5, 1, 1, 1.5])
})

test('the scale starts again after 31, and at 31 it is negative', () => {
  // The byte 128 is one step above 127, so the result is the step itself. Shifts use the scale
  // modulo 32, and 1 << 31 is negative.
  const first = (scale: number) => decodeDeltaVectors(bytes(1, scale, 128), 1, 1)[0]
  expect([0, 3, 31, 32].map(first)).toEqual([1, 1 / 8, -(2 ** -31), 1])
})

test('missing bytes are read as 0, and an impossible count gives no geometry', () => {
  // Codes 1, 3, 2 find no bytes. The one-byte and two-byte changes become 0 - 127 and 0 - 32767,
  // while the four-byte change is 0.
  expect([...decodeDeltaVectors(bytes(0x2d, 0), 3, 1)]).toEqual([-127, -127, -127 - 32767])
  expect([...decodeDeltaVectors(bytes(1), 3, 1)]).toEqual([-127, -127, -127])
  expect(decodeDeltaVectors(bytes(), 3, 1)).toHaveLength(0)
  expect(decodeDeltaVectors(bytes(1), 2 ** 31 - 1, 3)).toHaveLength(0)
  expect(decodeDeltaTriangles(bytes(1), -5)).toHaveLength(0)
})

test('each corner goes up by one from triangle to triangle, and sums below 0 are kept', () => {
  expect([...decodeDeltaTriangles(bytes(0, 0), 3)]).toEqual([0, 0, 0, 1, 1, 1, 2, 2, 2])
  // The 9 sits in the scale byte, which triangles ignore. 128 and 129 add 1 and 2 to the second
  // and third corners.
  expect([...decodeDeltaTriangles(bytes(0x14, 0, 0, 9, 128, 129), 3)]).toEqual([0, 1, 2, 1, 2, 3, 2, 3, 4])
  // 126 is a change of -1, so the first corner would be -1 and is shown as 0. The sum stays low,
  // so the next triangle has 0 there instead of 1.
  expect([...decodeDeltaTriangles(bytes(0x01, 0, 0, 9, 126), 3)]).toEqual([0, 0, 0, 0, 1, 1, 1, 2, 2])
})

const ROCK = {
  name: 'rock',
  positions: [1, 2, 3, -4, 5, 6, 7, 8, -9],
  normals: [0, 1, 0, 1, 0, 0, 0, 0, 1],
  uvs: [0, 0, 1, 0, 1, 1],
  triangles: [2, 1, 0],
}
const LEAF = { positions: [0, 0, 0, 1, 0, 0, 0, 1, 0], triangles: [0, 1, 2, 0, 2, 1] }

test.each([
  [0, false],
  [0, true],
  [2, true],
  [3, true],
  [4, true],
  [7, true],
  [8, true],
])('version %i (named in the file: %s) is read, stored or packed', (version, versioned) => {
  const sample = { version, versioned, models: [{ name: 'nothing' }, ROCK, LEAF] }
  const parsed = parseGeo(makeGeo(sample))
  expect(parseGeo(makeGeo({ ...sample, packed: true }))).toEqual(parsed)
  expect(parsed).toMatchObject({ version, modelName: 'sample', stats: { modelCount: 2, vertexCount: 6, faceCount: 3 } })
  // Positions and normals have x negated, and the bounds are taken after that. The -0 matters
  // because toEqual tells it from 0.
  expect(parsed.models[0]).toEqual({
    name: 'rock',
    vertexCount: 3,
    triangleCount: 1,
    positions: Float32Array.of(-1, 2, 3, 4, 5, 6, -7, 8, -9),
    normals: Float32Array.of(-0, 1, 0, -1, 0, 0, -0, 0, 1),
    uvs: Float32Array.of(0, 0, 1, 0, 1, 1),
    indices: Uint32Array.of(2, 1, 0),
    bounds: { min: [-7, 2, -9], max: [4, 8, 6] },
  })
  expect(parsed.models[1]).toMatchObject({ name: 'sample_2', normals: null, uvs: null })
})

const sound = makeGeo({ version: 8, models: [ROCK] })

/** The file with a number replaced. */
function damage(position: number, value: number) {
  // A copy is changed, since all cases share `sound`.
  const damaged = sound.slice()
  new DataView(damaged.buffer).setUint32(position, value, true)
  return damaged
}

const END = 'Unexpected end of GEO data.'

test.each([
  ['an empty file', bytes(), END],
  ['a version to come', damage(8, 9), 'Unsupported GEO header version: 9'],
  ['a header too small for itself', damage(0, 3), END],
  ['a header of 4 GB', damage(0, 0xffffffff), END],
  ['names of 4 GB', damage(16 + 8, 0xffffffff), END],
  ['a file cut in its header', sound.subarray(0, 200), END],
  [
    'models without geometry',
    makeGeo({ version: 3, models: [{}] }),
    'GEO parsed, but no renderable geometry was found.',
  ],
])('%s is refused with a message', (_, file, message) => {
  expect(() => parseGeo(file)).toThrow(message)
})

test('streams beyond the end of the file give no geometry', () => {
  // The file's first number is the header size. Cutting soon after it leaves the header readable
  // but the geometry streams out of reach.
  const headerSize = new DataView(sound.buffer).getUint32(0, true)
  expect(() => parseGeo(sound.subarray(0, headerSize + 4))).toThrow('no renderable geometry')
})
