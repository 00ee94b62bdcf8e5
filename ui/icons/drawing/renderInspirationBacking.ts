/*
 * Paints the white rounded square that is tinted later, in a fixed order: fill, shading, light,
 * dark border, inner line. The tier changes just the strength of the light and of the inner line.
 */
import { ICON_SIZE, paintIcon } from './iconCanvas.ts'
import { shadeShape } from './shadeShape.ts'

/** A square with very round corners. */
const INSPIRATION_BACKING_PATH =
  'M10 1.5 L22 1.5 A8.5 8.5 0 0 1 30.5 10 L30.5 22 A8.5 8.5 0 0 1 22 30.5 L10 30.5 A8.5 8.5 0 0 1 1.5 22 L1.5 10 A8.5 8.5 0 0 1 10 1.5 Z'
const INNER_PATH =
  'M9.5 3.5 L22.5 3.5 A6 6 0 0 1 28.5 9.5 L28.5 22.5 A6 6 0 0 1 22.5 28.5 L9.5 28.5 A6 6 0 0 1 3.5 22.5 L3.5 9.5 A6 6 0 0 1 9.5 3.5 Z'

/** The light square behind an inspiration's symbol. Higher tiers glow more. */
export function renderInspirationBacking(tier = 1, size = ICON_SIZE): HTMLCanvasElement {
  // `Math.max` would pass NaN on, so `||` turns it into 1 first. Tier 9 counts as 4, which puts
  // the light's centre at 0.14 + 0.36 = 0.5.
  const level = Math.min(4, Math.max(1, tier || 1))
  return paintIcon(size, context => {
    const backing = new Path2D(INSPIRATION_BACKING_PATH)
    context.fillStyle = '#ffffff'
    context.fill(backing)
    shadeShape(context, backing, 0.9)

    const glow = context.createRadialGradient(16, 14, 2, 16, 16, 18)
    glow.addColorStop(0, `rgba(255, 255, 255, ${0.14 + 0.09 * level})`)
    glow.addColorStop(0.6, `rgba(255, 255, 255, ${0.05 * level})`)
    glow.addColorStop(1, 'rgba(255, 255, 255, 0)')
    context.save()
    // The light is filled as a full 32 by 32 square, so without the clip it would show outside the
    // round corners.
    context.clip(backing)
    context.fillStyle = glow
    context.fillRect(0, 0, 32, 32)
    context.restore()

    context.lineWidth = 1
    context.strokeStyle = 'rgba(0, 0, 0, 0.5)'
    context.stroke(backing)
    context.strokeStyle = `rgba(255, 255, 255, ${0.12 + 0.1 * level})`
    context.stroke(new Path2D(INNER_PATH))
  })
}
