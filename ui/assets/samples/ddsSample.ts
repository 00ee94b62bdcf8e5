import { createByteWriter } from './byteWriter.ts'

interface DdsSample {
  width: number
  height: number
  /** The four letters of a compressed format, or the number of bits for each uncompressed pixel. */
  format: string | 24 | 32
  data: Uint8Array
}

/** A made-up DDS file with the given picture data. */
export function makeDds({ width, height, format, data }: DdsSample): Uint8Array<ArrayBuffer> {
  const writer = createByteWriter().text('DDS ').u32(124, 0x1007, height, width).zeros(56)
  if (typeof format === 'string') writer.u32(32, 4).text(format).zeros(20)
  else writer.u32(32, 0x40, 0, format).zeros(16)
  return writer.zeros(20).bytes(data).end()
}

type Color = readonly [red: number, green: number, blue: number]

function pack565(color: Color): number {
  const [red, green, blue] = color.map(value => Math.max(0, Math.min(255, value))) as [number, number, number]
  return ((red >> 3) << 11) | ((green >> 2) << 5) | (blue >> 3)
}

/** Draws a picture as DXT1 blocks, each with the two colours that are brightest and darkest in it. */
export function drawDxt1(width: number, height: number, colorAt: (x: number, y: number) => Color): Uint8Array {
  const writer = createByteWriter()
  const light = (color: Color) => color[0] + color[1] + color[2]
  for (let top = 0; top < height; top += 4) {
    for (let left = 0; left < width; left += 4) {
      const pixels = Array.from({ length: 16 }, (_, i) => colorAt(left + (i % 4), top + (i >> 2)))
      const [brightest, darkest] = [1, -1].map(way => pixels.toSorted((a, b) => way * (light(b) - light(a)))[0])
      if (!brightest || !darkest) continue
      const [first, second] = [pack565(brightest), pack565(darkest)].toSorted((a, b) => b - a)
      const isSwapped = first !== pack565(brightest)
      const range = first === second ? 0 : light(brightest) - light(darkest)
      const codes = pixels.map(pixel => {
        const step = range ? Math.round(((light(brightest) - light(pixel)) / range) * 3) : 0
        return [0, 2, 3, 1][isSwapped ? 3 - step : step] ?? 0
      })
      writer.u16(first ?? 0, second ?? 0).u32(codes.reduce((sum, code, i) => sum + code * 4 ** i, 0))
    }
  }
  return writer.end()
}
