import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { EXPORT_CONTRACT_FILE_NAME, STUDIO_GENERATOR } from '#bridge/exportContract.ts'
import { readPayload, readText } from '#host/answer.ts'
import { errorCode } from '#host/writeFile.ts'

/** Maps each file in an export of Server Content to the file that it is merged into. Other contracts are ignored. */
function readTargets(contract: string): Map<string, string> {
  const { generator, kind, files } = readPayload(JSON.parse(contract))
  const isStudios = generator === STUDIO_GENERATOR && kind === 'server-content-profile-export'
  const entries = isStudios && Array.isArray(files) ? files.map(readPayload) : []
  return new Map(
    entries.map(entry => [`${readText(entry.section)}/${readText(entry.filename)}`, readText(entry.mergeTarget)]),
  )
}

async function loadTargets(folder: string): Promise<Map<string, string>> {
  const path = join(folder, EXPORT_CONTRACT_FILE_NAME)
  try {
    return readTargets(await readFile(path, 'utf8'))
  } catch (cause) {
    if (errorCode(cause) === 'ENOENT') return new Map()
    throw new Error(`${path} can't be read. Export its content again.`, { cause })
  }
}

/** Returns a function that finds which file of the game an exported file overrides; undefined if none. */
export function createOverrideTargets() {
  const known = new Map<string, Promise<Map<string, string>>>()
  return async (folder: string, path: string): Promise<string | undefined> => {
    const targets = known.get(folder) ?? loadTargets(folder)
    known.set(folder, targets)
    return (await targets).get(path)
  }
}
