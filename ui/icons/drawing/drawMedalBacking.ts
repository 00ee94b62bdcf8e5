import { shadeShape } from './shadeShape.ts'

const DISC = 'M16 2.5 A13.5 13.5 0 1 1 16 29.5 A13.5 13.5 0 1 1 16 2.5 Z'
/** Drawn in the opposite direction, so that it is a hole in the disc. */
const HOLE = 'M16 4.5 A11.5 11.5 0 1 0 16 27.5 A11.5 11.5 0 1 0 16 4.5 Z'
const TICKS = 28

const GROOVES = [
  ['M16 4 A12 12 0 1 1 16 28 A12 12 0 1 1 16 4 Z', 'rgba(0,0,0,0.45)'],
  ['M16 5.5 A10.5 10.5 0 1 1 16 26.5 A10.5 10.5 0 1 1 16 5.5 Z', 'rgba(255,255,255,0.55)'],
  [DISC, 'rgba(0,0,0,0.4)'],
] as const

/** Draws a coin with a milled edge, in coordinates from 0 to 32. */
export function drawMedalBacking(context: CanvasRenderingContext2D) {
  const disc = new Path2D(DISC)
  context.fillStyle = '#ffffff'
  context.fill(disc)

  context.save()
  context.clip(new Path2D(`${DISC} ${HOLE}`))
  context.strokeStyle = 'rgba(70,70,70,0.75)'
  context.lineWidth = 1.1
  for (let tick = 0; tick < TICKS; tick++) {
    const angle = (tick / TICKS) * 2 * Math.PI
    const [x, y] = [Math.cos(angle), Math.sin(angle)]
    context.beginPath()
    context.moveTo(16 + 10.8 * x, 16 + 10.8 * y)
    context.lineTo(16 + 14.5 * x, 16 + 14.5 * y)
    context.stroke()
  }
  context.restore()

  shadeShape(context, disc, 0.9)
  context.lineWidth = 1
  for (const [path, color] of GROOVES) {
    context.strokeStyle = color
    context.stroke(new Path2D(path))
  }
}
