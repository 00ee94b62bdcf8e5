import {
  Box3,
  BoxHelper,
  BufferAttribute,
  BufferGeometry,
  DoubleSide,
  Group,
  Mesh,
  MeshStandardMaterial,
  Sphere,
  Triangle,
  Vector3,
} from 'three'
import type { GeoModel, GeoParseResult } from './parseGeo.ts'

/** In a damaged file, coordinates may be infinite or not numbers. */
const isPoint = ({ x, y, z }: Vector3) => Number.isFinite(x + y + z)

/**
 * Returns the triangles whose three points are valid, and the box around them. Because files store models mirrored, a
 * triangle may face away from its normals and would be lit from behind. Then two of its corners are swapped.
 */
function validTriangles({ indices, vertexCount }: GeoModel, geometry: BufferGeometry) {
  const positions = geometry.getAttribute('position')
  const normals = geometry.hasAttribute('normal') ? geometry.getAttribute('normal') : undefined
  const corners: number[] = []
  const box = new Box3()
  const triangle = new Triangle()
  const [faceNormal, normal] = [new Vector3(), new Vector3()]

  const facesAway = (...vertices: readonly number[]) => {
    if (!normals) return false
    triangle.getNormal(faceNormal)
    return vertices.reduce((sum, vertex) => sum + faceNormal.dot(normal.fromBufferAttribute(normals, vertex)), 0) < 0
  }

  for (let place = 0; place < indices.length; place += 3) {
    const [a = 0, b = 0, c = 0] = indices.subarray(place, place + 3)
    if (Math.max(a, b, c) >= vertexCount) continue
    triangle.setFromAttributeAndIndices(positions, a, b, c)
    const points = [triangle.a, triangle.b, triangle.c]
    if (!points.every(isPoint)) continue
    for (const point of points) box.expandByPoint(point)
    corners.push(a, ...(facesAway(a, b, c) ? [c, b] : [b, c]))
  }
  return { corners, box }
}

function buildGeometry(model: GeoModel): BufferGeometry {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(model.positions, 3))
  if (model.normals) geometry.setAttribute('normal', new BufferAttribute(model.normals, 3))
  if (model.uvs) geometry.setAttribute('uv', new BufferAttribute(model.uvs, 2))
  const { corners, box } = validTriangles(model, geometry)
  geometry.setIndex(corners)
  if (!model.normals) geometry.computeVertexNormals()
  geometry.boundingBox = box
  geometry.boundingSphere = box.getBoundingSphere(new Sphere())
  return geometry
}

/** Builds a mesh for each model of a file, with a box around it if `showBounds` is set. */
export function buildGeoMeshGroup({ models }: GeoParseResult, wireframe: boolean, showBounds: boolean): Group {
  const group = new Group()
  for (const model of models) {
    const look = { color: '#dbeafe', metalness: 0.05, roughness: 0.8, side: DoubleSide, wireframe }
    const mesh = new Mesh(buildGeometry(model), new MeshStandardMaterial(look))
    mesh.name = model.name
    group.add(mesh)
    if (showBounds) group.add(new BoxHelper(mesh, '#60a5fa'))
  }
  return group
}
