import { hostBridge } from '#ui/data/hostBridge.ts'
import { loadPageText } from './pageData.ts'

/** The folder of the stock files on a development server. */
export const CANONICAL_POWERS_SOURCE_DIR = 'src/reference-data/data/Defs/powers'

/** The server's folder into which they are merged. */
export const CANONICAL_MERGE_TARGET_DIR = 'data/defs/powers'

/**
 * Functions with which a caller reads the stock files itself. They replace all other sources, and their results are not
 * cached.
 */
export interface CanonicalSources {
  readFileText?: (fileName: string) => Promise<string>
  listFileNames?: () => Promise<readonly string[]>
}

async function readCanonicalViaBridge(fileName: string): Promise<string | undefined> {
  const answer = await hostBridge()?.serverContent.readCanonicalFile({ fileName })
  return answer?.ok ? answer.text : undefined
}

/** Returns the text of a stock file. Throws, with a message for the user, when no source has it. */
export async function readCanonicalText(fileName: string, { readFileText }: CanonicalSources = {}): Promise<string> {
  const name = fileName.trim()
  if (name === '' || /[\\/]|\.\./.test(name)) throw new Error(`Invalid canonical file name: ${fileName}`)
  if (readFileText) return readFileText(name)

  const text =
    (await readCanonicalViaBridge(name)) ??
    (import.meta.env.DEV ? await loadPageText(`${CANONICAL_POWERS_SOURCE_DIR}/${name}`) : undefined)
  if (typeof text === 'string') return text
  throw new Error(
    `Unable to read canonical reference file "${name}" (no IPC bridge, dev server, or filesystem access).`,
  )
}

let powersetFileNames: readonly string[] | undefined

/** Returns the names of the stock files that define powersets. */
export async function listCanonicalPowersetFileNames({ listFileNames }: CanonicalSources = {}): Promise<
  readonly string[]
> {
  if (listFileNames) return listFileNames()
  if (powersetFileNames) return powersetFileNames
  const answer = await hostBridge()?.serverContent.listCanonicalPowersetFiles()
  if (!answer?.ok) throw new Error('Unable to list canonical .powersets files (no IPC bridge or filesystem access).')
  return (powersetFileNames = answer.fileNames)
}
