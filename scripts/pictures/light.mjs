/*
 * Finds the colour of the light that reaches a point along a ray. `look` traces the ray, `lookAt`
 * colours what it met as sky, water, wall or ground and fades that into the haze, and searchlights
 * are added on top. Water calls `look` again for its reflection, without the sky's details.
 * Colours are lists of red, green and blue that may rise above 1, and nothing here cuts them off.
 * Directions must have length 1, with the second number pointing up.
 */
import { trace } from './city.mjs'
import { clamp, clouds, hash, mix, ramp } from './noise.mjs'

const dot = (a, b) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const blend = (a, b, t) => [mix(a[0], b[0], t), mix(a[1], b[1], t), mix(a[2], b[2], t)]
const add = (a, b, amount) => [a[0] + b[0] * amount, a[1] + b[1] * amount, a[2] + b[2] * amount]
const times = (a, b) => [a[0] * b[0], a[1] * b[1], a[2] * b[2]]
const at = (o, d, t) => [o[0] + d[0] * t, o[1] + d[1] * t, o[2] + d[2] * t]

/** The air itself in a direction, without clouds or stars: also what distance fades into. */
function air({ sky, lamp }, d) {
  const up = clamp(d[1])
  const colour =
    up < sky.bend
      ? blend(sky.horizon, sky.middle, ramp(0, sky.bend, up))
      : blend(sky.middle, sky.zenith, ramp(sky.bend, 0.9, up))
  const towards = clamp(dot(d, lamp.from))
  // A wide glow and a narrow one: with a spread of 10 and a cosine of 0.99 they give 0.7 * 0.90
  // and 0.6 * 0.30.
  return add(colour, lamp.halo, towards ** lamp.spread * 0.7 + towards ** (lamp.spread * 12) * 0.6)
}

function skyAt(scene, d, detail) {
  const { sky, lamp } = scene
  let colour = air(scene, d)
  // Leaving here at or below the horizon also keeps the division by `d[1] + 0.09` further down
  // away from zero.
  if (!detail || d[1] <= 0) return colour

  const towards = dot(d, lamp.from)
  if (sky.stars) {
    const [sx, sy] = [d[0] / (1.2 + d[2]), d[1] / (1.2 + d[2])].map(v => v * 420)
    const [ix, iy] = [Math.floor(sx), Math.floor(sy)]
    if (hash(ix, iy, 91) < sky.stars) {
      const [ox, oy] = [sx - ix - 0.5, sy - iy - 0.5]
      // A star sits in the middle of its cell and has faded to exp(-5.5), about 0.004, at the
      // nearest edge, so cells show no seams.
      const shine = hash(ix, iy, 92) ** 3 * ramp(0.05, 0.4, d[1]) * Math.exp(-(ox * ox + oy * oy) * 22)
      colour = add(colour, [1.6, 1.8, 2.2], shine)
    }
  }
  if (lamp.size) {
    // `size` is a cosine, not a width: the closer it is to 1, the smaller the disc.
    const edge = ramp(lamp.size, lamp.size + 0.00004, towards)
    const face = 0.72 + 0.5 * clouds(d[0] * 60 + 9, d[1] * 60, 77, 4)
    colour = blend(colour, lamp.disc, edge * (lamp.plain ? 1 : face))
  }

  // Clouds lie on a flat layer, so they crowd together towards the horizon; the 0.09 caps the
  // stretch at about 11.
  const far = 1 / (d[1] + 0.09)
  const [cx, cz] = [d[0] * far * sky.cloudScale, d[2] * far * sky.cloudScale * 0.8]
  const here = clouds(cx + sky.drift, cz, 31, 6)
  const cover = ramp(sky.clear, sky.clear + 0.26, here) * ramp(0, 0.06, d[1]) * sky.cloudy
  if (cover > 0) {
    // Thinner towards the light means a bright edge.
    const ahead = clouds(cx + sky.drift + lamp.from[0] * 0.35, cz + 0.35 * lamp.from[2], 31, 4)
    const lit = clamp((here - ahead) * 3.2 + 0.28)
    const glow = 0.25 + 0.75 * clamp(towards) ** 3
    const cloud = add(sky.cloudDark, sky.cloudLit, lit * glow)
    colour = blend(colour, cloud, cover * 0.92)
  }
  return colour
}

/** How much of what lies at distance t the haze hides: thick at the ground, thin above. */
function haze({ haze: h }, o, d, t) {
  const dy = Math.abs(d[1]) < 1e-4 ? 1e-4 : d[1]
  // The exact sum along the ray of a haze that thins out with height. For a falling ray both
  // factors turn negative, so the result stays positive.
  const column = (h.depth / dy) * (Math.exp(-o[1] / h.depth) - Math.exp(-(o[1] + dy * t) / h.depth))
  return 1 - Math.exp(-Math.max(0, column) * h.thick - t * h.thin)
}

function windows(scene, hit, p) {
  const { rooms } = scene
  const along = hit.side === 0 ? p[2] : p[0]
  const { box, x, z } = hit
  const taste = hash(x, z, 41)
  const bay = mix(0.03, 0.055, taste)
  const storey = mix(0.045, 0.06, hash(x, z, 42))
  const [u, v] = [along / bay, p[1] / storey]
  const [column, floor] = [Math.floor(u), Math.floor(v)]
  if (p[1] > box.y1 - storey * 0.6) return [0, 0, 0]
  const [fu, fv] = [u - column, v - floor]
  const strip = taste > 0.72
  if ((!strip && (fu < 0.2 || fu > 0.84)) || fv < 0.3 || fv > 0.82) return [0, 0, 0]

  const busy = rooms.lit * mix(0.25, 1.8, hash(x, z, 43) ** 1.5)
  // The side is left out of this hash, so a floor that is lit as a whole is lit on all sides of
  // the building.
  const wholeFloor = hash(floor, x * 31 + z, 44) < 0.05 ? 0.75 : 0
  const seed = x * 977 + z * 131 + hit.side
  if (hash(column, floor, seed) > busy + wholeFloor) return [0, 0, 0]
  // The power favours the first colours: 0.5 becomes 0.33, which picks the second of four. The
  // index stays in range as long as `hash` stays below 1.
  const colour = rooms.colours[Math.floor(hash(column, floor, seed + 7) ** 1.6 * rooms.colours.length)]
  const power = rooms.power * mix(0.25, 1, hash(column, floor, seed + 9))
  return colour.map(c => c * power)
}

function wall(scene, plotAt, hit, p, d) {
  const { lamp, stone, street } = scene
  const normal = [0, 0, 0]
  normal[hit.side] = d[hit.side] > 0 ? -1 : 1
  if (hit.box.kind === 'mast') {
    const beacon = hit.box.y1 - p[1] < 0.04 ? 1 : 0
    return add([0.01, 0.01, 0.015], scene.beacon, beacon * 3)
  }
  if (hit.box.kind === 'glow') return scene.beacon.map(c => c * 1.6)

  const facing = dot(normal, lamp.from)
  // The ray starts a little off the wall, or it could meet that same wall and shade it.
  const shadowed = facing > 0 && trace(plotAt, at(p, normal, 1e-3), lamp.from, 14)
  const sun = facing > 0 && !shadowed ? facing : 0
  const tone = mix(0.65, 1.25, hash(hit.x, hit.z, 51))
  const above = air(scene, [normal[0] * 0.8, 0.6, normal[2] * 0.8])
  const light = add(
    above.map(c => c * 0.55 * (0.35 + 0.65 * ramp(0, 2.5, p[1]))),
    lamp.light,
    sun,
  )
  let colour = times(stone, light).map(c => c * tone)
  colour = add(colour, street.colour, street.power * Math.exp(-p[1] / street.height) * (hit.side === 1 ? 0.1 : 1))
  if (hit.side === 1) return colour

  const mirrored = [...d]
  mirrored[hit.side] *= -1
  const grazing = (1 - Math.abs(d[hit.side])) ** 4
  colour = add(colour, air(scene, mirrored), scene.glass * (0.15 + 0.85 * grazing))
  const lit = windows(scene, hit, p)
  return [colour[0] + lit[0], colour[1] + lit[1], colour[2] + lit[2]]
}

function ground(scene, p) {
  const { street, stone } = scene
  const [fx, fz] = [p[0] - Math.floor(p[0]), p[2] - Math.floor(p[2])]
  // Streets run along the whole numbers of both axes: at 3.98 and 5.4 the nearest one is 0.02
  // away.
  const lane = Math.min(fx, 1 - fx, fz, 1 - fz)
  const traffic = lane < 0.035 && hash(Math.floor(p[0] * 22), Math.floor(p[2] * 22), 61) < 0.35 ? 2.2 : 0
  return add(
    stone.map(c => c * 0.08),
    street.colour,
    street.power * (0.5 + 0.9 * Math.exp(-lane * 14)) + traffic * street.traffic,
  )
}

function water(scene, plotAt, p, d, t) {
  const calm = 0.012 + 0.05 / (1 + t * 0.4)
  const wave = (salt, sx, sz) => clouds(p[0] * sx, p[2] * sz, salt, 4) - 0.47
  // A ray that came down goes up again, and the ripple can only lift it further, so it does not
  // come back to the water and the calls end.
  const mirrored = [d[0] + wave(71, 2.4, 7) * calm * 3, -d[1] + Math.abs(wave(72, 1.6, 9)) * calm * 4, d[2]]
  const length = Math.hypot(...mirrored)
  const seen = look(
    scene,
    plotAt,
    at(p, [0, 1, 0], 1e-3),
    mirrored.map(c => c / length),
    false,
  )
  const shine = 0.18 + 0.72 * (1 - clamp(mirrored[1] / length)) ** 5
  return add(scene.deep, seen, shine)
}

const cross = (a, b) => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]]

/** What a searchlight adds to a ray that passes close by it. */
function beamShine({ beam }, { foot, along }, o, d, reach) {
  const away = foot.map((c, axis) => c - o[axis])
  const across = cross(d, along)
  const square = dot(across, across)
  // `t` and `height` mark where the ray and the beam's axis come closest, measured along each of
  // them.
  const t = dot(cross(away, along), across) / square
  const height = dot(cross(away, d), across) / square
  if (t < 0 || t > reach || height < 0) return 0
  const width = beam.width * (1 + height * 0.12)
  const off = dot(away, across) / Math.sqrt(square) / width
  // Dividing by the sine of the angle between them brightens a ray that runs along the beam, as it
  // crosses more of it.
  return (Math.exp(-off * off) * Math.exp((-height / beam.height) * 3)) / Math.sqrt(square) / (1 + height * 0.12)
}

/** The light that comes to `o` from the direction `d`. */
export function look(scene, plotAt, o, d, detail = true) {
  const hit = trace(plotAt, o, d, scene.reach)
  const seen = lookAt(scene, plotAt, o, d, hit, detail)
  if (!scene.beams) return seen
  const shine = scene.beams.reduce((sum, beam) => sum + beamShine(scene, beam, o, d, hit?.t ?? Infinity), 0)
  return add(seen, scene.beam.colour, shine)
}

function lookAt(scene, plotAt, o, d, hit, detail) {
  if (!hit) {
    const sky = skyAt(scene, d, detail)
    const low = scene.haze.bank ? haze(scene, o, d, scene.reach) : 0
    return low ? blend(sky, add(air(scene, d), scene.haze.colour, 1), low) : sky
  }
  const p = at(o, d, hit.t)
  const onWater = !hit.box && scene.isWater?.(p[0], p[2])
  const colour = onWater
    ? water(scene, plotAt, p, d, hit.t)
    : hit.box
      ? wall(scene, plotAt, hit, p, d)
      : ground(scene, p)
  const patchy = scene.haze.patchy ? 0.35 + 1.3 * clouds(p[0] * 0.3, p[2] * 0.22, 81, 5) ** 1.5 * scene.haze.patchy : 1
  const level = [d[0], Math.max(d[1], 0.015), d[2]]
  const veil = add(air(scene, level), scene.haze.colour, 1)
  // An exponent of 1 leaves the haze as it is; for a haze of 0.5, an exponent of 2 gives 0.75 and
  // one of 0.35 about 0.22.
  return blend(colour, veil, 1 - (1 - haze(scene, o, d, hit.t)) ** patchy)
}
