import { readFile } from 'node:fs/promises'
import { extname } from 'node:path'
import { readSavedText } from '#ui/data/savedText.ts'
import { GENERATED_HEADER } from '#ui/defs/text/defText.ts'
import { fewAtOnce } from '../fewAtOnce.ts'
import type { TreeFile } from '../library/readTree.ts'
import { fileNameOf, sameOnWindows } from '../places.ts'
import { type FoundDefinition, findDefinitions } from './findDefinitions.ts'

/** What files of a server are without what was deployed into them, by their paths in small letters; null for nothing. */
export type WithoutDeployed = ReadonlyMap<string, Uint8Array | null>

const textOf = (content: Uint8Array) => readSavedText(content).text.replace(/^\uFEFF/, '')

/** Reads the game's own text of a file. Empty if all of it is from Tessmark. */
async function readOwnText(file: string, withoutDeployed: WithoutDeployed): Promise<string> {
  const rest = withoutDeployed.get(sameOnWindows(file))
  if (rest !== undefined) return rest === null ? '' : textOf(rest)
  const text = textOf(await readFile(file))
  // Somebody has copied it there by hand, so no deploy knows of it.
  return text.startsWith(GENERATED_HEADER.trim()) ? '' : text
}

/** Reads the game's definitions below a folder, without what Tessmark has deployed there. */
export async function readDefinitions(folder: string, withoutDeployed: WithoutDeployed): Promise<TreeFile[]> {
  async function read({ path, files }: FoundDefinition): Promise<TreeFile[]> {
    for (const file of files) {
      const text = await readOwnText(file, withoutDeployed)
      if (text !== '') return [{ path, name: fileNameOf(path), extension: extname(path), text }]
    }
    return []
  }
  return (await fewAtOnce(await findDefinitions(folder), read)).flat()
}
