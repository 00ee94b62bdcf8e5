/**
 * Builds a byte array piece by piece in a buffer that grows as needed. Each method reserves its
 * room with `take`, writes there and returns the same writer, so calls can be chained. `end`
 * finishes the chain by copying out the bytes reserved so far.
 */
export interface ByteWriter {
  u8(...values: number[]): ByteWriter
  u16(...values: number[]): ByteWriter
  u32(...values: number[]): ByteWriter
  f32(...values: number[]): ByteWriter
  bytes(added: Uint8Array): ByteWriter
  zeros(size: number): ByteWriter
  /** One byte for each letter, then zeros up to `size`. */
  text(text: string, size?: number): ByteWriter
  end(): Uint8Array<ArrayBuffer>
}

/** Puts test files together, number by number. All numbers are little-endian. */
export function createByteWriter(): ByteWriter {
  let bytes = new Uint8Array(1024)
  let view = new DataView(bytes.buffer)
  let end = 0

  /** Reserves some bytes, and returns where they begin. */
  function take(size: number): number {
    // Doubling the needed size makes copies rare: 10 more bytes at position 1020 give a buffer of
    // 2060.
    if (end + size > bytes.length) {
      const larger = new Uint8Array((end + size) * 2)
      larger.set(bytes)
      bytes = larger
      // The old view would still write to the old buffer, and those numbers would be lost.
      view = new DataView(bytes.buffer)
    }
    end += size
    return end - size
  }

  const numbers =
    (size: number, set: (at: number, value: number) => void) =>
    (...values: number[]) => {
      // `take` runs before `set` looks up `view`, so the number goes into the buffer as it is
      // after any growth.
      for (const value of values) set(take(size), value)
      return writer
    }

  const writer: ByteWriter = {
    u8: numbers(1, (at, value) => view.setUint8(at, value)),
    u16: numbers(2, (at, value) => view.setUint16(at, value, true)),
    u32: numbers(4, (at, value) => view.setUint32(at, value, true)),
    f32: numbers(4, (at, value) => view.setFloat32(at, value, true)),
    bytes(added) {
      // Reserved in a step of its own, because `take` may replace `bytes`; a call begun on the old
      // array would fill the wrong one.
      const start = take(added.length)
      bytes.set(added, start)
      return writer
    },
    zeros(size) {
      take(size)
      return writer
    },
    text(text, size = text.length) {
      const start = take(size)
      for (let letter = 0; letter < text.length; letter++) bytes[start + letter] = text.charCodeAt(letter)
      return writer
    },
    // A copy without the spare room, so later writes don't change it.
    end: () => bytes.slice(0, end),
  }
  return writer
}
