import { zipSync } from 'fflate'
import { readdir, writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { listPowerPaths } from '#ui/defs/powersets/listPowerPaths.ts'
import { type Definitions, readDefinitions, replaceDefinitions, textsOf } from './definitionFiles.ts'
import { jsonLines } from './jsonLines.ts'

const ROOT = resolve(import.meta.dirname, '..')

export const DEFINITIONS_FOLDER = join(ROOT, 'src/reference-data/data/Defs/powers')
export const PACK_FILE = join(ROOT, 'buildResources/canonical-powers.zip')
export const PATHS_FILE = join(ROOT, 'src/reference-data/canonicalPowerPaths.json')

/** The files that define powers. */
export const POWER_FILES = /\.(?:powers|powersets)$/

/** The archive that a packaged build ships. The fixed date makes the same files the same archive. */
const makePack = (definitions: Definitions): Uint8Array =>
  zipSync(Object.fromEntries(definitions), { level: 9, mtime: new Date(2000, 0, 1) })

/** What a server has beside its powers and what refers to them: sets of enhancements, recipes and salvage. */
const COMPANIONS = [
  { folder: 'boostsets', kind: /\.def$/ },
  { folder: 'Invention', kind: /\.(?:recipe|salvage)$/ },
]

/** Servers differ in the letter case of their folders. */
async function takeCompanions(folder: string): Promise<void> {
  const beside = resolve(folder, '..')
  const present = await readdir(beside)
  for (const companion of COMPANIONS) {
    const name = present.find(one => one.toLowerCase() === companion.folder.toLowerCase())
    if (!name) throw new Error(`${beside} has no folder ${companion.folder}.`)
    const definitions = await readDefinitions(join(beside, name), companion.kind)
    await replaceDefinitions(join(DEFINITIONS_FOLDER, '..', companion.folder), companion.kind, definitions)
  }
}

/**
 * Makes the pack and the list of power paths from the definitions in the tree. The definitions of another folder take
 * their place first, so that the three never disagree.
 */
export async function makeData(folder = DEFINITIONS_FOLDER): Promise<string> {
  const definitions = await readDefinitions(folder, POWER_FILES)
  const paths = listPowerPaths(textsOf(definitions))
  if (paths.length === 0) throw new Error(`${folder} holds no .powers file with a Power block.`)

  if (resolve(folder) !== DEFINITIONS_FOLDER) {
    await takeCompanions(folder)
    await replaceDefinitions(DEFINITIONS_FOLDER, POWER_FILES, definitions)
  }
  await writeFile(PACK_FILE, makePack(definitions))
  await writeFile(PATHS_FILE, jsonLines(paths))
  return `${paths.length} powers in ${definitions.size} files.`
}
