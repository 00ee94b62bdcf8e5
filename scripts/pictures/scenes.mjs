import { clamp, hash } from './noise.mjs'

const unit = v => v.map(c => c / Math.hypot(...v))
const rise = (x, z, salt) => hash(x, z, salt) ** 2.2
const hill = (value, middle, width) => Math.exp(-(((value - middle) / width) ** 2))

/** A building of square steps, each its half width and the height of its roof. */
const stepped = (x, z, steps, box) =>
  steps.map(([half, roof, kind], index) =>
    box(x - half, x + half, z - half, z + half, index ? steps[index - 1][1] : 0, roof, kind),
  )

/** Four places, each with its own light. Distances are in city blocks, colours in linear light. */
export const SCENES = {
  /** Blue hour over a bay: towers, and their lights in the water. */
  'statesman-blue': {
    salt: 3,
    reach: 90,
    camera: { from: [0.5, 0.75, -9], to: [0.5, 2.5, 14], lens: 1.15 },
    style: { margin: 0.1, tiers: 3, mast: 0.5 },
    isWater: (_, z) => z < 6,
    plan: (x, z) =>
      z < 6 ? 0 : 0.5 + rise(x, z, 1) * (1.2 + 7 * hill(x, 6, 6) + 5 * hill(x, -11, 5)) * clamp((z - 4) / 5, 0.35, 1),
    sky: {
      horizon: [0.07, 0.17, 0.34],
      middle: [0.014, 0.045, 0.14],
      zenith: [0.002, 0.007, 0.03],
      bend: 0.32,
      stars: 0.02,
      cloudy: 0.8,
      clear: 0.46,
      cloudScale: 0.55,
      drift: 4,
      cloudDark: [0.006, 0.02, 0.06],
      cloudLit: [0.1, 0.19, 0.33],
    },
    lamp: {
      from: unit([-0.6, 0.08, 1]),
      halo: [0.2, 0.24, 0.25],
      light: [0.08, 0.13, 0.2],
      spread: 7,
      disc: [1, 1, 1],
    },
    haze: { depth: 0.9, thick: 0.018, thin: 0.003, colour: [0, 0.012, 0.025] },
    stone: [0.16, 0.2, 0.28],
    glass: 0.3,
    deep: [0.001, 0.004, 0.012],
    street: { colour: [0.5, 0.75, 1], power: 0.05, height: 0.3, traffic: 0.5 },
    rooms: {
      lit: 0.24,
      power: 1.5,
      colours: [
        [1, 0.74, 0.4],
        [0.75, 0.9, 1],
        [0.25, 0.8, 1],
      ],
    },
    beacon: [0.3, 0.9, 1],
    film: { exposure: 1.25, glow: 0.09 },
  },

  /** An island quarter under a burning sky: low roofs, chimneys, and the keep that rules them. */
  'recluse-red': {
    salt: 11,
    reach: 80,
    camera: { from: [0.5, 2.6, -6], to: [0.5, 2.75, 14], lens: 1.1 },
    style: { margin: 0.05, tiers: 4, mast: 0.8 },
    plan: (x, z) => 0.5 + rise(x, z, 1) * (1.5 + 3.5 * hill(x, 7, 5) + 2 * hill(x, -10, 6)) * clamp(z / 12, 0.25, 1),
    landmarks: (x, z, box) => {
      if (z === 19 && x === 7)
        return stepped(
          7.5,
          19.5,
          [
            [0.48, 3.2],
            [0.4, 5],
            [0.3, 7],
            [0.2, 8.6],
            [0.1, 10],
            [0.03, 12, 'mast'],
          ],
          box,
        )
      if (z > 3 && hash(x, z, 5) < 0.045)
        return stepped(
          x + 0.5,
          z + 0.5,
          [
            [0.4, 0.7],
            [0.09, 2.3 + hash(x, z, 6) * 1.6],
            [0.07, 2.36 + hash(x, z, 6) * 1.6, 'glow'],
          ],
          box,
        )
      return undefined
    },
    sky: {
      horizon: [0.5, 0.1, 0.03],
      middle: [0.11, 0.016, 0.014],
      zenith: [0.012, 0.003, 0.006],
      bend: 0.26,
      stars: 0,
      cloudy: 1,
      clear: 0.36,
      cloudScale: 0.75,
      drift: 9,
      cloudDark: [0.012, 0.004, 0.006],
      cloudLit: [0.55, 0.11, 0.035],
    },
    lamp: { from: unit([0.32, 0.05, 1]), halo: [0.6, 0.2, 0.05], light: [0.5, 0.12, 0.04], spread: 8, disc: [1, 1, 1] },
    haze: { depth: 0.8, thick: 0.05, thin: 0.006, colour: [0.03, 0.004, 0] },
    stone: [0.16, 0.1, 0.1],
    glass: 0.08,
    street: { colour: [1, 0.28, 0.06], power: 0.22, height: 0.22, traffic: 1 },
    rooms: {
      lit: 0.1,
      power: 1.4,
      colours: [
        [1, 0.42, 0.1],
        [1, 0.25, 0.06],
        [1, 0.7, 0.3],
      ],
    },
    beacon: [1, 0.35, 0.08],
    film: { exposure: 1.1, glow: 0.1 },
  },

  /** A planned capital at sunrise: one avenue, one canal, one tower at its end. */
  'tyrant-gold': {
    salt: 21,
    reach: 110,
    camera: { from: [0.5, 0.62, -5], to: [0.5, 1.95, 14], lens: 1.05 },
    style: { margin: 0.07, tiers: 3, mast: 0.15, mirrored: true },
    isWater: x => x > 0.05 && x < 0.95,
    plan: (x, z) => {
      const out = Math.abs(x)
      if (out < 1 || (z > 30 && out < 4)) return 0
      return 1 + (z % 4 === 0 ? 0.9 : 0) + rise(out, z, 1) * 2.4 + clamp(out / 5) * 1.6 * hash(out, z, 2)
    },
    landmarks: (x, z, box) =>
      z === 38 && x === 0
        ? stepped(
            0.5,
            38.5,
            [
              [0.49, 9],
              [0.42, 13.5],
              [0.32, 16.5],
              [0.2, 18.5],
              [0.05, 22, 'mast'],
            ],
            box,
          )
        : undefined,
    sky: {
      horizon: [0.95, 0.5, 0.16],
      middle: [0.24, 0.13, 0.08],
      zenith: [0.03, 0.028, 0.04],
      bend: 0.34,
      stars: 0,
      cloudy: 0.8,
      clear: 0.45,
      cloudScale: 0.5,
      drift: 2,
      cloudDark: [0.07, 0.04, 0.035],
      cloudLit: [1, 0.55, 0.2],
    },
    lamp: { from: unit([0.0, 0.16, 1]), halo: [1.1, 0.62, 0.2], light: [1.3, 0.75, 0.3], spread: 14, disc: [1, 1, 1] },
    haze: { depth: 2.5, thick: 0.016, thin: 0.003, colour: [0, 0, 0] },
    stone: [0.3, 0.24, 0.18],
    glass: 0.3,
    deep: [0.01, 0.007, 0.005],
    street: { colour: [1, 0.7, 0.35], power: 0.04, height: 0.4, traffic: 0.3 },
    rooms: {
      lit: 0.1,
      power: 1.2,
      colours: [
        [1, 0.75, 0.35],
        [1, 0.86, 0.6],
      ],
    },
    beacon: [1, 0.3, 0.1],
    film: { exposure: 0.62, glow: 0.08 },
  },

  /** Midnight above the mist: only the highest floors look out, under a full moon. */
  'maelstrom-dark': {
    salt: 31,
    reach: 100,
    camera: { from: [0.5, 5.6, -8], to: [0.5, 5.35, 14], lens: 1.15 },
    style: { margin: 0.12, tiers: 3, mast: 0.6 },
    plan: (x, z) => 1 + rise(x, z, 1) * (4.2 + 3 * hill(x, -8, 4) + 3.4 * hill(x, 11, 4)),
    sky: {
      horizon: [0.075, 0.06, 0.13],
      middle: [0.018, 0.015, 0.042],
      zenith: [0.003, 0.003, 0.011],
      bend: 0.35,
      stars: 0.05,
      cloudy: 0.75,
      clear: 0.5,
      cloudScale: 0.6,
      drift: 14,
      cloudDark: [0.01, 0.009, 0.024],
      cloudLit: [0.3, 0.27, 0.42],
    },
    lamp: {
      from: unit([0.4, 0.3, 1]),
      halo: [0.1, 0.09, 0.16],
      light: [0.3, 0.28, 0.46],
      spread: 9,
      size: 0.9993,
      disc: [1.5, 1.42, 1.7],
    },
    haze: { depth: 1.1, thick: 1.1, thin: 0.004, colour: [0.012, 0.01, 0.025], patchy: 1, bank: true },
    stone: [0.14, 0.13, 0.19],
    glass: 0.25,
    street: { colour: [0.5, 0.5, 1], power: 0.1, height: 0.5, traffic: 0.3 },
    rooms: {
      lit: 0.14,
      power: 1.3,
      colours: [
        [0.45, 1, 0.95],
        [0.85, 0.78, 1],
        [1, 0.8, 0.5],
      ],
    },
    beacon: [1, 0.25, 0.3],
    film: { exposure: 1.5, glow: 0.1 },
  },
}
