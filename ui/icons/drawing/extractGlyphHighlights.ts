import { lumaAt, smoothstep } from './curves.ts'
import { contextOf, createIconCanvas, ICON_SIZE } from './iconCanvas.ts'

/** Returns only the brightest parts of a glyph, compared with its brightest pixel. They get a colour of their own. */
export function extractGlyphHighlights(glyph: HTMLCanvasElement | null, size = ICON_SIZE): HTMLCanvasElement | null {
  if (!glyph) return null
  const pixels = contextOf(glyph).getImageData(0, 0, size, size)
  const { data } = pixels
  let brightest = 1
  for (let at = 0; at < data.length; at += 4) if (data[at + 3]) brightest = Math.max(brightest, lumaAt(data, at))
  for (let at = 0; at < data.length; at += 4) {
    const share = smoothstep(0.75, 0.96, lumaAt(data, at) / brightest)
    data[at + 3] = Math.round((data[at + 3] ?? 0) * share)
  }
  const canvas = createIconCanvas(size)
  contextOf(canvas).putImageData(pixels, 0, 0)
  return canvas
}
