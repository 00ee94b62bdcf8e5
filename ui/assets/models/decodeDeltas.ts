import { viewOf } from '../bytes/viewOf.ts'

/**
 * Whether a stream may have this many values. If a few are missing at its end, they are read as zeros; if far too many
 * are missing, the count is wrong.
 */
const mayHold = (bytes: Uint8Array, count: number) => bytes.length > 0 && count <= bytes.length * 8 + 10_000

interface DeltaUnits {
  /** The value of one step in numbers of one or two bytes, from the scale byte. */
  quantum: (scale: number) => number
  readLarge: (values: DataView, at: number) => number
}

/**
 * Reads how much each component changes from one item to the next. The stream begins with a code of two bits for each
 * change: whether it is 0, or stored in one, two or four of the bytes that follow.
 */
function readDeltas(bytes: Uint8Array, count: number, { quantum, readLarge }: DeltaUnits): Float64Array {
  const codeSize = Math.ceil(count / 4)
  const unit = quantum(bytes[codeSize] ?? 0)
  const values = viewOf(bytes.subarray(codeSize + 1))
  const has = (size: number) => at + size <= values.byteLength
  const deltas = new Float64Array(count)
  let at = 0
  for (let place = 0; place < count; place++) {
    const codes = place >> 2 < codeSize ? (bytes[place >> 2] ?? 0) : 0
    const code = (codes >> ((place & 3) * 2)) & 3
    if (code === 0) continue
    if (code === 1) deltas[place] = ((has(1) ? values.getUint8(at) : 0) - 127) * unit
    else if (code === 2) deltas[place] = ((has(2) ? values.getUint16(at, true) : 0) - 32767) * unit
    else deltas[place] = has(4) ? readLarge(values, at) : 0
    at += code === 3 ? 4 : code
  }
  return deltas
}

const VECTOR_UNITS: DeltaUnits = {
  quantum: scale => 1 / (1 << scale),
  readLarge: (values, at) => values.getFloat32(at, true),
}

const CORNER_UNITS: DeltaUnits = {
  quantum: () => 1,
  readLarge: (values, at) => values.getInt32(at, true),
}

/** Decodes positions, normals or texture coordinates, with `size` numbers for each item. */
export function decodeDeltaVectors(bytes: Uint8Array, itemCount: number, size: number): Float32Array<ArrayBuffer> {
  const count = itemCount * size
  if (count <= 0 || !mayHold(bytes, count)) return new Float32Array()
  const vectors = new Float32Array(count)
  const sums = new Float64Array(size)
  for (const [place, delta] of readDeltas(bytes, count, VECTOR_UNITS).entries()) {
    const sum = (sums[place % size] ?? 0) + delta
    sums[place % size] = sum
    vectors[place] = sum
  }
  return vectors
}

/**
 * Decodes the three corners of each triangle. A change of 0 stands for the same corner of the previous triangle plus
 * one.
 */
export function decodeDeltaTriangles(bytes: Uint8Array, triangleCount: number): Uint32Array<ArrayBuffer> {
  const count = triangleCount * 3
  if (count <= 0 || !mayHold(bytes, count)) return new Uint32Array()
  const corners = new Uint32Array(count)
  const sums = [0, 0, 0]
  for (const [place, delta] of readDeltas(bytes, count, CORNER_UNITS).entries()) {
    const sum = (sums[place % 3] ?? 0) + delta + 1
    sums[place % 3] = sum
    // Only the result is clamped, not the running sum.
    corners[place] = Math.max(0, sum - 1)
  }
  return corners
}
