import type { AssetRefs } from '../assetReference.ts'
import type { AttribModBlock } from '../attribMod.ts'
import type { DefFields } from '../defValue.ts'
import type { Loose } from '../loose.ts'
import { listOf } from '../looseValue.ts'
import type { ReferenceSeed } from '../referenceSeed.ts'

/**
 * A power of a powerset. Each text that the game shows has three fields: as the page shows it, as the file or the user
 * wrote it (`...Raw`), and the stock message key if that was written (`...Key`). A number that is null has no line in
 * the file.
 */
export interface Power {
  name: string
  displayName: string
  displayNameRaw: string
  displayNameKey: string
  displayShortHelpRaw: string
  displayShortHelpKey: string
  displayHelpRaw: string
  displayHelpKey: string
  unlockLevel: number
  level: number
  description: string
  effectType: string
  modesDisallowed: string
  accuracy: number | null
  attackTypes: string
  entsAffected: string
  entsAutoHit: string
  target: string
  range: number | null
  rangeSecondary: number | null
  enduranceCost: number | null
  ideaCost: number | null
  travelSuppression: number | null
  interruptTime: number | null
  timeToActivate: number | null
  rechargeTime: number | null
  activatePeriod: number | null
  effectArea: string
  radius: number | null
  arc: number | null
  boostsAllowed: string
  visualFX: string
  powerRedirector: string
  iconName: string
  displayShortHelp: string
  displayHelp: string
  displayVictimHit: string
  aiMaxLevel: number
  aiMinRankCon: number
  aiMaxRankCon: number
  minDifficulty: number
  maxDifficulty: number
  damage: string
  effects: string
  animation: string
  color: string
  style: string
  attribMods: AttribModBlock[]
  assetRefs: AssetRefs
  extras: {
    unknownTopLevelFields: DefFields
    /** Blocks other than modifiers, as they are in the imported file. */
    unknownBlocks?: string[]
    referenceSeed?: ReferenceSeed
  }
  internalName?: string
  /** The name in the imported file, for a power that was only listed there and so has no imported text. */
  importedName?: string
  powerPath?: string
  referencePath?: string
  icon?: string
  /** An older name of `unlockLevel`. */
  available?: number
  /** An older name of `timeToActivate`. */
  activationTime?: number
  _isClonedOrRenamed?: boolean
}

export const newPower = (name = ''): Power => ({
  name,
  displayName: '',
  displayNameRaw: '',
  displayNameKey: '',
  displayShortHelpRaw: '',
  displayShortHelpKey: '',
  displayHelpRaw: '',
  displayHelpKey: '',
  unlockLevel: 0,
  level: 1,
  description: '',
  effectType: 'kClick',
  modesDisallowed: 'kDisable_All',
  accuracy: 1,
  attackTypes: 'kRanged_Attack',
  entsAffected: 'kFoe',
  entsAutoHit: 'kNone',
  target: 'kFoe',
  range: 80,
  rangeSecondary: 0,
  enduranceCost: 7.8,
  ideaCost: 0,
  travelSuppression: 3,
  interruptTime: 0,
  timeToActivate: 1,
  rechargeTime: 8,
  activatePeriod: 0,
  effectArea: 'kCharacter',
  radius: 0,
  arc: 0,
  boostsAllowed: 'kAccuracy_Boost, kDamage_Boost, kRecharge_Boost, kEnduranceDiscount_Boost',
  visualFX: '',
  powerRedirector: '',
  iconName: '',
  displayShortHelp: '',
  displayHelp: '',
  displayVictimHit: '',
  aiMaxLevel: 0,
  aiMinRankCon: -9999,
  aiMaxRankCon: 9999,
  minDifficulty: 2,
  maxDifficulty: 9999,
  damage: 'Moderate',
  effects: '',
  animation: 'ProjectileRanged',
  color: 'Orange',
  style: 'Standard',
  attribMods: [],
  assetRefs: { modelReference: null, fxReference: null },
  extras: { unknownTopLevelFields: {} },
})

/** The default values of a power, only for reading. To make a new record, use `newPower`. */
export const DEFAULT_POWER: Readonly<Power> = newPower()

/**
 * Returns the type of a power, or undefined if it comes from a modifier: in a power without a `Type` line, that of a
 * modifier is read instead.
 */
export const ownTypeOf = ({ effectType, attribMods }: Loose<Power>) =>
  listOf(attribMods).some(({ fields }) => fields?.Type === effectType) ? undefined : effectType
