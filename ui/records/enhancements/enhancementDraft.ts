import {
  type EnhancementMod,
  type EnhancementPowerRecord,
  newEnhancementMod,
  newEnhancementPower,
} from './enhancementPower.ts'
import type { StringFields } from './stringField.ts'

/** One modifier of an enhancement while it is being authored. An emptied number box is null. */
export interface EnhancementAttribMod extends Omit<EnhancementMod, 'Scale' | 'Chance' | 'ProcsPerMinute'> {
  Scale: number | null
  Chance?: number | null
  ProcsPerMinute?: number | null
  StackType?: string
  CancelOnMiss?: string
}

/** An enhancement while it is being authored. */
export interface EnhancementDraft extends Omit<
  EnhancementPowerRecord,
  'AttribMods' | 'MinSlotLevel' | 'MaxBoostLevel'
> {
  AttribMods: EnhancementAttribMod[]
  MinSlotLevel: number | null
  MaxBoostLevel: number | null
  StringFields: StringFields
  /** The path of the stock enhancement that this is a copy of, as in recipes. Its recipes are found by it. */
  referenceRewardPath?: string
  /** Whether the user wants recipes for it. Undefined, it gets them if there are any. */
  wantsRecipes?: boolean
}

export const boostPath = (name: string): string => (name ? `Boosts.${name}.${name}` : '')

/** Returns the name in such a path, including dots that were typed into it. */
export const nameInBoostPath = (path: string): string =>
  /^Boosts\.(.+)\.\1$/.exec(path)?.[1] ?? path.split('.')[1] ?? ''

/** The path by which recipes and sets refer to an enhancement. */
export const enhancementRewardPath = ({ FullName, Name }: Pick<EnhancementPowerRecord, 'FullName' | 'Name'>): string =>
  FullName || boostPath(Name)

/** The origins that an enhancement can have. */
export const ORIGIN_BOOSTS = [
  'kScience_Boost',
  'kTechnology_Boost',
  'kMagic_Boost',
  'kMutation_Boost',
  'kNatural_Boost',
]

export const createDefaultEnhancement = (): EnhancementDraft => ({
  ...newEnhancementPower(),
  BoostsAllowed: [...ORIGIN_BOOSTS],
  BoostBoostable: true,
  BoostIgnoreEffectiveness: true,
  BoostUsePlayerLevel: true,
  BoostAccountBound: true,
  StringFields: {},
})

export const DEFAULT_TABLE = 'Melee_Boosts_33'

export const createDefaultEnhancementAttribMod = (): EnhancementAttribMod => ({
  ...newEnhancementMod(),
  Table: DEFAULT_TABLE,
})

export const ENHANCEMENT_TABLE_OPTIONS = [
  'Melee_Boosts_33',
  'Ranged_Boosts_33',
  'Defense_Boosts_33',
  'Healing_Boosts_33',
  'Hold_Boosts_33',
  'Immobilize_Boosts_33',
] as const

export const ENHANCEMENT_ATTRIB_OPTIONS = [
  'kSmashing',
  'kLethal',
  'kFire',
  'kCold',
  'kEnergy',
  // The game spells it like this.
  'knegative_Energy',
  'kToxic',
  'kPsionic',
  'kAccuracy',
  'kDefense',
  'kRecharge',
  'kEndurance',
  'kHitPoints',
] as const
