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

/** What a damaged file says of a vertex or of a corner may be anything. */
const isPoint = ({ x, y, z }: Vector3) => Number.isFinite(x + y + z)

/**
 * The triangles that have three points, and the box round them. The file's mirrored triangles may turn their backs on
 * their own normals, and would be lit from behind: two of their corners change places.
 */
function soundTriangles({ indices, vertexCount }: GeoModel, geometry: BufferGeometry) {
  const positions = geometry.getAttribute('position')
  const normals = geometry.hasAttribute('normal') ? geometry.getAttribute('normal') : undefined
  const corners: number[] = []
  const box = new Box3()
  const triangle = new Triangle()
  const [front, normal] = [new Vector3(), new Vector3()]

  const looksBack = (...vertices: readonly number[]) => {
    if (!normals) return false
    triangle.getNormal(front)
    return vertices.reduce((sum, vertex) => sum + front.dot(normal.fromBufferAttribute(normals, vertex)), 0) < 0
  }

  for (let place = 0; place < indices.length; place += 3) {
    const [a = 0, b = 0, c = 0] = indices.subarray(place, place + 3)
    if (Math.max(a, b, c) >= vertexCount) continue
    triangle.setFromAttributeAndIndices(positions, a, b, c)
    const points = [triangle.a, triangle.b, triangle.c]
    if (!points.every(isPoint)) continue
    for (const point of points) box.expandByPoint(point)
    corners.push(a, ...(looksBack(a, b, c) ? [c, b] : [b, c]))
  }
  return { corners, box }
}

function buildGeometry(model: GeoModel): BufferGeometry {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(model.positions, 3))
  if (model.normals) geometry.setAttribute('normal', new BufferAttribute(model.normals, 3))
  if (model.uvs) geometry.setAttribute('uv', new BufferAttribute(model.uvs, 2))
  const { corners, box } = soundTriangles(model, geometry)
  geometry.setIndex(corners)
  if (!model.normals) geometry.computeVertexNormals()
  geometry.boundingBox = box
  geometry.boundingSphere = box.getBoundingSphere(new Sphere())
  return geometry
}

/** One mesh for each model of a file, each in a box where its bounds are asked for. */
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
