import { hash, mix } from './noise.mjs'

/** One box of a building: its footprint, its foot and its roof. */
const box = (x0, x1, z0, z1, y0, y1, kind = 'wall') => ({ x0, x1, z0, z1, y0, y1, kind })

/** A tower that narrows as it rises, with a mast on some of the tall ones. */
function tower(x, z, height, { margin, tiers, mast, mirrored }, salt) {
  const boxes = []
  const luck = number => hash(mirrored ? Math.abs(x) : x, z, salt + number)
  const steps = height < 1.2 ? 1 : 1 + Math.floor(luck(1) * tiers)
  let inset = margin + luck(2) * 0.08
  let foot = 0
  for (let step = 1; step <= steps; step++) {
    const roof = height * (step === steps ? 1 : mix(0.45, 0.75, luck(10 + step)) ** (1 / step))
    if (roof <= foot) continue
    boxes.push(box(x + inset, x + 1 - inset, z + inset, z + 1 - inset, foot, roof))
    foot = roof
    inset += 0.05 + luck(20 + step) * 0.08
    if (inset > 0.42) break
  }
  if (height > 3 && luck(3) < mast) {
    const tip = foot + height * mix(0.12, 0.3, luck(4))
    boxes.push(box(x + 0.485, x + 0.515, z + 0.485, z + 0.515, foot, tip, 'mast'))
  }
  return boxes
}

/** Four small houses on one plot. */
function houses(x, z, height, salt) {
  return [0, 1, 2, 3].map(part => {
    const left = x + 0.1 + (part % 2) * 0.42
    const near = z + 0.1 + (part >> 1) * 0.42
    return box(left, left + 0.36, near, near + 0.36, 0, height * mix(0.5, 1.1, hash(x * 2 + part, z, salt + 5)))
  })
}

/** The plots of a scene, built as rays first reach them. */
export function buildCity({ plan, style, salt, landmarks = () => undefined }) {
  const plots = new Map()
  return (x, z) => {
    const key = x * 8192 + z
    let plot = plots.get(key)
    if (plot) return plot
    const height = plan(x, z)
    const boxes =
      landmarks(x, z, box) ??
      (height <= 0 ? [] : height < 0.9 ? houses(x, z, height, salt) : tower(x, z, height, style, salt))
    plot = { boxes, top: boxes.reduce((top, { y1 }) => Math.max(top, y1), 0) }
    plots.set(key, plot)
    return plot
  }
}

/** Where a ray enters a box, and through which side: 0 for x, 1 for y, 2 for z. */
function enter(b, o, d) {
  let near = -Infinity
  let far = Infinity
  let side = 0
  const low = [b.x0, b.y0, b.z0]
  const high = [b.x1, b.y1, b.z1]
  for (let axis = 0; axis < 3; axis++) {
    const a = (low[axis] - o[axis]) / d[axis]
    const c = (high[axis] - o[axis]) / d[axis]
    const first = a < c ? a : c
    const last = a < c ? c : a
    if (first > near) {
      near = first
      side = axis
    }
    if (last < far) far = last
  }
  return near < far && near > 1e-4 ? { t: near, side } : undefined
}

/** Follows a ray from plot to plot to the first wall, roof or piece of ground. Nothing means sky. */
export function trace(plotAt, o, d, reach) {
  let x = Math.floor(o[0])
  let z = Math.floor(o[2])
  const stepX = d[0] > 0 ? 1 : -1
  const stepZ = d[2] > 0 ? 1 : -1
  const perX = Math.abs(1 / d[0])
  const perZ = Math.abs(1 / d[2])
  let nextX = (d[0] > 0 ? x + 1 - o[0] : o[0] - x) * perX
  let nextZ = (d[2] > 0 ? z + 1 - o[2] : o[2] - z) * perZ
  const ground = d[1] < 0 ? -o[1] / d[1] : Infinity
  let t = 0

  while (t < reach) {
    const exit = Math.min(nextX, nextZ)
    const { boxes, top } = plotAt(x, z)
    if (Math.min(o[1] + d[1] * t, o[1] + d[1] * exit) < top) {
      let best
      for (const b of boxes) {
        const found = enter(b, o, d)
        if (found && (!best || found.t < best.t)) best = { ...found, box: b, x, z }
      }
      if (best && best.t < ground) return best
    }
    if (ground < exit) return ground < reach ? { t: ground, side: 1, x, z } : undefined
    t = exit
    if (nextX < nextZ) {
      x += stepX
      nextX += perX
    } else {
      z += stepZ
      nextZ += perZ
    }
    if (d[1] > 0 && o[1] + d[1] * t > 40) return undefined
  }
  return undefined
}
