/** One table of a class file: a row of numbers for each attribute. */
export type AttribTable = Readonly<Record<string, readonly number[]>>

export interface ModTable {
  readonly name: string
  /** One for each level. */
  readonly values: readonly number[]
}

/** A player class whole, as its class file has it. Archetypes are clones of one. */
export interface ArchetypeCatalogEntry {
  /** The name of its file: `PC_Blaster`, or `V_PC_Brute` for a villain. */
  readonly id: string
  readonly displayName: string
  readonly faction: 'Hero' | 'Villain'
  readonly header: Readonly<Record<string, string>>
  readonly headerOrder: readonly string[]
  /** Whether the file has the value of a key in quotes. */
  readonly headerQuoted: Readonly<Record<string, boolean>>
  readonly attribTables: Readonly<Record<string, AttribTable>>
  readonly attribTableOrder: readonly string[]
  readonly modTables: readonly ModTable[]
  /** The numbers are invented: the class stands in for the game's own until the catalog is built from a server's files. */
  readonly isStandIn?: boolean
}

/** Sells a class in the game's store. A class of the user's own is no product, and never carries them. */
export const REMOVED_CLASS_HEADER_FIELDS: readonly string[] = [
  'StoreRequires',
  'LockedTooltip',
  'ProductCode',
  'LevelUpRespecs',
]

/** Shown wherever stock classes are missing or stand-ins. */
export const REBUILD_CATALOG_COMMAND = 'npm run archetype-catalog -- path/to/data/defs/classes'

/** The tables that a class file needs for the game to take it. Six of them are misspelt there. */
export const CLASS_DEF_ATTRIBUTE_TABLES: readonly string[] = [
  'AttribBase',
  'AttribMaxTable',
  'AttribMaxMaxTable',
  'AttribMin',
  'ResistanceMaxTable',
  'ResistanceMin',
  'StrengthMaxTable',
  'StrengthMin',
  'AtrribDiminCurIn',
  'AtrribDiminCurOut',
  'AtrribDiminResIn',
  'AtrribDiminResOut',
  'AtrribDiminStrIn',
  'AtrribDiminStrOut',
]

/** The tables whose rows have a value for each level. */
export const LEVEL_CURVE_MAX_TABLES: readonly string[] = [
  'AttribMaxTable',
  'AttribMaxMaxTable',
  'ResistanceMaxTable',
  'StrengthMaxTable',
]
