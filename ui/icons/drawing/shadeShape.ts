/**
 * Makes a white shape look raised: lit from the upper left, with a bright rim on that side and a dark one on the other.
 * Coordinates go from 0 to 32.
 */
export function shadeShape(context: CanvasRenderingContext2D, shape: Path2D, strength: number) {
  context.save()
  context.clip(shape)
  const hollow = context.createRadialGradient(16, 17, 4, 16, 16, 16)
  hollow.addColorStop(0, `rgba(0, 0, 0, ${0.42 * strength})`)
  hollow.addColorStop(1, 'rgba(0, 0, 0, 0)')
  const fall = context.createLinearGradient(12, 2, 20, 31)
  fall.addColorStop(0, 'rgba(0, 0, 0, 0)')
  fall.addColorStop(1, `rgba(0, 0, 0, ${0.3 * strength})`)
  for (const shade of [hollow, fall]) {
    context.fillStyle = shade
    context.fillRect(0, 0, 32, 32)
  }

  strokeRim(context, shape, { shift: -0.8, width: 3, color: `rgba(0, 0, 0, ${0.35 * strength})` })
  strokeRim(context, shape, { shift: 0.8, width: 1.4, color: `rgba(255, 255, 255, ${0.75 * strength})` })
  context.restore()
}

interface Rim {
  /** How far the line moves down and to the right. The part that leaves the shape is cut off. */
  shift: number
  width: number
  color: string
}

function strokeRim(context: CanvasRenderingContext2D, shape: Path2D, { shift, width, color }: Rim) {
  context.save()
  context.translate(shift, shift)
  context.lineJoin = 'round'
  context.lineWidth = width
  context.strokeStyle = color
  context.stroke(shape)
  context.restore()
}
