import { type BoostSetRecord, newBoostSet } from './boostSet.ts'
import type { StringFields } from './stringField.ts'

/** A set of enhancements while it is being authored. An emptied number box is null. */
export interface BoostSetDraft extends Omit<BoostSetRecord, 'MinLevel' | 'MaxLevel' | 'Bonuses'> {
  MinLevel: number | null
  MaxLevel: number | null
  Bonuses: DraftBonus[]
  /** The include path of the category that the user chose. `IncludePath` is the one that a stock set had. */
  AllowedPowerCategories: string
  StringFields: StringFields
}

export interface DraftBonus {
  MinBoosts: number | null
  MaxBoosts: number | null
  AutoPowers: string[]
  otherLines?: string[]
}

export const createDefaultBoostSet = (): BoostSetDraft => ({
  ...newBoostSet(),
  AllowedPowerCategories: '',
  StringFields: {},
})

export const CONVERSION_GROUP_OPTIONS = [
  'ECCommon',
  'ECUncommon',
  'ECRare',
  'ECVeryRare',
  'ECMelee',
  'ECRanged',
  'ECPBAE',
  'ECDefense',
  'ECHealing',
  'ECHold',
  'ECImmobilize',
  'ECStun',
  'ECTravel',
  'ECPet',
] as const
