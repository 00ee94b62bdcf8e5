/** A fixed "random" number from 0 to 1 for a place on a grid, so that a picture comes out the same every time. */
export function hash(x, y, salt = 0) {
  let h = Math.imul(x | 0, 374761393) ^ Math.imul(y | 0, 668265263) ^ Math.imul(salt | 0, 2147483647)
  h = Math.imul(h ^ (h >>> 13), 1274126177)
  h = Math.imul(h ^ (h >>> 16), 2246822519)
  return ((h ^ (h >>> 15)) >>> 0) / 4294967296
}

const soften = t => t * t * (3 - 2 * t)

function smoothNoise(x, y, salt) {
  const left = Math.floor(x)
  const top = Math.floor(y)
  const u = soften(x - left)
  const v = soften(y - top)
  const upper = hash(left, top, salt) * (1 - u) + hash(left + 1, top, salt) * u
  const lower = hash(left, top + 1, salt) * (1 - u) + hash(left + 1, top + 1, salt) * u
  return upper * (1 - v) + lower * v
}

/** Cloud-like noise from 0 to 1. */
export function clouds(x, y, salt, octaves = 5) {
  let sum = 0
  let weight = 0.5
  for (let octave = 0; octave < octaves; octave++) {
    sum += weight * smoothNoise(x, y, salt + octave)
    // Turned a little each time, or the grid shows.
    ;[x, y] = [x * 1.62 + y * 1.18 + 3.7, y * 1.62 - x * 1.18 + 1.9]
    weight /= 2
  }
  return sum
}

export const mix = (a, b, t) => a + (b - a) * t
export const clamp = (value, low = 0, high = 1) => Math.min(high, Math.max(low, value))
export const ramp = (low, high, value) => soften(clamp((value - low) / (high - low)))
