import { readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { readSavedText } from '#ui/data/savedText.ts'

/** Files of one kind, by name. */
export type Definitions = ReadonlyMap<string, Uint8Array>

const listFiles = async (folder: string, kind: RegExp) =>
  (await readdir(folder)).filter(name => kind.test(name)).toSorted()

export async function readDefinitions(folder: string, kind: RegExp): Promise<Definitions> {
  const names = await listFiles(folder, kind)
  return new Map(await Promise.all(names.map(async name => [name, await readFile(join(folder, name))] as const)))
}

/** The same files as texts. */
export const textsOf = (definitions: Definitions) =>
  Array.from(definitions, ([name, bytes]) => [name, readSavedText(bytes).text] as const)

/** Puts files in the place of all others of their kind. */
export async function replaceDefinitions(folder: string, kind: RegExp, definitions: Definitions): Promise<void> {
  const old = await listFiles(folder, kind)
  await Promise.all(old.map(name => rm(join(folder, name))))
  await Promise.all([...definitions].map(([name, bytes]) => writeFile(join(folder, name), bytes)))
}
