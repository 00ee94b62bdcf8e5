import { messageOf } from '#ui/records/messageOf.ts'
import { type PiggReadOptions, readPiggDirectory } from '../archives/readPiggDirectory.ts'
import { parseGeo } from '../models/parseGeo.ts'
import { decodeTexture } from '../textures/decodeTexture.ts'
import { drawPng } from './drawPng.ts'
import { type StoredBytes, readStoredBytes } from './readStoredBytes.ts'

/** The slow work. It runs in a worker, so that the page stays responsive. */
export const tasks = {
  listArchive: ({ file, path, options }: { file: Blob; path: string; options: PiggReadOptions }) =>
    readPiggDirectory(
      async (offset, length) => new Uint8Array(await file.slice(offset, offset + length).arrayBuffer()),
      path,
      options,
    ),

  readBytes: readStoredBytes,

  /** Returns a picture that the browser can show, or the original file with the reason why it couldn't be decoded. */
  async readTexture({ stored, name }: { stored: StoredBytes; name: string }) {
    const bytes = await readStoredBytes(stored)
    try {
      const pixels = decodeTexture(bytes, name)
      return { picture: pixels ? await drawPng(pixels) : new Blob([bytes]) }
    } catch (error) {
      return { picture: new Blob([bytes]), problem: messageOf(error) }
    }
  },

  readModel: async (stored: StoredBytes) => parseGeo(await readStoredBytes(stored)),
}

export type Tasks = typeof tasks
