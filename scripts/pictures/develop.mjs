/*
 * Turns rendered light into display colours. Light above a threshold is halved and softened again
 * and again, and each pixel then adds up samples from all those levels as its glow. Exposure, a
 * darker border, the film curve and gamma follow, in that order.
 */
import { clamp } from './noise.mjs'

function halve(source, width, height) {
  const [w, h] = [width >> 1, height >> 1]
  // An odd last row or column is dropped: a height of 225 becomes 112.
  const half = new Float32Array(w * h * 3)
  for (let y = 0; y < h; y++)
    for (let x = 0; x < w; x++)
      for (let c = 0; c < 3; c++) {
        const from = (y * 2 * width + x * 2) * 3 + c
        half[(y * w + x) * 3 + c] =
          (source[from] + source[from + 3] + source[from + width * 3] + source[from + width * 3 + 3]) / 4
      }
  return { pixels: half, width: w, height: h }
}

/**
 * These add up to 1, so softening keeps the overall brightness.
 */
const WEIGHTS = [0.06, 0.24, 0.4, 0.24, 0.06]

function soften({ pixels, width, height }, stepX, stepY) {
  const soft = new Float32Array(pixels.length)
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      for (let tap = -2; tap <= 2; tap++) {
        const nx = clamp(x + tap * stepX, 0, width - 1)
        const ny = clamp(y + tap * stepY, 0, height - 1)
        for (let c = 0; c < 3; c++)
          soft[(y * width + x) * 3 + c] += pixels[(ny * width + nx) * 3 + c] * WEIGHTS[tap + 2]
      }
  return { pixels: soft, width, height }
}

function sample({ pixels, width, height }, u, v, c) {
  // Stopping just short of the last pixel keeps the right-hand neighbour inside: at width 100, u =
  // 1 gives 98.999, which blends pixels 98 and 99.
  const x = clamp(u * width - 0.5, 0, width - 1.001)
  const y = clamp(v * height - 0.5, 0, height - 1.001)
  const [left, top] = [Math.floor(x), Math.floor(y)]
  const [fx, fy] = [x - left, y - top]
  const at = (dx, dy) => pixels[((top + dy) * width + left + dx) * 3 + c]
  return (at(0, 0) * (1 - fx) + at(1, 0) * fx) * (1 - fy) + (at(0, 1) * (1 - fx) + at(1, 1) * fx) * fy
}

/** Bright things glow: the light above a level, at five sizes of softness. */
function glowOf(picture, width, height) {
  let level = { pixels: picture.map(light => Math.max(0, light - 0.35)), width, height }
  const levels = []
  // Each level is half the one before, so the same five taps reach twice as far. At 1600 by 900
  // they run from 800 by 450 down to 25 by 14.
  for (let step = 0; step < 6; step++) {
    level = soften(soften(halve(level.pixels, level.width, level.height), 1, 0), 0, 1)
    levels.push(level)
  }
  return levels
}

/** Light as film shows it: bright parts roll off instead of burning out. */
const film = light => clamp((light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14))

/** Turns light into colours from 0 to 255, not yet rounded. */
export function develop(picture, width, height, { exposure = 1, glow = 0.12, vignette = 0.35 }) {
  const levels = glowOf(picture, width, height)
  const colours = new Float32Array(picture.length)
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const [u, v] = [(x + 0.5) / width, (y + 0.5) / height]
      // With the default vignette the very corner keeps 1 - 0.35 * 0.95, about 0.67 of its light.
      const corner = 1 - vignette * ((u - 0.5) ** 2 * 2.2 + (v - 0.5) ** 2 * 1.6)
      for (let c = 0; c < 3; c++) {
        const at = (y * width + x) * 3 + c
        const shine = levels.reduce((sum, level) => sum + sample(level, u, v, c), 0)
        colours[at] = 255 * film((picture[at] + shine * glow) * exposure * corner) ** (1 / 2.2)
      }
    }
  return colours
}
