import { hostBridge } from '#ui/data/hostBridge.ts'
import { loadPageText } from './pageData.ts'

/** Where a development server has the stock files. */
export const CANONICAL_POWERS_SOURCE_DIR = 'src/reference-data/data/Defs/powers'

/** The server's folder that they merge into. */
export const CANONICAL_MERGE_TARGET_DIR = 'data/defs/powers'

/** A caller's own way to the stock files. It takes the place of every other, and nothing that it answers is kept. */
export interface CanonicalSources {
  readFileText?: (fileName: string) => Promise<string>
  listFileNames?: () => Promise<readonly string[]>
}

async function readCanonicalViaBridge(fileName: string): Promise<string | undefined> {
  const answer = await hostBridge()?.serverContent.readCanonicalFile({ fileName })
  return answer?.ok ? answer.text : undefined
}

/** The text of a stock file. Throws, in words for the user, when nobody has it. */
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

/** The stock files that define powersets. */
export async function listCanonicalPowersetFileNames({ listFileNames }: CanonicalSources = {}): Promise<
  readonly string[]
> {
  if (listFileNames) return listFileNames()
  if (powersetFileNames) return powersetFileNames
  const answer = await hostBridge()?.serverContent.listCanonicalPowersetFiles()
  if (!answer?.ok) throw new Error('Unable to list canonical .powersets files (no IPC bridge or filesystem access).')
  return (powersetFileNames = answer.fileNames)
}
