import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { EXPORT_CONTRACT_FILE_NAME, STUDIO_GENERATOR } from '#bridge/exportContract.ts'
import { readPayload, readText } from '#host/answer.ts'
import { errorCode } from '#host/writeFile.ts'

/** What a file in an export of Server Content changes. */
interface OverrideTarget {
  /** The game's file that it is merged into. */
  mergeTarget: string
  /** The game's block that it was made from. Older exports don't have it. */
  madeFrom: string
}

/** Maps each file in an export of Server Content to what it changes. Other contracts are ignored. */
function readTargets(contract: string): Map<string, OverrideTarget> {
  const { generator, kind, files } = readPayload(JSON.parse(contract))
  const isStudios = generator === STUDIO_GENERATOR && kind === 'server-content-profile-export'
  const entries = isStudios && Array.isArray(files) ? files.map(readPayload) : []
  return new Map(
    entries.map(({ section, filename, mergeTarget, madeFrom }) => [
      `${readText(section)}/${readText(filename)}`,
      { mergeTarget: readText(mergeTarget), madeFrom: readText(madeFrom) },
    ]),
  )
}

async function loadTargets(folder: string): Promise<Map<string, OverrideTarget>> {
  const path = join(folder, EXPORT_CONTRACT_FILE_NAME)
  try {
    return readTargets(await readFile(path, 'utf8'))
  } catch (cause) {
    if (errorCode(cause) === 'ENOENT') return new Map()
    throw new Error(`${path} can't be read. Export its content again.`, { cause })
  }
}

/** Returns a function that finds what an exported file changes in the game; undefined if it is no override. */
export function createOverrideTargets() {
  const known = new Map<string, Promise<Map<string, OverrideTarget>>>()
  return async (folder: string, path: string): Promise<OverrideTarget | undefined> => {
    const targets = known.get(folder) ?? loadTargets(folder)
    known.set(folder, targets)
    return (await targets).get(path)
  }
}
