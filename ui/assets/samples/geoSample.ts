/*
 * Builds the bytes of a GEO file from plain number lists. Each model's lists are turned into coded
 * changes and appended to one shared data area, while the model's header notes their sizes and
 * offsets. Headers and names then go into a block that is written before the data. With `packed`,
 * that block and each stream that isn't empty are compressed separately.
 */
import { zlibSync } from 'fflate'
import { createByteWriter } from './byteWriter.ts'

export interface SampleModel {
  name?: string
  positions?: readonly number[]
  normals?: readonly number[]
  uvs?: readonly number[]
  triangles?: readonly number[]
}

interface GeoSample {
  version: number
  models: readonly SampleModel[]
  /** The oldest files have no version at all. */
  versioned?: boolean
  packed?: boolean
  modelName?: string
}

/** Stores numbers as changes from item to item, each with a code and four bytes. */
function codeDeltas(values: readonly number[], size: number, step: number, kind: 'f32' | 'u32') {
  if (values.length === 0) return new Uint8Array()
  // The first item has nothing before it, so `-step` cancels out and its value is kept. With size
  // 3 and step 1, the triangles 0, 1, 2, 1, 2, 3 become 0, 1, 2, 0, 0, 0.
  const deltas = values.map((value, i) => value - (values[i - size] ?? -step) - step)
  const codes = createByteWriter()
  // Four changes share a byte, two bits each, lowest first. The changes 0, 1, 2, 0 give 3 * 4 + 3
  // * 16 = 60, and only the 1 and the 2 are written out below.
  for (let start = 0; start < deltas.length; start += 4) {
    codes.u8(deltas.slice(start, start + 4).reduce((sum, delta, i) => sum + (delta === 0 ? 0 : 3 * 4 ** i), 0))
  }
  codes.u8(0)
  for (const delta of deltas) if (delta !== 0) codes[kind](delta)
  return codes.end()
}

const STREAM_COUNTS = [7, 7, 7, 8, 10, 8, 8, 9, 10]

/** A made-up GEO file of any version. */
export function makeGeo({ version, models, versioned = true, packed = false, modelName = 'sample' }: GeoSample) {
  const pack = (bytes: Uint8Array) => (packed ? zlibSync(bytes) : bytes)
  const data = createByteWriter()
  let end = 0
  const stream = (bytes: Uint8Array) => {
    // Compressing an empty list would still give some bytes, so it is left at length 0.
    const stored = bytes.length > 0 ? pack(bytes) : bytes
    data.bytes(stored)
    end += stored.length
    // Packed size (0 if not packed), full size, and where the stream starts in the data area;
    // `end` is already past it.
    return [packed ? stored.length : 0, bytes.length, end - stored.length] as const
  }

  const headers = createByteWriter()
  for (const { positions = [], normals = [], uvs = [], triangles = [] } of models) {
    const isOld = version <= 2
    const streamsAt = isOld ? 132 : version === 8 ? 108 : 104
    const countsAt = isOld ? 28 : 16
    headers.zeros(countsAt).u32(positions.length / 3, triangles.length / 3)
    // The 8 are the two counts just written.
    headers.zeros(streamsAt - countsAt - 8)
    headers.u32(...stream(codeDeltas(triangles, 3, 1, 'u32')))
    headers.u32(...stream(codeDeltas(positions, 3, 0, 'f32')))
    headers.u32(...stream(codeDeltas(normals, 3, 0, 'f32')))
    headers.u32(...stream(codeDeltas(uvs, 2, 0, 'f32')))
    headers.zeros(((STREAM_COUNTS[version] ?? 0) - 4) * 12).zeros(isOld ? 0 : version === 8 ? 16 : 20)
  }

  const names = createByteWriter()
    .text(`x\0${models.map(model => `${model.name ?? ''}\0`).join('')}`)
    .end()
  const firstNames = createByteWriter().u32(2, 0, 4).text('one\0two\0').zeros(5).end()
  const hasMoreSkipped = version >= 2 && version <= 6
  // The lengths here must match the sections that follow, in the same order; 3 and 7 are the zero
  // bytes written below.
  const block = createByteWriter().u32(0, firstNames.length, names.length, 3)
  if (hasMoreSkipped) block.u32(7)
  block.bytes(firstNames).bytes(names).zeros(3)
  if (hasMoreSkipped) block.zeros(7)
  block.text(modelName, 124).zeros(12).u32(models.length).bytes(headers.end())

  const header = pack(block.end())
  // Counts what follows it up to the end of the header, but not the four extra zeros of version 0.
  const file = createByteWriter().u32(header.length + (versioned ? 12 : 4))
  if (versioned) file.u32(0, version, 0)
  else file.u32(1)
  if (version === 0) file.bytes(header).zeros(4)
  else file.bytes(header)
  return file.bytes(data.end()).end()
}
