import { crc32, deflateSync } from 'node:zlib'

const SIGNATURE = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10])

function chunk(name, data) {
  const body = Buffer.concat([Buffer.from(name, 'latin1'), data])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(data.length, 0)
  frame.writeUInt32BE(crc32(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

const GREY_WITH_ALPHA = 4
const COLOUR_BY_NUMBER = 3

function writePng(kind, bytesPerPixel, pixels, width, height, palette = []) {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  header.set([8, kind, 0, 0, 0], 8)
  const length = width * bytesPerPixel
  const lines = Buffer.alloc((length + 1) * height)
  for (let y = 0; y < height; y++) lines.set(pixels.subarray(y * length, (y + 1) * length), y * (length + 1) + 1)
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', header),
    ...palette,
    chunk('IDAT', deflateSync(lines, { level: 9, memLevel: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/** A PNG of colours by number: one byte a pixel, and a palette of at most 256. */
export const writeIndexedPng = (numbers, palette, width, height) =>
  writePng(COLOUR_BY_NUMBER, 1, numbers, width, height, [chunk('PLTE', Buffer.from(palette.flat()))])

/** A square PNG in grey: two bytes a pixel, its grey and how much it covers. */
export const writeGreyPng = (pixels, size) => writePng(GREY_WITH_ALPHA, 2, pixels, size, size)
