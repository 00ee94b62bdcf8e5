import { MOST_BYTES_AT_ONCE, inflateEither } from '../bytes/inflateEither.ts'

/** An asset on disk that has not been read yet. */
export interface StoredBytes {
  data: Blob
  isCompressed: boolean
}

export async function readStoredBytes({ data, isCompressed }: StoredBytes): Promise<Uint8Array<ArrayBuffer>> {
  if (data.size > MOST_BYTES_AT_ONCE) throw new Error('File is too large to be read at once.')
  const bytes = new Uint8Array(await data.arrayBuffer())
  return isCompressed ? inflateEither(bytes) : bytes
}
