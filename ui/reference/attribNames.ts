import { listArchetypes } from './archetypeCatalog.ts'

/** Effects that are no number of a character: no class file has a row for them. */
const OTHER_ATTRIBS = ['kDamage', 'kGrantPower', 'kSetMode', 'kGlobalChanceMod', 'kDesignerStatus', 'kNull']

/** Negative energy is spelled with a small n where a power names it. */
const attribOf = (row: string) => (row === 'Negative_Energy' ? 'knegative_Energy' : `k${row}`)

let attribs: readonly string[] | undefined
let tables: readonly string[] | undefined

/** What a modifier can change, as the class files list it. Load the archetype catalog before. */
export const listAttribNames = (): readonly string[] =>
  (attribs ??= [...Object.keys(listArchetypes()[0]?.attribTables.AttribMaxTable ?? {}).map(attribOf), ...OTHER_ATTRIBS])

/** The tables by which a modifier grows with the level. */
export const listModTables = (): readonly string[] =>
  (tables ??= [...new Set(listArchetypes().flatMap(({ modTables }) => modTables.map(({ name }) => name)))])
