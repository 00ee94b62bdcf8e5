import { clamp, hash } from './noise.mjs'

const unit = v => v.map(c => c / Math.hypot(...v))
const rise = (x, z, salt) => hash(x, z, salt) ** 2.2
const hill = (value, middle, width) => Math.exp(-(((value - middle) / width) ** 2))

/** The part of a stepped tower that stands on one plot. A step is its half width, the height of its roof and its kind. */
function stepped(x, z, [middleX, middleZ], steps, box) {
  const parts = []
  for (const [index, [half, roof, kind]] of steps.entries()) {
    const [x0, x1] = [Math.max(x, middleX - half), Math.min(x + 1, middleX + half)]
    const [z0, z1] = [Math.max(z, middleZ - half), Math.min(z + 1, middleZ + half)]
    if (x0 < x1 && z0 < z1) parts.push(box(x0, x1, z0, z1, index ? steps[index - 1][1] : 0, roof, kind))
  }
  return parts
}

const firstWith = (x, z, box, towers) => {
  for (const { at, steps } of towers) {
    const parts = stepped(x, z, at, steps, box)
    if (parts.length > 0) return parts
  }
  return undefined
}

const BAY_SPIRE = {
  at: [7.5, 13.5],
  steps: [
    [0.46, 5.2],
    [0.38, 7.2],
    [0.28, 8.6],
    [0.17, 9.5],
    [0.025, 11.6, 'mast'],
  ],
}

const KEEP = [
  {
    at: [7.5, 20.5],
    steps: [
      [1.45, 2.6],
      [1.1, 4],
      [0.8, 5.8],
      [0.5, 7.6],
      [0.3, 9.2],
      [0.12, 10.6],
      [0.03, 12.6, 'mast'],
    ],
  },
  {
    at: [4.5, 19.5],
    steps: [
      [0.45, 4],
      [0.25, 5.6],
      [0.03, 6.8, 'mast'],
    ],
  },
  {
    at: [10.5, 19.5],
    steps: [
      [0.45, 4.4],
      [0.25, 6.2],
      [0.03, 7.4, 'mast'],
    ],
  },
]

const CAPITOL = [
  {
    at: [0.5, 40.5],
    steps: [
      [2.4, 3],
      [1.9, 5],
      [1.35, 9.5],
      [1.05, 13.5],
      [0.7, 16.5],
      [0.35, 18.6],
      [0.05, 22, 'mast'],
    ],
  },
  {
    at: [-3.5, 39.5],
    steps: [
      [0.49, 6.5],
      [0.35, 8.2],
      [0.18, 9.4],
    ],
  },
  {
    at: [4.5, 39.5],
    steps: [
      [0.49, 6.5],
      [0.35, 8.2],
      [0.18, 9.4],
    ],
  },
]

function chimney(x, z, box) {
  const height = 1.9 + hash(x, z, 6) * 1.7
  return stepped(
    x,
    z,
    [x + 0.5, z + 0.5],
    [
      [0.42, 0.7],
      [0.075, height],
      [0.06, height + 0.05, 'glow'],
    ],
    box,
  )
}

/** Four places, each with its own light. Distances are in city blocks, colours in linear light. */
export const SCENES = {
  /** Blue hour over a bay: towers, searchlights, and their lights in the water. */
  'statesman-blue': {
    salt: 3,
    reach: 90,
    camera: { from: [0.5, 0.75, -9], to: [0.5, 2.6, 14], lens: 1.15 },
    style: { margin: 0.1, tiers: 3, mast: 0.5 },
    isWater: (_, z) => z < 6,
    plan: (x, z) =>
      z < 6 ? 0 : 0.5 + rise(x, z, 1) * (1.2 + 6 * hill(x, 7, 6) + 5 * hill(x, -11, 5)) * clamp((z - 4) / 5, 0.35, 1),
    landmarks: (x, z, box) => firstWith(x, z, box, [BAY_SPIRE]),
    beams: [
      { foot: [-7.5, 0.8, 17.5], along: unit([-0.42, 1, 0.1]) },
      { foot: [-5.5, 0.8, 18.5], along: unit([0.3, 1, 0.1]) },
      { foot: [14.5, 0.8, 18.5], along: unit([0.36, 1, 0]) },
    ],
    beam: { colour: [0.16, 0.34, 0.46], width: 0.13, height: 16 },
    sky: {
      horizon: [0.08, 0.2, 0.38],
      middle: [0.01, 0.04, 0.13],
      zenith: [0.0015, 0.006, 0.026],
      bend: 0.3,
      stars: 0.012,
      cloudy: 0.85,
      clear: 0.45,
      cloudScale: 0.6,
      drift: 4,
      cloudDark: [0.005, 0.017, 0.052],
      cloudLit: [0.13, 0.23, 0.36],
    },
    lamp: { from: unit([-0.6, 0.06, 1]), halo: [0.22, 0.28, 0.3], light: [0.08, 0.13, 0.2], spread: 9 },
    haze: { depth: 0.7, thick: 0.012, thin: 0.003, colour: [0, 0.006, 0.014] },
    stone: [0.1, 0.13, 0.2],
    glass: 0.26,
    deep: [0.001, 0.004, 0.012],
    street: { colour: [0.5, 0.75, 1], power: 0.05, height: 0.25, traffic: 0.5 },
    rooms: {
      lit: 0.15,
      power: 2,
      colours: [
        [1, 0.7, 0.34],
        [0.8, 0.92, 1],
        [0.25, 0.8, 1],
      ],
    },
    beacon: [0.3, 0.9, 1],
    film: { exposure: 1.2, glow: 0.08 },
  },

  /** An island quarter under a burning sky: low roofs, chimneys, and the keep that rules them. */
  'recluse-red': {
    salt: 11,
    reach: 80,
    camera: { from: [0.5, 2.7, -6], to: [0.5, 3.3, 14], lens: 1.12 },
    style: { margin: 0.05, tiers: 4, mast: 0.8 },
    plan: (x, z) => 0.5 + rise(x, z, 1) * (1.3 + 3 * hill(x, 7, 4) + 2.4 * hill(x, -11, 5)) * clamp(z / 12, 0.25, 1),
    landmarks: (x, z, box) =>
      firstWith(x, z, box, KEEP) ?? (z > 3 && hash(x, z, 5) < 0.04 ? chimney(x, z, box) : undefined),
    sky: {
      horizon: [0.42, 0.055, 0.014],
      middle: [0.05, 0.006, 0.008],
      zenith: [0.006, 0.002, 0.004],
      bend: 0.24,
      stars: 0,
      cloudy: 1,
      clear: 0.34,
      cloudScale: 0.85,
      drift: 9,
      cloudDark: [0.008, 0.002, 0.004],
      cloudLit: [0.5, 0.07, 0.022],
    },
    lamp: { from: unit([0.33, 0.05, 1]), halo: [0.7, 0.2, 0.04], light: [0.4, 0.09, 0.03], spread: 12 },
    haze: { depth: 0.7, thick: 0.028, thin: 0.004, colour: [0, 0, 0] },
    stone: [0.075, 0.05, 0.058],
    glass: 0.07,
    street: { colour: [1, 0.2, 0.035], power: 0.17, height: 0.16, traffic: 1.2 },
    rooms: {
      lit: 0.085,
      power: 1.8,
      colours: [
        [1, 0.4, 0.09],
        [1, 0.2, 0.045],
        [1, 0.7, 0.3],
      ],
    },
    beacon: [1, 0.3, 0.06],
    film: { exposure: 0.92, glow: 0.1 },
  },

  /** A planned capital at sunrise: one canal, and one tower at its end. */
  'tyrant-gold': {
    salt: 21,
    reach: 110,
    camera: { from: [0.5, 1.15, -7], to: [0.5, 3.15, 14], lens: 1.12 },
    style: { margin: 0.07, tiers: 3, mast: 0.15, mirrored: true },
    isWater: (x, z) => (x > -0.45 && x < 1.45) || z < -0.5,
    plan: (x, z) => {
      const out = Math.abs(x)
      if (out < 2 || z < 1 || (z > 30 && out < 6)) return 0
      const terrace = 0.55 + 0.5 * clamp((out - 2) / 5) + (z % 5 === 0 && out === 2 ? 0.7 : 0)
      return terrace + rise(out, z, 1) * (0.6 + 0.55 * clamp(out - 2, 0, 7)) * clamp(z / 8, 0.3, 1)
    },
    landmarks: (x, z, box) => firstWith(x, z, box, CAPITOL),
    sky: {
      horizon: [0.9, 0.42, 0.12],
      middle: [0.17, 0.095, 0.085],
      zenith: [0.012, 0.02, 0.042],
      bend: 0.36,
      stars: 0,
      cloudy: 0.95,
      clear: 0.41,
      cloudScale: 0.7,
      drift: 2,
      cloudDark: [0.045, 0.032, 0.042],
      cloudLit: [1.1, 0.5, 0.16],
    },
    lamp: { from: unit([0, 0.13, 1]), halo: [1.3, 0.66, 0.18], light: [1.1, 0.6, 0.22], spread: 22 },
    haze: { depth: 1.8, thick: 0.009, thin: 0.0025, colour: [0, 0, 0] },
    stone: [0.16, 0.145, 0.15],
    glass: 0.28,
    deep: [0.006, 0.006, 0.008],
    street: { colour: [1, 0.7, 0.35], power: 0.03, height: 0.3, traffic: 0.3 },
    rooms: {
      lit: 0.1,
      power: 1.6,
      colours: [
        [1, 0.7, 0.28],
        [1, 0.86, 0.6],
      ],
    },
    beacon: [1, 0.3, 0.1],
    film: { exposure: 0.68, glow: 0.07 },
  },

  /** Midnight above the mist: only the high floors look out, under a full moon. */
  'maelstrom-dark': {
    salt: 31,
    reach: 100,
    camera: { from: [0.5, 5.4, -8], to: [0.5, 5.75, 14], lens: 1.15 },
    style: { margin: 0.12, tiers: 3, mast: 0.3 },
    plan: (x, z) =>
      0.9 + rise(x, z, 1) * (3.8 + 3.4 * hill(x, -9, 4) + 3.6 * hill(x, 12, 4)) * clamp((z + 6) / 12, 0.5, 1),
    sky: {
      horizon: [0.05, 0.041, 0.098],
      middle: [0.016, 0.013, 0.038],
      zenith: [0.0025, 0.0025, 0.01],
      bend: 0.35,
      stars: 0.03,
      cloudy: 0.85,
      clear: 0.44,
      cloudScale: 0.7,
      drift: 14,
      cloudDark: [0.009, 0.008, 0.022],
      cloudLit: [0.36, 0.32, 0.5],
    },
    lamp: {
      from: unit([0.3, 0.29, 1]),
      halo: [0.08, 0.075, 0.13],
      light: [0.3, 0.28, 0.46],
      spread: 12,
      size: 0.9995,
      disc: [0.85, 0.8, 1],
    },
    haze: { depth: 0.95, thick: 5, thin: 0.004, colour: [0.012, 0.01, 0.026], patchy: 1, bank: true },
    stone: [0.1, 0.095, 0.15],
    glass: 0.22,
    street: { colour: [0.5, 0.5, 1], power: 0.1, height: 0.5, traffic: 0.3 },
    rooms: {
      lit: 0.13,
      power: 1.7,
      colours: [
        [0.4, 1, 0.95],
        [0.85, 0.78, 1],
        [1, 0.76, 0.45],
      ],
    },
    beacon: [1, 0.2, 0.26],
    film: { exposure: 1, glow: 0.1 },
  },
}
