import { writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { readClassFile } from '#ui/defs/archetypes/readClassFile.ts'
import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import {
  type ArchetypeCatalogEntry,
  CLASS_DEF_ATTRIBUTE_TABLES,
  LEVEL_CURVE_MAX_TABLES,
} from '#ui/records/archetypes/stockClass.ts'
import { type Definitions, readDefinitions, replaceDefinitions } from './definitionFiles.ts'
import { jsonLines } from './jsonLines.ts'

const DATA = resolve(import.meta.dirname, '../src/reference-data')

export const CLASSES_FOLDER = join(DATA, 'classes')
export const CATALOG_FILE = join(DATA, 'archetypeCatalog.json')

/** Player classes. The other files of a server's folder are classes of its own characters. */
export const CLASS_FILES = /^(?:V_)?PC_\w+\.def$/

/** The rows of a class by name, each with whether it needs a value for every level. */
const listRows = ({ attribTables, modTables }: ArchetypeCatalogEntry) => [
  ...Object.entries(attribTables).flatMap(([table, rows]) =>
    Object.entries(rows).map(([attribute, values]) => ({
      name: `${table}.${attribute}`,
      values,
      isCurve: LEVEL_CURVE_MAX_TABLES.includes(table),
    })),
  ),
  ...modTables.map(({ name, values }) => ({ name: `ModTable ${name}`, values, isCurve: true })),
]

/** What keeps a class from being cloned, in words for the user. */
export function findFault(entry: ArchetypeCatalogEntry | undefined): string | undefined {
  if (!entry) return 'it holds no whole Class block'
  if (!entry.header.Name) return 'its class has no Name'
  const missing = CLASS_DEF_ATTRIBUTE_TABLES.find(table => !Object.hasOwn(entry.attribTables, table))
  if (missing) return `its class has no ${missing} table`
  if (entry.modTables.length === 0) return 'its class has no ModTable'
  for (const { name, values, isCurve } of listRows(entry)) {
    if (!values.every(Number.isFinite)) return `${name} holds something that is no number`
    if (isCurve && values.length !== LEVEL_COUNT) return `${name} has ${values.length} values instead of ${LEVEL_COUNT}`
  }
  return undefined
}

/** The catalog of the classes in a folder's files. Throws at the first that could not be cloned. */
export const buildCatalog = (definitions: Definitions): ArchetypeCatalogEntry[] =>
  [...definitions].flatMap(([file, bytes]) => {
    const entry = readClassFile(file.replace('.def', ''), new TextDecoder().decode(bytes))
    const fault = findFault(entry)
    if (fault) throw new Error(`${file} cannot join the catalog: ${fault}.`)
    return entry ?? []
  })

/**
 * Makes the archetype catalog from the class files in the tree. Those of another folder take their place first, so that
 * the two never disagree.
 */
export async function makeData(folder = CLASSES_FOLDER): Promise<string> {
  const definitions = await readDefinitions(folder, CLASS_FILES)
  const catalog = buildCatalog(definitions)
  if (catalog.length === 0) throw new Error(`${folder} holds no class file of a player class (PC_*.def, V_PC_*.def).`)

  if (resolve(folder) !== CLASSES_FOLDER) await replaceDefinitions(CLASSES_FOLDER, CLASS_FILES, definitions)
  await writeFile(CATALOG_FILE, jsonLines(catalog))
  return `${catalog.length} classes: ${catalog.map(({ displayName }) => displayName).join(', ')}.`
}
