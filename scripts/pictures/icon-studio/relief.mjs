import { clamp, mix, ramp } from '../noise.mjs'
import { FINENESS, MASK_SIZE } from './masks.mjs'

const SIZE = 32

/** From the upper left, towards the eye. */
const LIGHT = [-0.5, -0.66, 0.56]

/** The square of each point's distance to the nearest point that is off, along one line. */
function spread(line) {
  // Two sweeps are exact for one line; the other direction then takes the smallest sum.
  let last = Infinity
  const far = line.map(value => (last = value === 0 ? 0 : last + 1))
  last = Infinity
  for (let at = line.length - 1; at >= 0; at--) {
    last = line[at] === 0 ? 0 : last + 1
    far[at] = Math.min(far[at], last)
  }
  return far
}

/** How far each covered point lies from the edge, in pixels of the picture, up to a depth. */
function depthInside(mask, deepest) {
  const reach = Math.ceil(deepest * FINENESS)
  const rows = []
  for (let y = 0; y < MASK_SIZE; y++) {
    rows.push(spread(Array.from(mask.subarray(y * MASK_SIZE, (y + 1) * MASK_SIZE), alpha => (alpha < 0.5 ? 0 : 1))))
  }
  const depth = new Float32Array(mask.length)
  for (let y = 0; y < MASK_SIZE; y++)
    for (let x = 0; x < MASK_SIZE; x++) {
      let nearest = reach * reach
      for (let dy = -reach; dy <= reach && nearest > 0; dy++) {
        const across = rows[y + dy]?.[x] ?? Infinity
        nearest = Math.min(nearest, across * across + dy * dy)
      }
      depth[y * MASK_SIZE + x] = Math.sqrt(nearest) / FINENESS
    }
  return depth
}

function soften(values, radius) {
  const sweep = (from, step, other) => {
    const soft = new Float32Array(from.length)
    for (let line = 0; line < MASK_SIZE; line++)
      for (let at = 0; at < MASK_SIZE; at++) {
        let sum = 0
        for (let tap = -radius; tap <= radius; tap++) {
          sum += from[line * other + clamp(at + tap, 0, MASK_SIZE - 1) * step]
        }
        soft[line * other + at * step] = sum / (2 * radius + 1)
      }
    return soft
  }
  return sweep(sweep(values, 1, MASK_SIZE), MASK_SIZE, 1)
}

/** A light shape with rounded edges and a dark line round it: what stands on a sphere must stand out from it. */
export function drawRelief(mask, { bevel, darkest, outline }) {
  const depth = depthInside(mask, bevel)
  const height = soften(
    depth.map(d => bevel * Math.sqrt(1 - (1 - d / bevel) ** 2)),
    4,
  )
  const outside = depthInside(
    mask.map(alpha => 1 - alpha),
    outline + 1,
  )
  const at = (x, y) => height[clamp(y, 0, MASK_SIZE - 1) * MASK_SIZE + clamp(x, 0, MASK_SIZE - 1)]

  return shrink((x, y) => {
    const point = y * MASK_SIZE + x
    const slope = [at(x - 1, y) - at(x + 1, y), at(x, y - 1) - at(x, y + 1)].map(rise => (rise * FINENESS) / 2)
    const length = Math.hypot(slope[0], slope[1], 1)
    const lit = (slope[0] * LIGHT[0] + slope[1] * LIGHT[1] + LIGHT[2]) / length
    const face = mix(darkest, 1, clamp(lit / LIGHT[2]))
    const covered = mask[point]
    const line = 0.7 * (1 - ramp(outline - 0.7, outline + 0.7, outside[point]))
    const alpha = covered + (1 - covered) * line
    return [alpha && (face * covered) / alpha, alpha]
  })
}

/** The sphere behind every power icon: a dark rim, a soft gloss above, and a glimmer below. */
export const drawSphere = () =>
  shrink((x, y) => {
    const [u, v] = [x, y].map(place => ((place + 0.5) / FINENESS - 16) / 15.4)
    const far = Math.hypot(u, v)
    const z = Math.sqrt(Math.max(0, 1 - far * far))
    const lit = clamp(-u * 0.3 - v * 0.5 + z * 0.81)
    const gloss = ramp(0.55, 0.05, Math.hypot((u + 0.12) / 1.25, (v + 0.62) / 0.62)) * 0.3
    const glimmer = ramp(0.55, 0.95, far) * clamp(v * 0.9 + u * 0.3) * 0.25
    const rim = 1 - 0.65 * ramp(0.86, 1, far)
    const face = clamp((0.3 + 0.62 * lit + gloss + glimmer) * rim)
    return [face, clamp((1 - far) * 15.4 * FINENESS + 0.5)]
  })

/** A picture in pixels: for each, its grey and how much it covers, both from 0 to 255. */
function shrink(pointAt) {
  const picture = new Uint8Array(SIZE * SIZE * 2)
  for (let pixel = 0; pixel < SIZE * SIZE; pixel++) {
    let [light, cover] = [0, 0]
    for (let point = 0; point < FINENESS * FINENESS; point++) {
      const x = (pixel % SIZE) * FINENESS + (point % FINENESS)
      const y = Math.floor(pixel / SIZE) * FINENESS + Math.floor(point / FINENESS)
      const [grey, alpha] = pointAt(x, y)
      light += grey * alpha
      cover += alpha
    }
    picture[pixel * 2] = cover && Math.round((255 * light) / cover)
    picture[pixel * 2 + 1] = Math.round((255 * cover) / FINENESS ** 2)
  }
  return picture
}
