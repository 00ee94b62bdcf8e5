import { unzipSync } from 'fflate'
import { existsSync } from 'node:fs'
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { decodeOneByteText } from '#bridge/oneByteText.ts'
import { messageOf } from '../answer.ts'
import { isSafePackEntryName } from '../packEntryName.ts'

export const CANONICAL_PACK_FILE_NAME = 'canonical-powers.zip'

export interface CanonicalPowersSource {
  /** The folder with the definition files as they are. A packaged program never reads it. */
  devDir?: string
  isPackaged?: boolean
  /** The folder that holds the pack. */
  resourcesPath?: string
  /** The pack itself, in place of the one in `resourcesPath`. */
  packFile?: string
}

interface Pack {
  bytes: Uint8Array
  names: readonly string[]
}

const failure = (code: 'EINVAL' | 'ENOENT', message: string) => Object.assign(new Error(message), { code })

/** Reads UTF-8 without its byte-order mark, or the old Windows encoding that many of the game's files are in. */
function decode(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return decodeOneByteText(bytes)
  }
}

async function readPack(file: string): Promise<Pack> {
  const bytes = await readFile(file)
  const names: string[] = []
  unzipSync(bytes, {
    filter({ name }) {
      names.push(name)
      return false
    },
  })
  return { bytes, names }
}

function readEntry({ bytes }: Pack, name: string): string {
  const entry = Object.values(unzipSync(bytes, { filter: file => file.name === name }))[0]
  if (!entry) throw failure('ENOENT', `ENOENT: no such canonical pack entry '${name}'`)
  return decode(entry)
}

/** Reads the game's stock definitions by file name: from their folder, or from the pack that a packaged build ships. */
export function createCanonicalPowersReader(source: CanonicalPowersSource) {
  const { devDir, isPackaged = false, resourcesPath } = source
  const packFile = source.packFile ?? (resourcesPath && join(resourcesPath, CANONICAL_PACK_FILE_NAME))
  if (!devDir && !packFile) {
    throw new Error('createCanonicalPowersReader requires devDir and/or resourcesPath/packFile.')
  }

  const rawFolder = () => (!isPackaged && devDir && existsSync(devDir) ? devDir : undefined)

  let opening: Promise<Pack> | undefined
  function openPack(): Promise<Pack> {
    opening ??= readPack(packFile ?? CANONICAL_PACK_FILE_NAME).catch((error: unknown) => {
      opening = undefined
      const reason = messageOf(error, 'unknown error')
      throw new Error(`Canonical powers pack could not be loaded: ${reason}`, { cause: error })
    })
    return opening
  }

  return {
    async readCanonicalPowersFile(name: string): Promise<string> {
      if (!isSafePackEntryName(name)) {
        throw failure('EINVAL', `Unsafe canonical pack entry name rejected: ${name.slice(0, 80)}`)
      }
      const folder = rawFolder()
      return folder ? decode(await readFile(join(folder, name))) : readEntry(await openPack(), name)
    },

    async listCanonicalPowersetsFileNames(): Promise<string[]> {
      const folder = rawFolder()
      const names = folder ? await readdir(folder) : (await openPack()).names.filter(isSafePackEntryName)
      return names.filter(name => name.endsWith('.powersets'))
    },
  }
}
