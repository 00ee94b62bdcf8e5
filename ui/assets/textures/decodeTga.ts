/*
 * Checks the header of a TGA file, works out where its pixels begin, and leaves reading them to
 * copyPlainPixels, which also refuses impossible sizes through makePixels.
 */
import { viewOf } from '../bytes/viewOf.ts'
import { copyPlainPixels } from './copyPlainPixels.ts'
import type { Pixels } from './pixels.ts'

const HEADER_SIZE = 18
const TRUE_COLOR = 2
const RLE_TRUE_COLOR = 10
/**
 * If this bit of byte 17 is not set, the lowest row is stored first.
 */
const TOP_ROW_FIRST = 0x20

/**
 * A color map lies between the id and the pixels, so its bytes count towards the start: 256
 * entries of 15 bits take 256 * 2 = 512 bytes.
 */
function skipColorMap(header: DataView): number {
  const hasColorMap = header.getUint8(1) === 1
  return hasColorMap ? header.getUint16(5, true) * Math.ceil(header.getUint8(7) / 8) : 0
}

export function decodeTga(bytes: Uint8Array): Pixels {
  if (bytes.length < HEADER_SIZE) throw new Error('The file is too short for a TGA header.')
  const header = viewOf(bytes)
  const imageType = header.getUint8(2)
  const bits = header.getUint8(16)
  if (imageType !== TRUE_COLOR && imageType !== RLE_TRUE_COLOR) {
    throw new Error(
      `TGA image type ${imageType} not supported. Only uncompressed (2) and RLE (10) true-color supported.`,
    )
  }
  if (bits !== 24 && bits !== 32) {
    throw new Error(`TGA bit depth ${bits} not supported. Only 24 and 32-bit supported.`)
  }
  if (imageType === RLE_TRUE_COLOR) throw new Error('RLE-compressed TGA not yet supported')

  return copyPlainPixels(bytes, {
    width: header.getUint16(12, true),
    height: header.getUint16(14, true),
    start: HEADER_SIZE + header.getUint8(0) + skipColorMap(header),
    bytesPerPixel: bits === 32 ? 4 : 3,
    bottomUp: (header.getUint8(17) & TOP_ROW_FIRST) === 0,
  })
}
