/** One table of a class file: a row of numbers for each attribute. */
export type AttribTable = Readonly<Record<string, readonly number[]>>

export interface ModTable {
  readonly name: string
  /** One for each level. */
  readonly values: readonly number[]
}

/** A complete player class, as in its class file. Archetypes are copies of one. */
export interface ArchetypeCatalogEntry {
  /** The name of its file: `PC_Blaster`, or `V_PC_Brute` for a villain. */
  readonly id: string
  readonly displayName: string
  readonly faction: 'Hero' | 'Villain'
  readonly header: Readonly<Record<string, string>>
  readonly headerOrder: readonly string[]
  /** Whether the value of a key is in quotes in the file. */
  readonly headerQuoted: Readonly<Record<string, boolean>>
  readonly attribTables: Readonly<Record<string, AttribTable>>
  readonly attribTableOrder: readonly string[]
  readonly modTables: readonly ModTable[]
  /**
   * True if the numbers are invented: the class replaces the game's own until it is taken from the user's server.
   */
  readonly isStandIn?: boolean
}

/**
 * The header fields that sell a class in the game's store. The user's own classes are no products, so they never have
 * these.
 */
export const REMOVED_CLASS_HEADER_FIELDS: readonly string[] = [
  'StoreRequires',
  'LockedTooltip',
  'ProductCode',
  'LevelUpRespecs',
]

/** What to do wherever stock classes are missing or invented. */
export const TAKE_DEFINITIONS = 'press "Use my server\'s definitions" in Launcher Setup'

/** The tables that the game requires in a class file. Six of them are misspelt there. */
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
