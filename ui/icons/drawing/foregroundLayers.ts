import type { IconSymbol } from '../symbols/symbolCatalog.ts'
import { contextOf, createIconCanvas, ICON_SIZE } from './iconCanvas.ts'

const OUTLINE = '#0b0f1a'
const FACE = '#ffffff'

/** Draws a white symbol, `pixels` wide and `offsetY` pixels below the middle. */
export function renderSymbolLayer(
  symbol: IconSymbol | null,
  pixels: number,
  offsetY: number,
  outline = 0,
  size = ICON_SIZE,
): HTMLCanvasElement {
  const canvas = createIconCanvas(size)
  if (!symbol?.paths.length) return canvas
  const context = contextOf(canvas)
  const corner = (size - pixels) / 2
  context.translate(corner, corner + offsetY)
  context.scale(pixels / ICON_SIZE, pixels / ICON_SIZE)
  const shape = new Path2D(symbol.paths.join(' '))
  if (outline > 0) {
    startOutline(context, outline)
    context.stroke(shape)
  }
  context.fillStyle = FACE
  context.fill(shape)
  return canvas
}

/** Draws a white letter with a font size of `pixels`, at least 8. */
export function renderLetterLayer(
  letter: string,
  pixels: number,
  offsetY: number,
  outline = 0,
  size = ICON_SIZE,
): HTMLCanvasElement {
  const canvas = createIconCanvas(size)
  const context = contextOf(canvas)
  const place = [letter, size / 2, size / 2 + offsetY] as const
  context.font = `bold ${Math.max(8, Math.round(pixels))}px Arial, Helvetica, sans-serif`
  context.textAlign = 'center'
  context.textBaseline = 'middle'
  if (outline > 0) {
    startOutline(context, outline)
    context.strokeText(...place)
  }
  context.fillStyle = FACE
  context.fillText(...place)
  return canvas
}

/** Twice as wide, because the symbol or letter then covers the inner half of the line. */
function startOutline(context: CanvasRenderingContext2D, width: number) {
  context.lineJoin = 'round'
  context.strokeStyle = OUTLINE
  context.lineWidth = width * 2
}
