import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'

/** The size of the chart, with a border around the curves. */
export const WIDTH = 240
export const HEIGHT = 56
const BORDER = 4

/** Returns the points of each curve for an SVG polyline, all in one scale. A value that is no number gets no point. */
export function curvePoints(...curves: readonly (readonly number[])[]): string[] {
  const values = curves.flat().filter(Number.isFinite)
  const lowest = Math.min(...values)
  const range = Math.max(...values) - lowest || 1
  const pointOf = (value: number, index: number) => {
    if (!Number.isFinite(value)) return []
    const x = BORDER + (index / (LEVEL_COUNT - 1)) * (WIDTH - 2 * BORDER)
    const y = HEIGHT - BORDER - ((value - lowest) / range) * (HEIGHT - 2 * BORDER)
    return `${x.toFixed(1)},${y.toFixed(1)}`
  }
  return curves.map(curve => curve.flatMap(pointOf).join(' '))
}
