/**
 * Arithmetic for pixel work: limiting a number to 0 to 1, easing between two edges, and weighing
 * colours into one brightness.
 */
export const clamp01 = (x: number) => Math.min(1, Math.max(0, x))

export function smoothstep(edge0: number, edge1: number, x: number): number {
  const t = clamp01((x - edge0) / (edge1 - edge0))
  return t * t * (3 - 2 * t)
}

/** How bright a pixel looks, from 0 to 255. */
export const lumaAt = (pixels: Uint8ClampedArray, at: number) =>
  0.2126 * (pixels[at] ?? 0) + 0.7152 * (pixels[at + 1] ?? 0) + 0.0722 * (pixels[at + 2] ?? 0)
