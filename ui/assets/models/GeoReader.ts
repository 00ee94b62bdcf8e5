import { decodeOneByteText } from '#bridge/oneByteText.ts'
import { viewOf } from '../bytes/viewOf.ts'

/** Reads a GEO file from front to back. */
export class GeoReader {
  readonly bytes: Uint8Array
  readonly view: DataView
  offset = 0

  constructor(bytes: Uint8Array) {
    this.bytes = bytes
    this.view = viewOf(bytes)
  }

  /** Skips some bytes, and returns where they begin. */
  skip(length: number): number {
    const start = this.offset
    if (start + length > this.bytes.length) throw new Error('Unexpected end of GEO data.')
    this.offset += length
    return start
  }

  readUInt32(): number {
    return this.view.getUint32(this.skip(4), true)
  }

  readBytes(length: number): Uint8Array {
    const start = this.skip(length)
    return this.bytes.subarray(start, start + length)
  }

  /** The text before the first zero byte of a field; empty if there is no zero byte. */
  readFixedString(length: number): string {
    const field = this.readBytes(length)
    return decodeOneByteText(field.subarray(0, Math.max(0, field.indexOf(0))))
  }
}
