import { type Pixels, makePixels } from './pixels.ts'

interface PlainPicture {
  width: number
  height: number
  /** Where the pixels begin. */
  start: number
  /** 3 for blue, green and red, 4 with alpha. */
  bytesPerPixel: 3 | 4
  /** The first stored row is the lowest one. */
  bottomUp?: boolean
}

/** Reads uncompressed pixels. Those that are missing at the end of the file become 0. */
export function copyPlainPixels(bytes: Uint8Array, picture: PlainPicture): Pixels {
  const { width, height, start, bytesPerPixel, bottomUp } = picture
  const stored = Math.floor(Math.max(0, bytes.length - start) / bytesPerPixel)
  const pixels = makePixels(width, height, stored)
  for (let row = 0; row < height; row++) {
    let from = start + row * width * bytesPerPixel
    let to = (bottomUp ? height - 1 - row : row) * width * 4
    for (let column = 0; column < width; column++, from += bytesPerPixel, to += 4) {
      pixels.data[to] = bytes[from + 2] ?? 0
      pixels.data[to + 1] = bytes[from + 1] ?? 0
      pixels.data[to + 2] = bytes[from] ?? 0
      pixels.data[to + 3] = bytesPerPixel === 4 ? (bytes[from + 3] ?? 0) : 255
    }
  }
  return pixels
}
