import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import {
  type ArchetypeCatalogEntry,
  CLASS_DEF_ATTRIBUTE_TABLES,
  LEVEL_CURVE_MAX_TABLES,
} from '#ui/records/archetypes/stockClass.ts'
import { withOurKeys } from '../text/keySpelling.ts'
import { readClassFile } from './readClassFile.ts'

/** Matches the files of player classes. The other class files of a server are for its own characters. */
export const CLASS_FILES = /^(?:V_)?PC_\w+\.def$/i

/** The rows of a class by name, and whether each needs a value for every level. */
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

/** Why a class can't be cloned, in words for the user. */
function findFault(entry: ArchetypeCatalogEntry | undefined): string | undefined {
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

/**
 * Reads a class under the id by which records refer to it. Files may be spelled differently on each server, so the id is
 * made from the name inside.
 */
function readClass(file: string, text: string): ArchetypeCatalogEntry | undefined {
  const side = /^V_/i.test(file) ? 'V_PC' : 'PC'
  const entry = readClassFile(side, withOurKeys(text))
  return entry && { ...entry, id: `${side}_${entry.header.Name?.replace(/^Class_/i, '')}` }
}

/** Makes the catalog of the classes in some files. `faults` tells, in words for the user, which can't be cloned. */
export function buildCatalog(files: Iterable<readonly [name: string, text: string]>) {
  const classes = new Map<string, ArchetypeCatalogEntry>()
  const faults: string[] = []
  for (const [file, text] of files) {
    const entry = readClass(file, text)
    const fault = findFault(entry)
    if (fault) faults.push(`${file} can't be used: ${fault}.`)
    else if (entry && !classes.has(entry.id)) classes.set(entry.id, entry)
  }
  return { classes: [...classes.values()], faults }
}
