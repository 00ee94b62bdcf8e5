/*
 * Builds a game folder out of generated data, so that tests have models, textures, sounds and
 * texts to open. Each asset is made in memory, handed to makePigg under its name and written out
 * in an archive below piggs. One archive mixes well-formed entries with ones whose content does
 * not fit their extension; the other holds nothing but a great number of texture names.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { type BufferGeometry, TorusKnotGeometry } from 'three'
import { drawDxt1, makeDds } from '#ui/assets/samples/ddsSample.ts'
import { makeGeo } from '#ui/assets/samples/geoSample.ts'
import { makePigg } from '#ui/assets/samples/piggSample.ts'
import { makeTga } from '#ui/assets/samples/tgaSample.ts'
import { makeWav } from '#ui/assets/samples/wavSample.ts'

const numbersOf = (geometry: BufferGeometry, name: string) => Array.from(geometry.getAttribute(name).array)

/** A model as a GEO file holds it: as if seen in a mirror. */
function makeKnot() {
  const knot = new TorusKnotGeometry(2.4, 0.7, 220, 28, 2, 3)
  // Coordinates come in threes, so the indexes 0, 3, 6 and so on are x: the point (1, 2, 3)
  // becomes (-1, 2, 3). Positions are then raised by 4 along y; normals are not, since they are
  // directions.
  const mirrored = (name: string) => numbersOf(knot, name).map((value, i) => (i % 3 === 0 ? -value : value))
  const model = {
    name: 'Made_Up_Knot',
    positions: mirrored('position').map((value, i) => (i % 3 === 1 ? value + 4 : value)),
    normals: mirrored('normal'),
    uvs: numbersOf(knot, 'uv'),
    triangles: Array.from(knot.getIndex()?.array ?? []),
  }
  return makeGeo({ version: 8, packed: true, modelName: 'knot', models: [model] })
}

/** Coloured rings that run into each other. */
const makeRings = (size: number) =>
  makeDds({
    width: size,
    height: size,
    format: 'DXT1',
    data: drawDxt1(size, size, (x, y) => {
      const [dx, dy] = [x / size - 0.5, y / size - 0.5]
      // Three times the angle keeps the pattern seamless: where atan2 jumps from π to -π, the sine
      // shifts by 6π, which is three whole turns. The wave stays between -1 and 1, so red runs
      // from 10 to 230.
      const wave = Math.sin(Math.hypot(dx, dy) * 40 + Math.atan2(dy, dx) * 3)
      return [120 + 110 * wave, 90 + 120 * x * (1 / size), 200 - 90 * wave * dy * 2]
    }),
  })

const EFFECT = `// A made-up effect
AttackBits FIRE AIM BURST
ContinuingBits GLOW
AttackFrames 32
FramesBeforeHit 18
ProjectileSpeed 42.5
AttackFX Powers\\Fire\\Made_Up_Blast.fx
HitFX Powers\\Fire\\Made_Up_Hit.fx
BlockFxName Generic\\Spark.fx
Color 255 140 40
Ground Yes
`

const text = (content: string) => new TextEncoder().encode(content)

/** Writes an archive of made-up textures into a game folder. */
export function writeWalls(game: string, count: number) {
  // The remainder spreads the names over 90 folders: number 91 lands in set_1 as wall_91. The
  // piggs folder must exist before this is called.
  const walls = Array.from({ length: count }, (_, i) => ({ name: `texture_library\\set_${i % 90}\\wall_${i}.texture` }))
  writeFileSync(join(game, 'piggs', 'walls.pigg'), makePigg(walls))
}

/** A made-up game folder with two archives, one of each kind of asset in the first. */
export function makeGameAssets(folder: string) {
  const game = join(folder, 'game')
  mkdirSync(join(game, 'piggs'), { recursive: true })
  // Without "as const" the type would widen to string in the entries below.
  const packing = 'zlib' as const
  const timestamp = 1_700_000_000
  // Two entries hold plain text under the names of a model and a sound, and the sides of the large
  // picture multiply to 4,294,836,225 pixels. The last step gives every entry the same timestamp.
  const first = [
    { name: 'object_library\\nature\\knot.geo', data: makeKnot(), packing },
    { name: 'object_library\\nature\\broken.geo', data: text('not a model at all, only a text') },
    { name: 'texture_library\\rings.dds', data: makeRings(512), packing },
    { name: 'texture_library\\too_large.tga', data: makeTga({ width: 65535, height: 65535 }) },
    { name: 'fx\\powers\\Made_Up_Blast.pfx', data: text(EFFECT), packing },
    { name: 'sound\\ui\\chime.wav', data: makeWav(3), packing },
    { name: 'sound\\ui\\silent.wav', data: text('not a sound at all, only a text') },
    { name: 'scripts\\welcome.txt', data: text('Welcome, Hero!\n') },
    { name: 'bin\\powers.bin', data: Uint8Array.from({ length: 600 }, (_, i) => (i * 7) % 256) },
    { name: 'misc\\notes.xyz', data: text('Nobody knows what this is.') },
  ].map(file => ({ ...file, timestamp }))
  writeFileSync(join(game, 'piggs', 'made_up.pigg'), makePigg(first))
  writeWalls(game, 40_000)
  return game
}
