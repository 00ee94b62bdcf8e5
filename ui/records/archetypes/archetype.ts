import type { AssetReference } from '../assetReference.ts'
import type { Loose } from '../loose.ts'
import { textOf } from '../looseValue.ts'
import type { ReferenceSeed } from '../referenceSeed.ts'

/** The numbers in which an archetype differs from its stock class. */
export interface StatOverrides {
  attribBase?: Record<string, number>
  /** Attribute to one number for each level. */
  attribMaxTable?: Record<string, number[]>
}

/** A player class of the user's own: a stock class under a new name. */
export interface ArchetypeRecord {
  name: string
  displayName: string
  description: string
  /** Empty for the icon that belongs to the name. */
  icon: string
  faction: string
  /** The stock class that is cloned, such as `PC_Blaster`. Archetypes read from a file have none. */
  baseArchetypeId: string
  primaryCategory: string
  secondaryCategory: string
  powerPoolCategory: string
  allowedOrigins: string
  specialRestrictions: string
  connectHpAndStatus: string
  /** Names of linked powersets. */
  primaryPowersets: string[]
  secondaryPowersets: string[]
  statOverrides: StatOverrides | null
  assetRefs: { iconReference: AssetReference | null }
  displayNameKey?: string
  displayNameRaw?: string
  displayShortHelp?: string
  displayShortHelpKey?: string
  displayShortHelpRaw?: string
  displayHelp?: string
  displayHelpKey?: string
  displayHelpRaw?: string
  hitPoints?: number | null
  maxHitPoints?: number | null
  damageScale?: number | null
  resistanceScale?: number | null
  defenseScale?: number | null
  extras?: { referenceSeed?: ReferenceSeed; unknownTopLevelFields?: Record<string, unknown> }
  /** The class file as it was last generated, or as it was imported. */
  defFileContent?: string
  versionNote?: string
}

export const ARCHETYPE_ORIGINS: readonly string[] = ['Science', 'Magic', 'Natural', 'Mutation', 'Technology']

export const newArchetype = (name = ''): ArchetypeRecord => ({
  name,
  displayName: '',
  description: '',
  icon: '',
  faction: 'Hero',
  baseArchetypeId: '',
  primaryCategory: '',
  secondaryCategory: '',
  powerPoolCategory: 'Pool',
  allowedOrigins: ARCHETYPE_ORIGINS.join(', '),
  specialRestrictions: 'Hero',
  connectHpAndStatus: 'kFalse',
  primaryPowersets: [],
  secondaryPowersets: [],
  statOverrides: null,
  assetRefs: { iconReference: null },
})

/** Whether an archetype is for villains. The faction decides; without one, the stock class does. */
export function isVillainArchetype({ faction, baseArchetypeId }: Loose<ArchetypeRecord>): boolean {
  const side = textOf(faction).trim().toLowerCase()
  return side === 'villain' || (side !== 'hero' && textOf(baseArchetypeId).startsWith('V_PC_'))
}

/**
 * Empties the class file of an archetype, which is a hundred times as large as the rest, if it can be made again from
 * the stock class. The text of an imported class exists nowhere else. The field is emptied and not removed, because an
 * update keeps fields that it isn't given.
 */
export const withoutMadeClass = <R extends object>(archetype: R): R =>
  'baseArchetypeId' in archetype && archetype.baseArchetypeId ? { ...archetype, defFileContent: undefined } : archetype

export const countStatOverrides = (overrides: Loose<StatOverrides> | null | undefined): number =>
  Object.keys(overrides?.attribBase ?? {}).length + Object.keys(overrides?.attribMaxTable ?? {}).length
