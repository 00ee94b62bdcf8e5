/** A `DataView` of exactly these bytes, which may be part of a larger buffer. */
export const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
