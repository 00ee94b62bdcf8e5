import { viewOf } from '../bytes/viewOf.ts'
import type { BlockFormat } from './blockDecoders.ts'
import { type Pixels, makePixels } from './pixels.ts'

/** Decodes a picture that is stored in blocks of four by four pixels. */
export function decodeBlocks(
  bytes: Uint8Array,
  { blockSize, decodeBlock }: BlockFormat,
  width: number,
  height: number,
): Pixels {
  const [columns, rows] = [Math.ceil(width / 4), Math.ceil(height / 4)]
  if (columns * rows * blockSize > bytes.length) throw new Error('The file ends before its picture does.')

  const pixels = makePixels(width, height, width * height)
  const target = new Uint32Array(pixels.data.buffer)
  const view = viewOf(bytes)
  const block = new Uint32Array(16)
  let at = 0
  for (let top = 0; top < height; top += 4) {
    for (let left = 0; left < width; left += 4, at += blockSize) {
      decodeBlock(view, at, block)
      // If a side is not a multiple of four, the last blocks reach beyond the picture.
      const [right, bottom] = [Math.min(4, width - left), Math.min(4, height - top)]
      for (let row = 0; row < bottom; row++) {
        const to = (top + row) * width + left
        for (let column = 0; column < right; column++) target[to + column] = block[row * 4 + column] ?? 0
      }
    }
  }
  return pixels
}
