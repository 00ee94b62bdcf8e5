import { drawMedalBacking } from './drawMedalBacking.ts'
import { ICON_SIZE, paintIcon } from './iconCanvas.ts'
import { shadeShape } from './shadeShape.ts'

interface EmblemShape {
  id: string
  name: string
}

/** Closed paths in coordinates from 0 to 32. The coin and the sphere are drawn in other ways. */
const OUTLINES: ReadonlyMap<string, string> = new Map([
  ['shield', 'M16 1.5 C19.5 4 24 5 29 5 C29.5 15.5 26.5 25 16 30.5 C5.5 25 2.5 15.5 3 5 C8 5 12.5 4 16 1.5 Z'],
  ['crest', 'M3 2.5 L29 2.5 L29 17 C29 24.5 23 27 16 30.5 C9 27 3 24.5 3 17 Z'],
  ['kite', 'M16 1.5 C22.5 1.5 27.5 6 27.5 11.5 C27.5 18 22 25 16 30.5 C10 25 4.5 18 4.5 11.5 C4.5 6 9.5 1.5 16 1.5 Z'],
  ['disc', 'M16 2 A14 14 0 1 1 16 30 A14 14 0 1 1 16 2 Z'],
  [
    'plaque',
    'M6 2.5 L26 2.5 A3.5 3.5 0 0 1 29.5 6 L29.5 26 A3.5 3.5 0 0 1 26 29.5 L6 29.5 A3.5 3.5 0 0 1 2.5 26 L2.5 6 A3.5 3.5 0 0 1 6 2.5 Z',
  ],
  ['banner', 'M4.5 1.5 L27.5 1.5 L27.5 30.5 L16 25 L4.5 30.5 Z'],
  ['diamond', polygonPath([15], 4)],
  ['triangle', polygonPath([18], 3, 3)],
  ['hexagon', polygonPath([15], 6)],
  ['octagon', polygonPath([15], 8, 0, 0.5)],
  ['star-badge', polygonPath([15.5, 9], 5, 1)],
  ['sheriff', polygonPath([15.5, 10.5], 6)],
  ['sunburst', polygonPath([15.5, 12.5], 16)],
  ['cross', 'M10.5 2 L21.5 2 L20 12 L30 10.5 L30 21.5 L20 20 L21.5 30 L10.5 30 L12 20 L2 21.5 L2 10.5 L12 12 Z'],
])

export const EMBLEM_SHAPES: readonly EmblemShape[] = [
  { id: 'none', name: 'None' },
  { id: 'shield', name: 'Shield' },
  { id: 'crest', name: 'Crest' },
  { id: 'kite', name: 'Kite Shield' },
  { id: 'coin', name: 'Coin' },
  { id: 'sphere', name: 'Sphere' },
  { id: 'disc', name: 'Disc' },
  { id: 'plaque', name: 'Plaque' },
  { id: 'banner', name: 'Banner' },
  { id: 'diamond', name: 'Diamond' },
  { id: 'triangle', name: 'Triangle' },
  { id: 'hexagon', name: 'Hexagon' },
  { id: 'octagon', name: 'Octagon' },
  { id: 'star-badge', name: 'Star Badge' },
  { id: 'sheriff', name: 'Sheriff Star' },
  { id: 'sunburst', name: 'Sunburst' },
  { id: 'cross', name: 'Cross' },
]

/**
 * Makes a path with corners around the middle, the first at the top. Their distances from the middle alternate between
 * the radii. `turn` rotates the shape by a part of the angle between two corners.
 */
function polygonPath(radii: readonly number[], points: number, down = 0, turn = 0): string {
  const count = points * radii.length
  const corners = Array.from({ length: count }, (_, index) => {
    const angle = ((index + turn) / count - 0.25) * 2 * Math.PI
    const radius = radii[index % radii.length] ?? 0
    return `${(16 + Math.cos(angle) * radius).toFixed(2)} ${(16 + down + Math.sin(angle) * radius).toFixed(2)}`
  })
  return `M${corners.join(' L')} Z`
}

/** Draws a shape in white and grey, so that it can be tinted. */
export const renderEmblemShape = (id: string, size = ICON_SIZE): HTMLCanvasElement =>
  paintIcon(size, context => {
    if (id === 'coin') return drawMedalBacking(context)
    const outline = OUTLINES.get(id)
    if (outline) drawPlate(context, new Path2D(outline))
  })

/** Draws a plate with a raised rim. */
function drawPlate(context: CanvasRenderingContext2D, shape: Path2D) {
  context.lineJoin = 'round'
  context.fillStyle = '#ffffff'
  context.fill(shape)
  shadeShape(context, shape, 0.9)
  context.save()
  context.clip(shape)
  for (const [width, color] of [
    [6, 'rgba(0, 0, 0, 0.45)'],
    [4, 'rgba(255, 255, 255, 0.8)'],
  ] as const) {
    context.lineWidth = width
    context.strokeStyle = color
    context.stroke(shape)
  }
  context.restore()
  context.lineWidth = 1
  context.strokeStyle = 'rgba(0, 0, 0, 0.5)'
  context.stroke(shape)
}
