import { inflateEither } from '../bytes/inflateEither.ts'
import { decodeDeltaTriangles, decodeDeltaVectors } from './decodeDeltas.ts'
import { GeoReader } from './GeoReader.ts'
import { type GeoHeader, type PackedStream, isKnownVersion, readGeoHeader } from './readGeoHeader.ts'

type Point = [x: number, y: number, z: number]

export interface GeoModel {
  name: string
  vertexCount: number
  triangleCount: number
  /** Three numbers for each vertex. */
  positions: Float32Array<ArrayBuffer>
  normals: Float32Array<ArrayBuffer> | null
  /** Two numbers for each vertex. */
  uvs: Float32Array<ArrayBuffer> | null
  /** Three vertex numbers for each triangle, as the file has them. Some of these vertices may not exist. */
  indices: Uint32Array<ArrayBuffer>
  bounds: { min: Point; max: Point }
}

export interface GeoStats {
  modelCount: number
  vertexCount: number
  faceCount: number
}

export interface GeoParseResult {
  version: number
  modelName: string
  models: GeoModel[]
  stats: GeoStats
}

/** The most bytes for all models of a file together. The game's own files need far less. */
const MOST_UNPACKED = 256 * 1024 * 1024

/** Data that can't be inflated was stored unpacked. */
function inflateOrKeep(bytes: Uint8Array): Uint8Array {
  try {
    return inflateEither(bytes, MOST_UNPACKED)
  } catch {
    return bytes
  }
}

/** The unpacked bytes of a stream. One that reaches past the end of the file is cut there. */
function fetchPackedStream(file: Uint8Array, { packSize, unpackSize, bytesPointer }: PackedStream): Uint8Array {
  if (unpackSize === 0) return new Uint8Array()
  const size = packSize === 0 ? unpackSize : Math.max(0, packSize)
  const bytes = file.subarray(bytesPointer, bytesPointer + size)
  return packSize === 0 ? bytes : inflateOrKeep(bytes)
}

/** Models are stored with left and right swapped. */
function mirror(points: Float32Array<ArrayBuffer>) {
  for (let x = 0; x < points.length; x += 3) points[x] = -(points[x] ?? 0)
  return points
}

function boundsOf(positions: Float32Array) {
  const min: Point = [Infinity, Infinity, Infinity]
  const max: Point = [-Infinity, -Infinity, -Infinity]
  for (const [place, value] of positions.entries()) {
    const axis = place % 3
    if (value < (min[axis] ?? 0)) min[axis] = value
    if (value > (max[axis] ?? 0)) max[axis] = value
  }
  return { min, max }
}

/**
 * Reads the models that have geometry. Those without it are left out, but still counted, because names belong to model
 * numbers.
 */
function readModels({ models, names, modelName }: GeoHeader, data: Uint8Array): GeoModel[] {
  let unpacked = 0
  const counted = <Numbers extends Uint8Array | Float32Array | Uint32Array>(numbers: Numbers) => {
    unpacked += numbers.byteLength
    if (unpacked > MOST_UNPACKED) throw new Error('These models are too large to be shown.')
    return numbers
  }

  return models.flatMap((header, number) => {
    const { vertexCount, triangleCount } = header
    const fetch = (stream: PackedStream) => counted(fetchPackedStream(data, stream))
    const vectors = (stream: PackedStream, size: number) =>
      counted(decodeDeltaVectors(fetch(stream), vertexCount, size))

    const indices = counted(decodeDeltaTriangles(fetch(header.triangles), triangleCount))
    const positions = mirror(vectors(header.vertices, 3))
    if (positions.length === 0 || indices.length === 0) return []
    const normals = mirror(vectors(header.normals, 3))
    const uvs = vectors(header.sts, 2)
    return {
      name: names[number] ?? `${modelName || 'model'}_${number}`,
      vertexCount: positions.length / 3,
      triangleCount: indices.length / 3,
      positions,
      normals: normals.length > 0 ? normals : null,
      uvs: uvs.length > 0 ? uvs : null,
      indices,
      bounds: boundsOf(positions),
    }
  })
}

/** Splits a file into its version, its header block and the data after it. */
function splitFile(bytes: Uint8Array) {
  const reader = new GeoReader(bytes)
  const headerSize = reader.readUInt32()
  // The oldest files have no version: they continue with the header block.
  const isVersioned = reader.readUInt32() === 0
  const version = isVersioned ? reader.readUInt32() : 0
  if (!isKnownVersion(version)) throw new Error(`Unsupported GEO header version: ${version}`)
  if (isVersioned) reader.skip(4)
  const header = reader.readBytes(Math.max(0, headerSize - (isVersioned ? 12 : 4)))
  if (version === 0) reader.skip(4)
  return { version, header: inflateOrKeep(header), data: bytes.subarray(reader.offset) }
}

/** Reads the models of a GEO file. */
export function parseGeo(bytes: Uint8Array): GeoParseResult {
  const { version, header, data } = splitFile(bytes)
  const geoHeader = readGeoHeader(header, version)
  const models = readModels(geoHeader, data)
  if (models.length === 0) throw new Error('GEO parsed, but no renderable geometry was found.')

  const sum = (count: (model: GeoModel) => number) => models.reduce((total, model) => total + count(model), 0)
  const stats = {
    modelCount: models.length,
    vertexCount: sum(model => model.vertexCount),
    faceCount: sum(model => model.triangleCount),
  }
  return { version, modelName: geoHeader.modelName, models, stats }
}
