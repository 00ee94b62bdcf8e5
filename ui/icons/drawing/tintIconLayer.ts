import type { IconFill } from '../documents/iconFill.ts'
import { clamp01, lumaAt, smoothstep } from './curves.ts'
import { contextOf, createIconCanvas, ICON_SIZE } from './iconCanvas.ts'

/** The colour of a fill, or its gradient through the middle of the icon. */
export function resolveFillStyle(context: CanvasRenderingContext2D, fill: IconFill, size: number) {
  if (fill.mode !== 'gradient') return fill.colorA
  const half = size / 2
  const angle = (fill.angle * Math.PI) / 180
  const [x, y] = [Math.cos(angle) * half, Math.sin(angle) * half]
  const gradient = context.createLinearGradient(half - x, half - y, half + x, half + y)
  gradient.addColorStop(0, fill.colorA)
  gradient.addColorStop(1, fill.colorB)
  return gradient
}

/**
 * Colours a grey layer. With `smart`, its dark parts stay as they are, so that outlines and shadows can still be seen;
 * without it, every pixel is multiplied by the colour.
 */
export function tintIconLayer(
  layer: HTMLCanvasElement | null,
  fill: IconFill | undefined,
  size = ICON_SIZE,
  { smart = true } = {},
): HTMLCanvasElement {
  const canvas = createIconCanvas(size)
  const context = contextOf(canvas)
  if (!layer) return canvas
  const drawLayer = () => context.drawImage(layer, 0, 0, size, size)
  const isTinted = fill && fill.mode !== 'none'

  if (!isTinted || !fill.flat) drawLayer()
  if (!isTinted) return canvas
  const untinted = smart && !fill.flat && context.getImageData(0, 0, size, size)

  context.globalCompositeOperation = fill.flat ? 'source-over' : 'multiply'
  context.fillStyle = resolveFillStyle(context, fill, size)
  context.fillRect(0, 0, size, size)
  context.globalCompositeOperation = 'destination-in'
  drawLayer()
  if (untinted)
    context.putImageData(keepShading(untinted, context.getImageData(0, 0, size, size), fill.intensity), 0, 0)
  return canvas
}

/** Takes the tinted pixels where the layer is bright, and the original ones where it is dark. */
function keepShading(layer: ImageData, tinted: ImageData, intensity: number): ImageData {
  const strength = Math.min(1.5, Math.max(0.5, intensity))
  const { data } = layer
  for (let at = 0; at < data.length; at += 4) {
    const share = clamp01(smoothstep(0.2, 0.85, lumaAt(data, at) / 255) * strength)
    for (let channel = at; channel < at + 3; channel++) {
      const own = data[channel] ?? 0
      // Rounded here, because the array would round halves to the nearest even number.
      data[channel] = Math.round(own + ((tinted.data[channel] ?? 0) - own) * share)
    }
  }
  return layer
}
