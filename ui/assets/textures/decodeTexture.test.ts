/*
 * Decodes small hand-made DDS and TGA files and compares the result pixel by pixel. The sample
 * builders wrap a few bytes of picture data in a header, decodeTexture picks a decoder by the
 * ending of the name, and pixelsOf turns the decoded bytes into texts such as '255 0 0 255'. The
 * cases go from single blocks to uncompressed pixels, then to files that must be refused with an
 * exact reason.
 */
import { expect, test } from 'vitest'
import { joinBytes } from '../bytes/joinBytes.ts'
import { makeDds } from '../samples/ddsSample.ts'
import { makeTga } from '../samples/tgaSample.ts'
import { decodeTexture } from './decodeTexture.ts'

/** The pixels as texts of red, green, blue and alpha. */
function pixelsOf(bytes: Uint8Array, name = 'a.dds') {
  // For a name that is not decoded the result is undefined, which becomes an empty list here, so a
  // wrong ending shows up as missing pixels.
  const { data = [] } = decodeTexture(bytes, name) ?? {}
  const texts = Array.from({ length: data.length / 4 }, (_, i) => Array.from(data.slice(i * 4, i * 4 + 4)).join(' '))
  return texts
}

/**
 * Two 16-bit numbers with the low byte first: 0xf800 has only the five red bits set, 0x001f only
 * the five blue ones.
 */
const RED_AND_BLUE = [0x00, 0xf8, 0x1f, 0x00]
/** The same two colours, with the smaller number first. */
const BLUE_AND_RED = [0x1f, 0x00, 0x00, 0xf8]
/** Each row has the colours 0, 1, 2 and 3. */
const COUNTING = [0xe4, 0xe4, 0xe4, 0xe4]
/**
 * Three bits for each pixel, lowest first: 0xfac688 is 111 110 101 100 011 010 001 000, read from
 * the right as 0 to 7.
 */
const CODES_0_TO_7_TWICE = [0x88, 0xc6, 0xfa, 0x88, 0xc6, 0xfa]

// The order of the two stored numbers chooses how the others are mixed. In DXT1, a larger first
// colour gives two mixtures in thirds (170 and 85), otherwise there is one half-way mixture and a
// transparent colour. DXT3 mixes in thirds in either order, and its alpha has four bits times 17,
// so 0x10 gives 0 and 17. In DXT5, alpha 0 and 100 gives steps of 20 plus fixed 0 and 255, while
// 210 and 0 gives steps of 30.
test.each([
  ['DXT1', [...RED_AND_BLUE, ...COUNTING], ['255 0 0 255', '0 0 255 255', '170 0 85 255', '85 0 170 255']],
  ['DXT1', [...BLUE_AND_RED, ...COUNTING], ['0 0 255 255', '255 0 0 255', '127 0 127 255', '0 0 0 0']],
  [
    'DXT3',
    [0x10, 0xf2, 0, 0, 0, 0, 0, 0, ...BLUE_AND_RED, ...COUNTING],
    ['0 0 255 0', '255 0 0 17', '85 0 170 34', '170 0 85 255'],
  ],
  [
    'DXT5',
    [0, 100, ...CODES_0_TO_7_TWICE, ...RED_AND_BLUE, 0, 0, 0, 0],
    ['255 0 0 0', '255 0 0 100', '255 0 0 20', '255 0 0 40', '255 0 0 60', '255 0 0 80', '255 0 0 0', '255 0 0 255'],
  ],
  [
    'DXT5',
    [210, 0, ...CODES_0_TO_7_TWICE, ...RED_AND_BLUE, 0, 0, 0, 0],
    ['255 0 0 210', '255 0 0 0', '255 0 0 180', '255 0 0 150', '255 0 0 120', '255 0 0 90', '255 0 0 60', '255 0 0 30'],
  ],
  ['ATI2', [255, 0, 0, 0, 0, 0, 0, 0, 128, 0, 0, 0, 0, 0, 0, 0], ['255 128 128 255']],
])('a %s block holds 16 pixels', (format, block, first) => {
  const pixels = pixelsOf(makeDds({ width: 4, height: 4, format, data: Uint8Array.from(block) }))
  expect(pixels).toHaveLength(16)
  expect(pixels.slice(0, first.length)).toEqual(first)
})

// Five pixels need two blocks on each side, so four blocks of 8 bytes are read and the 64 zeros
// after them must be ignored. Pixels 3 and 4 lie on either side of the border between two blocks,
// and the last pixel is the only one taken from the fourth block.
test('a picture with odd sides is decoded without its smaller copies', () => {
  const green = [0xe0, 0x07, 0xe0, 0x07, 0, 0, 0, 0]
  const [red, copy] = [[...RED_AND_BLUE, 0, 0, 0, 0], new Uint8Array(64)]
  const data = Uint8Array.from([...red, ...green, ...red, ...green, ...copy])
  const pixels = pixelsOf(makeDds({ width: 5, height: 5, format: 'DXT1', data }))
  expect(pixels).toHaveLength(25)
  expect(pixels.slice(3, 5)).toEqual(['255 0 0 255', '0 255 0 255'])
  expect(pixels.at(-1)).toBe('0 255 0 255')
})

/**
 * Four pixels of three bytes would need 12 bytes, but there are 11, so the red of the last pixel
 * is missing.
 */
const STORED = Uint8Array.from([0x10, 0x20, 0x30, 0x11, 0x21, 0x31, 0x12, 0x22, 0x32, 0x13, 0x23])

const SMALL_DDS = makeDds({ width: 2, height: 2, format: 24, data: STORED })

// The 70 zeros stand before the DDS marker and have to be skipped. In the first TGA file the id
// moves the start of the pixels, and descriptor 0x20 says that the top row comes first; without
// that bit the rows are turned over.
test.each([
  ['a DDS file', SMALL_DDS, 'a.texture', 'top'],
  ['a DDS file behind a header', joinBytes([new Uint8Array(70), SMALL_DDS]), 'a.texture', 'top'],
  ['a TGA file', makeTga({ data: STORED, descriptor: 0x20, id: 'made up' }), 'a.TGA', 'top'],
  ['a TGA file', makeTga({ data: STORED }), 'a.tga', 'bottom'],
])('uncompressed pixels of %s are stored blue first, and missing ones are 0', (_, bytes, name, firstRow) => {
  const [top, bottom] = [
    ['48 32 16 255', '49 33 17 255'],
    ['50 34 18 255', '0 35 19 255'],
  ]
  expect(pixelsOf(bytes, name)).toEqual(firstRow === 'top' ? [...top, ...bottom] : [...bottom, ...top])
})

test('pixels of 32 bits have their own alpha', () => {
  const data = Uint8Array.of(1, 2, 3, 4)
  expect(pixelsOf(makeDds({ width: 1, height: 1, format: 32, data }))).toEqual(['3 2 1 4'])
  expect(pixelsOf(makeTga({ width: 1, height: 1, bits: 32, data }), 'a.tga')).toEqual(['3 2 1 4'])
})

test('formats that the browser can show are not decoded', () => {
  expect(decodeTexture(new Uint8Array(4), 'a.png')).toBeUndefined()
})

/**
 * There are 8 bytes of data whatever the size, which is just enough for one DXT1 block.
 */
const sized = (width: number, height: number, format: string | 24 = 'DXT1') =>
  makeDds({ width, height, format, data: new Uint8Array(8) })

// Each case passes the checks before the one it names. A width of 0 needs no blocks, so only
// makePixels refuses it. 8000 × 8000 is within the size limits, but 8 bytes hold just two of its
// pixels. The 16-bit RLE file shows that the bit depth is checked before the compression.
test.each([
  [new Uint8Array(8), 'a.dds', 'DDS decoding failed: Failed to parse DDS header'],
  [sized(4, 4).subarray(0, 128), 'a.dds', 'DDS decoding failed: No image data found in DDS file'],
  [sized(4, 4, 'DX10'), 'a.dds', 'DDS decoding failed: Unsupported uncompressed DDS format'],
  [sized(8, 4), 'a.dds', 'DDS decoding failed: The file ends before its picture does.'],
  [sized(0, 4), 'a.dds', 'DDS decoding failed: This picture has no pixels.'],
  [sized(4e9, 4e9), 'a.dds', 'DDS decoding failed: The file ends before its picture does.'],
  [sized(8000, 8000, 24), 'a.dds', 'DDS decoding failed: The file ends long before its 8000 × 8000 pixels do.'],
  [makeTga().subarray(0, 17), 'a.tga', 'The file is too short for a TGA header.'],
  [makeTga({ width: 65535, height: 65535 }), 'a.tga', 'A picture of 65535 × 65535 pixels is too large to be shown.'],
  [
    makeTga({ imageType: 1 }),
    'a.tga',
    'TGA image type 1 not supported. Only uncompressed (2) and RLE (10) true-color supported.',
  ],
  [makeTga({ imageType: 10, bits: 16 }), 'a.tga', 'TGA bit depth 16 not supported. Only 24 and 32-bit supported.'],
  [makeTga({ imageType: 10 }), 'a.tga', 'RLE-compressed TGA not yet supported'],
])('a file that is no picture is refused with a message', (bytes, name, message) => {
  expect(() => decodeTexture(bytes, name)).toThrow(`Texture decoding failed: ${message}`)
})
