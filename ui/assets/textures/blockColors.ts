/** Packs a colour into one number, with alpha in the highest byte, so that a pixel is written in one step. */
const pack = (red: number, green: number, blue: number, alpha: number) =>
  ((alpha << 24) | (blue << 16) | (green << 8) | red) >>> 0

const OPAQUE = 0xff
const widen5 = (value: number) => (value << 3) | (value >> 2)
const widen6 = (value: number) => (value << 2) | (value >> 4)

/**
 * Fills in the four colours of a block: the two that it stores, with 16 bits each, and two that are mixed from them.
 */
export function fillBlockColors(colors: Uint32Array, first: number, second: number, mayBeTransparent: boolean) {
  const [r0, g0, b0] = [widen5(first >> 11), widen6((first >> 5) & 63), widen5(first & 31)]
  const [r1, g1, b1] = [widen5(second >> 11), widen6((second >> 5) & 63), widen5(second & 31)]
  const mix = (a: number, b: number, part: number) => Math.round((a * (3 - part) + b * part) / 3)

  colors[0] = pack(r0, g0, b0, OPAQUE)
  colors[1] = pack(r1, g1, b1, OPAQUE)
  if (mayBeTransparent && first <= second) {
    colors[2] = pack((r0 + r1) >> 1, (g0 + g1) >> 1, (b0 + b1) >> 1, OPAQUE)
    colors[3] = 0
  } else {
    colors[2] = pack(mix(r0, r1, 1), mix(g0, g1, 1), mix(b0, b1, 1), OPAQUE)
    colors[3] = pack(mix(r0, r1, 2), mix(g0, g1, 2), mix(b0, b1, 2), OPAQUE)
  }
}
