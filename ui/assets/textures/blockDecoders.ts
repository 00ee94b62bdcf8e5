/*
 * Decodes single texture blocks of 4 by 4 pixels, with one decoder for each four-letter format
 * code. Colours come from a table of four and two-bit codes, finer values from a ramp of eight and
 * three-bit codes. The formats combine these two readers, and the caller supplies the array that
 * receives the pixels.
 */
import { fillBlockColors } from './blockColors.ts'

/** Reads the 16 pixels of a block, row by row, each as one number with alpha in the highest byte. */
type DecodeBlock = (view: DataView, at: number, pixels: Uint32Array) => void

export interface BlockFormat {
  blockSize: 8 | 16
  decodeBlock: DecodeBlock
}

/**
 * Work space shared by all decoders and overwritten by each block, which spares new arrays per
 * block. Nothing may keep a reference to it.
 */
const colors = new Uint32Array(4)
const ramp = new Uint8Array(8)
const [firstChannel, secondChannel] = [new Uint8Array(16), new Uint8Array(16)]

function readColors(view: DataView, at: number, pixels: Uint32Array, mayBeTransparent: boolean) {
  fillBlockColors(colors, view.getUint16(at, true), view.getUint16(at + 2, true), mayBeTransparent)
  // Two bits for each pixel, the first pixel in the lowest.
  const codes = view.getUint32(at + 4, true)
  for (let pixel = 0; pixel < 16; pixel++) pixels[pixel] = colors[(codes >>> (pixel * 2)) & 3] ?? 0
}

/** Fills in the eight values of a block: the two stored ones and six between them, or four between them, 0 and 255. */
function fillRamp(first: number, last: number) {
  // The order of the two stored values selects the kind of ramp. 200 and 60 give seven steps, the
  // first at (200 * 6 + 60) / 7 = 180; 60 and 200 give five, the first at 88, and then 0 and 255.
  const steps = first > last ? 7 : 5
  ramp[0] = first
  ramp[1] = last
  for (let step = 1; step < steps; step++) ramp[step + 1] = Math.round((first * (steps - step) + last * step) / steps)
  if (steps === 5) ramp.set([0, 255], 6)
}

function readRamp(view: DataView, at: number, values: Uint8Array) {
  fillRamp(view.getUint8(at), view.getUint8(at + 1))
  // The 48 bits of codes don't fit the 32 bits of a bitwise operation, so they are read as two
  // halves of 24 bits, eight pixels each.
  for (let half = 0; half < 2; half++) {
    const codes = view.getUint16(at + 2 + half * 3, true) | (view.getUint8(at + 4 + half * 3) << 16)
    for (let pixel = 0; pixel < 8; pixel++) values[half * 8 + pixel] = ramp[(codes >> (pixel * 3)) & 7] ?? 0
  }
}

function setAlpha(pixels: Uint32Array, alphas: Uint8Array) {
  for (let pixel = 0; pixel < 16; pixel++) {
    // The result can be negative, but storing it in a `Uint32Array` makes it unsigned again.
    pixels[pixel] = ((pixels[pixel] ?? 0) & 0xffffff) | ((alphas[pixel] ?? 0) << 24)
  }
}

/** Normal maps store only red and green. Blue is computed from them, because a normal has the length 1. */
function blueOfNormal(red: number, green: number): number {
  const [x, y] = [red / 127.5 - 1, green / 127.5 - 1]
  // Rounded values can make x and y too long for a normal; without the lower limit of 0, the root
  // would be NaN. Red and green of 128 give a blue of 255.
  return Math.round((Math.sqrt(Math.max(0, 1 - x * x - y * y)) + 1) * 127.5)
}

export const BLOCK_FORMATS: ReadonlyMap<string, BlockFormat> = new Map<string, BlockFormat>([
  ['DXT1', { blockSize: 8, decodeBlock: (view, at, pixels) => readColors(view, at, pixels, true) }],
  [
    'DXT3',
    {
      blockSize: 16,
      decodeBlock(view, at, pixels) {
        // Must run before `setAlpha`, as it writes whole pixels, alpha included.
        readColors(view, at + 8, pixels, false)
        for (let pixel = 0; pixel < 16; pixel++) {
          // Each byte has two pixels, the lower four bits first. Times 17 spreads 0 to 15 over 0
          // to 255, so 0xA3 gives 51 and then 170.
          firstChannel[pixel] = ((view.getUint8(at + (pixel >> 1)) >> ((pixel & 1) * 4)) & 15) * 17
        }
        setAlpha(pixels, firstChannel)
      },
    },
  ],
  [
    'DXT5',
    {
      blockSize: 16,
      decodeBlock(view, at, pixels) {
        readColors(view, at + 8, pixels, false)
        readRamp(view, at, firstChannel)
        setAlpha(pixels, firstChannel)
      },
    },
  ],
  [
    'ATI2',
    {
      blockSize: 16,
      decodeBlock(view, at, pixels) {
        // Red and green are two separate ramps of 8 bytes, red first.
        readRamp(view, at, firstChannel)
        readRamp(view, at + 8, secondChannel)
        for (let pixel = 0; pixel < 16; pixel++) {
          const [red = 0, green = 0] = [firstChannel[pixel], secondChannel[pixel]]
          pixels[pixel] = (0xff << 24) | (blueOfNormal(red, green) << 16) | (green << 8) | red
        }
      },
    },
  ],
])
