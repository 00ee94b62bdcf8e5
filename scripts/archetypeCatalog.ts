import { writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { buildCatalog, CLASS_FILES } from '#ui/defs/archetypes/buildCatalog.ts'
import { readDefinitions, replaceDefinitions, textsOf } from './definitionFiles.ts'
import { jsonLines } from './jsonLines.ts'

const DATA = resolve(import.meta.dirname, '../src/reference-data')

export const CLASSES_FOLDER = join(DATA, 'classes')
export const CATALOG_FILE = join(DATA, 'archetypeCatalog.json')

/**
 * Makes the archetype catalog from the class files in the tree. Those of another folder take their place first, so that
 * the two never disagree.
 */
export async function makeData(folder = CLASSES_FOLDER): Promise<string> {
  const definitions = await readDefinitions(folder, CLASS_FILES)
  const { classes, faults } = buildCatalog(textsOf(definitions))
  if (faults[0]) throw new Error(faults[0])
  if (classes.length === 0) throw new Error(`${folder} holds no class file of a player class (PC_*.def, V_PC_*.def).`)

  if (resolve(folder) !== CLASSES_FOLDER) await replaceDefinitions(CLASSES_FOLDER, CLASS_FILES, definitions)
  await writeFile(CATALOG_FILE, jsonLines(classes))
  return `${classes.length} classes: ${classes.map(({ displayName }) => displayName).join(', ')}.`
}
