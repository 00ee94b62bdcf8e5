/** A decoded picture: red, green, blue and alpha for each pixel, rows from top to bottom. */
export interface Pixels {
  width: number
  height: number
  data: Uint8ClampedArray<ArrayBuffer>
}

/** The largest picture that a canvas can hold. */
const MOST_ON_A_SIDE = 16_384
const MOST_PIXELS = 8192 * 8192
/** A few pixels may be missing at the end of a file. If more are missing, the size in its header is wrong. */
const MOST_MISSING_PIXELS = 1024 * 1024

/** Creates an empty picture. Throws if its size is wrong, or too large to be shown. */
export function makePixels(width: number, height: number, storedPixels: number): Pixels {
  const count = width * height
  if (count === 0) throw new Error('This picture has no pixels.')
  if (Math.max(width, height) > MOST_ON_A_SIDE || count > MOST_PIXELS) {
    throw new Error(`A picture of ${width} × ${height} pixels is too large to be shown.`)
  }
  if (count - storedPixels > MOST_MISSING_PIXELS) {
    throw new Error(`The file ends long before its ${width} × ${height} pixels do.`)
  }
  return { width, height, data: new Uint8ClampedArray(count * 4) }
}
