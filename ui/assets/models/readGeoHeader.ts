import { decodeOneByteText } from '#bridge/oneByteText.ts'
import { GeoReader } from './GeoReader.ts'

/** Where the bytes of a stream are, counted from the end of the header block. */
export interface PackedStream {
  /** 0 for a stream that is stored unpacked. */
  packSize: number
  unpackSize: number
  bytesPointer: number
}

export interface GeoModelHeader {
  vertexCount: number
  triangleCount: number
  triangles: PackedStream
  vertices: PackedStream
  normals: PackedStream
  /** Texture coordinates. */
  sts: PackedStream
}

export interface GeoHeader {
  modelName: string
  /** The names of the models, by their number. */
  names: readonly string[]
  models: readonly GeoModelHeader[]
}

interface ModelLayout {
  size: number
  /** Where the vertex count stands; the triangle count follows. */
  counts: number
  /** Where the table of streams begins. It is longer in some versions; the first four are the same in all. */
  streams: number
}

const OLD_LAYOUT: ModelLayout = { size: 216, counts: 28, streams: 132 }
const LAYOUT: ModelLayout = { size: 220, counts: 16, streams: 104 }

/** The index is the version of the file. */
const LAYOUTS: readonly ModelLayout[] = [
  OLD_LAYOUT,
  OLD_LAYOUT,
  OLD_LAYOUT,
  LAYOUT,
  { ...LAYOUT, size: 244 },
  LAYOUT,
  LAYOUT,
  { ...LAYOUT, size: 232 },
  { ...LAYOUT, size: 244, streams: 108 },
]

export const isKnownVersion = (version: number) => version < LAYOUTS.length

const STREAM_SIZE = 12

function readGeoModelHeader(reader: GeoReader, { size, counts, streams }: ModelLayout): GeoModelHeader {
  const start = reader.skip(size)
  const stream = (place: number): PackedStream => {
    const at = start + streams + place * STREAM_SIZE
    return {
      packSize: reader.view.getInt32(at, true),
      unpackSize: reader.view.getUint32(at + 4, true),
      bytesPointer: reader.view.getUint32(at + 8, true),
    }
  }
  return {
    vertexCount: reader.view.getInt32(start + counts, true),
    triangleCount: reader.view.getInt32(start + counts + 4, true),
    triangles: stream(0),
    vertices: stream(1),
    normals: stream(2),
    sts: stream(3),
  }
}

/**
 * Skips a block with a list of offsets and then the names, each of which ends with a zero byte. The names may reach
 * beyond the block's stated size.
 */
function skipFirstNames(reader: GeoReader, blockSize: number) {
  const blockEnd = reader.offset + blockSize
  const count = reader.readUInt32()
  reader.skip(count * 4)
  for (let name = 0; name < count; name++) {
    const end = reader.bytes.indexOf(0, reader.offset)
    reader.offset = (end < 0 ? reader.bytes.length : end) + 1
  }
  reader.offset = Math.max(reader.offset, blockEnd)
}

const readNames = (block: Uint8Array) =>
  decodeOneByteText(block)
    .split('\0')
    .map(name => name.trim())
    .filter(name => name.length > 1)

export function readGeoHeader(block: Uint8Array, version: number): GeoHeader {
  const reader = new GeoReader(block)
  reader.skip(4)
  const firstNamesSize = reader.readUInt32()
  const namesSize = reader.readUInt32()
  const skippedSize = reader.readUInt32()
  const moreSkippedSize = version >= 2 && version <= 6 ? reader.readUInt32() : 0

  skipFirstNames(reader, firstNamesSize)
  const names = readNames(reader.readBytes(namesSize))
  reader.skip(skippedSize)
  reader.skip(moreSkippedSize)

  const modelName = reader.readFixedString(124)
  reader.skip(12)
  const count = reader.readUInt32()
  const layout = LAYOUTS[version] ?? LAYOUT
  const models: GeoModelHeader[] = []
  while (models.length < count) models.push(readGeoModelHeader(reader, layout))
  return { modelName, names, models }
}
