import { listArchetypes } from './archetypeCatalog.ts'

/** Effects that don't change a number of the character, so class files have no row for them. */
const OTHER_ATTRIBS = ['kDamage', 'kGrantPower', 'kSetMode', 'kGlobalChanceMod', 'kDesignerStatus', 'kNull']

/** The name by which powers refer to a row of a class file. They spell negative energy with a small n. */
const attribOf = (row: string) => (row === 'Negative_Energy' ? 'knegative_Energy' : `k${row}`)

let attribs: readonly string[] | undefined
let tables: readonly string[] | undefined

/**
 * Returns the attributes that a modifier can change, as the class files list them. Load the archetype catalog first.
 */
export const listAttribNames = (): readonly string[] =>
  (attribs ??= [...Object.keys(listArchetypes()[0]?.attribTables.AttribMaxTable ?? {}).map(attribOf), ...OTHER_ATTRIBS])

/** Returns the tables that make a modifier stronger with the level. Load the archetype catalog first. */
export const listModTables = (): readonly string[] =>
  (tables ??= [...new Set(listArchetypes().flatMap(({ modTables }) => modTables.map(({ name }) => name)))])
