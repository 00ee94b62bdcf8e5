import { Inflate, Unzlib } from 'fflate'
import { unpackingFault } from '#bridge/archives.ts'
import { joinBytes } from './joinBytes.ts'

/** The most bytes to read or unpack at once. */
export const MOST_BYTES_AT_ONCE = 256 * 1024 * 1024

const PIECE = 64 * 1024

class TooLargeError extends Error {}

function inflateWith(stream: Inflate | Unzlib, packed: Uint8Array, most: number): Uint8Array<ArrayBuffer> {
  const pieces: Uint8Array[] = []
  let size = 0
  stream.ondata = piece => {
    size += piece.length
    if (size > most) throw new TooLargeError()
    pieces.push(piece)
  }
  // Piece by piece, so that it can be stopped: a few packed bytes may unpack to gigabytes.
  for (let start = 0; start < packed.length; start += PIECE) {
    stream.push(packed.subarray(start, start + PIECE), start + PIECE >= packed.length)
  }
  return joinBytes(pieces)
}

/**
 * Checks the length of a first block that is stored unpacked, and its inverted copy. The library doesn't, and would
 * accept data that was never packed.
 */
function hasValidStart([first = 0, low = 0, high = 0, inverseLow = 0, inverseHigh = 0]: Uint8Array) {
  const isStored = (first & 6) === 0
  return !isStored || ((low ^ inverseLow) === 0xff && (high ^ inverseHigh) === 0xff)
}

function tryBoth(packed: Uint8Array, most: number): Uint8Array<ArrayBuffer> {
  try {
    return inflateWith(new Unzlib(), packed, most)
  } catch (error) {
    if (error instanceof TooLargeError || !hasValidStart(packed)) throw error
    return inflateWith(new Inflate(), packed, most)
  }
}

/** Inflates a zlib stream, or a raw deflate stream. */
export function inflateEither(packed: Uint8Array, most = MOST_BYTES_AT_ONCE): Uint8Array<ArrayBuffer> {
  try {
    return tryBoth(packed, most)
  } catch (error) {
    throw unpackingFault(error instanceof TooLargeError, error)
  }
}
