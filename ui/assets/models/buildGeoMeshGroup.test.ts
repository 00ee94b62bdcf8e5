/*
 * Checks the meshes and camera views built from sample files. Samples pass through makeGeo and
 * parseGeo first, so x arrives negated in the geometry.
 */
import { BoxHelper, Mesh, type Object3D } from 'three'
import { expect, test } from 'vitest'
import { makeGeo, type SampleModel } from '../samples/geoSample.ts'
import { buildGeoMeshGroup } from './buildGeoMeshGroup.ts'
import { frame } from './geoViews.ts'
import { parseGeo } from './parseGeo.ts'

const build = (models: readonly SampleModel[], bounds = false) =>
  buildGeoMeshGroup(parseGeo(makeGeo({ version: 8, models })), false, bounds)

const cornersOf = (object: Object3D | undefined) =>
  object instanceof Mesh ? Array.from(object.geometry.getIndex()?.array ?? []) : []

/** A flat triangle whose normals point up. GEO files store it mirrored. */
const GROUND = { positions: [0, 0, 0, 2, 0, 0, 0, 0, 2], normals: [0, 1, 0, 0, 1, 0, 0, 1, 0] }

test('the front of a triangle is on the side of its normals', () => {
  // Mirrored, corners 0, 1, 2 already face up and stay. Corners 0, 2, 1 face down, against the
  // normals, so the last two are swapped and both lists match.
  const [one, other] = build([
    { ...GROUND, triangles: [0, 1, 2] },
    { ...GROUND, triangles: [0, 2, 1] },
  ]).children
  expect(cornersOf(one)).toEqual(cornersOf(other))
})

test('triangles with missing corners or invalid points are neither drawn nor framed', () => {
  const positions = [0, 0, 0, 2, 0, 0, 0, 0, 2, 1e9, 0, 0, Number.NaN, 0, 0]
  const group = build([{ positions, triangles: [0, 1, 2, 0, 1, 7, 0, 1, 4] }])
  expect(cornersOf(group.children[0])).toHaveLength(3)
  // The box spans x from -2 to 0 and z from 0 to 2, so the distance is 2 * 1.8 = 3.6. The valid
  // point at 1e9 belongs to no triangle and must not widen it.
  expect(frame(group)).toMatchObject({
    target: { x: -1, y: 0, z: 1 },
    position: { x: -1 + 3.6, y: 1.8, z: 1 + 3.6 },
  })
})

test('a very small object is framed as if it were one unit large, and each model has its own box', () => {
  const positions = [0, 0, 0, 0.2, 0, 0, 0, 0, 0.2]
  const small = { positions, triangles: [0, 1, 2] }
  const group = build([small, small, small], true)
  expect(group.children.filter(child => child instanceof BoxHelper)).toHaveLength(3)
  const { position, target } = frame(group)
  // The size 0.2 is raised to 1, which gives 1.8 and half of it for the height. Rounding hides
  // floating-point error.
  expect(
    position
      .sub(target)
      .toArray()
      .map(side => side.toFixed(3)),
  ).toEqual(['1.800', '0.900', '1.800'])
})
