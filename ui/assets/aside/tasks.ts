import { type PiggReadOptions, readPiggDirectory } from '../archives/readPiggDirectory.ts'
import { type StoredBytes, readStoredBytes } from './readStoredBytes.ts'
import { decodeTexture } from '../textures/decodeTexture.ts'
import { pngAddress } from './pngAddress.ts'

/** The work that would hold up the page: it runs aside, in a thread of its own. */
export const tasks = {
  listArchive: ({ file, path, options }: { file: Blob; path: string; options: PiggReadOptions }) =>
    readPiggDirectory(
      async (offset, length) => new Uint8Array(await file.slice(offset, offset + length).arrayBuffer()),
      path,
      options,
    ),

  readBytes: readStoredBytes,

  /** The address of a PNG picture; undefined for a format that the browser shows by itself. */
  async readTexture({ stored, name }: { stored: StoredBytes; name: string }) {
    const pixels = decodeTexture(await readStoredBytes(stored), name)
    return pixels && pngAddress(pixels)
  },
}

export type Tasks = typeof tasks
