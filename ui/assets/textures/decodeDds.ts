import { viewOf } from '../bytes/viewOf.ts'
import { BLOCK_FORMATS } from './blockDecoders.ts'
import { copyPlainPixels } from './copyPlainPixels.ts'
import { decodeBlocks } from './decodeBlocks.ts'
import type { Pixels } from './pixels.ts'

const MARKER = 0x20534444
/** After the header comes the picture in full size, then smaller copies. */
const HEADER_SIZE = 128
const HAS_PLAIN_COLORS = 0x40

const fourLetters = (bytes: Uint8Array, at: number) => String.fromCharCode(...bytes.subarray(at, at + 4))

/** Reads uncompressed pixels of 24 or 32 bits. */
export function decodeUncompressedDds(bytes: Uint8Array, width: number, height: number): Pixels {
  const header = viewOf(bytes)
  const bits = header.getUint32(88, true)
  if ((header.getUint32(80, true) & HAS_PLAIN_COLORS) === 0 || (bits !== 24 && bits !== 32)) {
    throw new Error('Unsupported uncompressed DDS format')
  }
  return copyPlainPixels(bytes, { width, height, start: HEADER_SIZE, bytesPerPixel: bits === 32 ? 4 : 3 })
}

/** Decodes the first picture of a DDS file, which is the one in full size. */
export function decodeDds(bytes: Uint8Array): Pixels {
  if (bytes.length < HEADER_SIZE || viewOf(bytes).getUint32(0, true) !== MARKER) {
    throw new Error('Failed to parse DDS header')
  }
  if (bytes.length === HEADER_SIZE) throw new Error('No image data found in DDS file')
  const header = viewOf(bytes)
  const [height, width] = [header.getUint32(12, true), header.getUint32(16, true)]
  const format = BLOCK_FORMATS.get(fourLetters(bytes, 84).toUpperCase())
  return format
    ? decodeBlocks(bytes.subarray(HEADER_SIZE), format, width, height)
    : decodeUncompressedDds(bytes, width, height)
}
