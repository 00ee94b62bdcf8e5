/*
 * Casts rays from a camera through every pixel and averages the light that they meet. The city is
 * built once from the scene, and `look` then follows each ray through it.
 */
import { buildCity } from './city.mjs'
import { look } from './light.mjs'
import { hash } from './noise.mjs'

const unit = v => {
  const length = Math.hypot(...v)
  return v.map(c => c / length)
}
const cross = (a, b) => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]]

/** Every pixel's light, three numbers each, from `rays` times `rays` rays. */
export function render(scene, width, height, rays) {
  const plotAt = buildCity(scene)
  const { from, to, lens } = scene.camera
  const ahead = unit(to.map((c, axis) => c - from[axis]))
  // For a camera that looks along z, right is x and up is y. One that looks straight up or down
  // would leave a cross product of no length, and the division by it gives NaN.
  const right = unit(cross([0, 1, 0], ahead))
  const up = cross(ahead, right)
  const picture = new Float32Array(width * height * 3)

  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const light = [0, 0, 0]
      for (let ray = 0; ray < rays * rays; ray++) {
        // The pixel is split into `rays` by `rays` cells with one jittered ray in each: with 3,
        // ray 5 falls in column 2, row 1. Both axes are divided by half the width, which keeps
        // pixels square.
        const u = (x + ((ray % rays) + hash(x, y, ray)) / rays - width / 2) / (width / 2) / lens
        const v = (height / 2 - y - (Math.floor(ray / rays) + hash(x, y, ray + 99)) / rays) / (width / 2) / lens
        const seen = look(scene, plotAt, from, unit(ahead.map((c, axis) => c + right[axis] * u + up[axis] * v)))
        // A single bright ray among dark ones would leave a speck.
        for (let c = 0; c < 3; c++) light[c] += Math.min(seen[c], 6)
      }
      for (let c = 0; c < 3; c++) picture[(y * width + x) * 3 + c] = light[c] / (rays * rays)
    }
  }
  return picture
}
