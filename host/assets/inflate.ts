import { promisify } from 'node:util'
import { type ZlibOptions, inflate, inflateRaw, inflateRawSync, inflateSync } from 'node:zlib'
import { unpackingFault } from '#bridge/archives.ts'
import { FEW_BYTES, MOST_BYTES_AT_ONCE } from '../readFile.ts'
import { errorCode } from '../writeFile.ts'

const inflateAside = promisify<Uint8Array, ZlibOptions, Buffer>(inflate)
const inflateRawAside = promisify<Uint8Array, ZlibOptions, Buffer>(inflateRaw)

const SMALLEST_CHUNK = 16 * 1024
const LARGEST_CHUNK = 1024 * 1024

const isTooLarge = (error: unknown) => errorCode(error) === 'ERR_BUFFER_TOO_LARGE'

async function tryBoth(bytes: Uint8Array, expectedSize: number, maxOutputLength: number): Promise<Buffer> {
  const likelySize = Math.trunc(expectedSize) || bytes.length * 4
  // One byte of room tells zlib that it has finished; a chunk that is just full makes it ask for another.
  const chunkSize = Math.min(Math.max(likelySize + 1, SMALLEST_CHUNK), LARGEST_CHUNK)
  const options = { chunkSize, maxOutputLength }
  const isSmall = Math.max(likelySize, bytes.length) <= FEW_BYTES
  try {
    return isSmall ? inflateSync(bytes, options) : await inflateAside(bytes, options)
  } catch (error) {
    if (isTooLarge(error)) throw error
    return isSmall ? inflateRawSync(bytes, options) : inflateRawAside(bytes, options)
  }
}

/** Inflates a zlib stream, or a raw deflate stream. The expected size may be wrong: it only makes this faster. */
export const inflateEither = (bytes: Uint8Array, expectedSize = 0, most = MOST_BYTES_AT_ONCE): Promise<Buffer> =>
  tryBoth(bytes, expectedSize, most).catch((error: unknown) => {
    throw unpackingFault(isTooLarge(error), error)
  })
