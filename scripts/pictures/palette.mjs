import { clamp } from './noise.mjs'

const COLOURS = 256
const ROUNDS = 12

/** How far apart two colours look, roughly: the eye is keenest in green. */
const distance = (a, b) => 3 * (a[0] - b[0]) ** 2 + 4 * (a[1] - b[1]) ** 2 + 2 * (a[2] - b[2]) ** 2

function nearest(palette, colour) {
  let best = 0
  let least = Infinity
  for (let index = 0; index < palette.length; index++) {
    const d = distance(palette[index], colour)
    if (d < least) [best, least] = [index, d]
  }
  return best
}

/** Splits the colours at the middle of their widest spread until there are enough groups. */
function firstPalette(samples) {
  const groups = [samples]
  const spreadOf = group => {
    const spreads = [0, 1, 2].map(c => {
      const sorted = group.map(colour => colour[c]).sort((a, b) => a - b)
      return sorted[sorted.length - 1] - sorted[0]
    })
    const axis = spreads.indexOf(Math.max(...spreads))
    return { axis, worth: spreads[axis] * group.length ** 0.35 }
  }
  const measured = new Map([[samples, spreadOf(samples)]])
  while (groups.length < COLOURS) {
    const widest = groups.reduce((a, b) => (measured.get(b).worth > measured.get(a).worth ? b : a))
    const { axis } = measured.get(widest)
    const sorted = widest.toSorted((a, b) => a[axis] - b[axis])
    const halves = [sorted.slice(0, sorted.length >> 1), sorted.slice(sorted.length >> 1)]
    groups.splice(groups.indexOf(widest), 1, ...halves)
    for (const half of halves) measured.set(half, spreadOf(half))
  }
  return groups.map(meanOf)
}

const meanOf = group => [0, 1, 2].map(c => group.reduce((sum, colour) => sum + colour[c], 0) / group.length)

/** Moves every colour of the palette to the middle of those that it stands for. */
function settle(palette, samples) {
  const groups = palette.map(() => [])
  for (const colour of samples) groups[nearest(palette, colour)].push(colour)
  return groups.map((group, index) => (group.length ? meanOf(group) : palette[index]))
}

/** The picture in 256 colours of its own; what a pixel misses is handed on to its neighbours. */
export function reduceColours(colours, width) {
  const samples = []
  for (let at = 0; at < colours.length; at += 3 * 61) samples.push([colours[at], colours[at + 1], colours[at + 2]])
  let palette = firstPalette(samples)
  for (let round = 0; round < ROUNDS; round++) palette = settle(palette, samples)
  palette = palette.map(colour => colour.map(c => Math.round(clamp(c, 0, 255))))

  const rest = Float32Array.from(colours)
  const numbers = new Uint8Array(colours.length / 3)
  for (let pixel = 0; pixel < numbers.length; pixel++) {
    const at = pixel * 3
    const chosen = nearest(palette, [rest[at], rest[at + 1], rest[at + 2]])
    numbers[pixel] = chosen
    for (let c = 0; c < 3; c++) {
      const missed = (rest[at + c] - palette[chosen][c]) * 0.85
      const below = at + width * 3 + c
      if ((pixel + 1) % width) rest[at + 3 + c] += (missed * 7) / 16
      if (below < rest.length) {
        if (pixel % width) rest[below - 3] += (missed * 3) / 16
        rest[below] += (missed * 5) / 16
        if ((pixel + 1) % width) rest[below + 3] += missed / 16
      }
    }
  }
  return { numbers, palette }
}
