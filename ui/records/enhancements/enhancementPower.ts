/** An effect of an enhancement. The last seven fields are missing if its block doesn't have them. */
export interface EnhancementMod {
  Name: string
  Table: string
  Aspect: string
  Attrib: string
  Target: string
  Scale: number
  Type: string
  Duration: number
  Magnitude: number
  extras: { unknownFields: Record<string, string> }
  Chance?: number
  Period?: number
  Delay?: number
  ProcsPerMinute?: number
  BoostTemplate?: string
  /**
   * Like `Reward`, this may hold names of sets and enhancements, so `renameInTexts` replaces them
   * here too. A missing or empty one is passed over.
   */
  Requires?: string
  Reward?: string
}

/**
 * Each call builds a new object, so two effects never share one `unknownFields` map. The optional
 * fields are left out, so that the defaults don't add any to an effect whose block lacks them.
 */
export const newEnhancementMod = (): EnhancementMod => ({
  Name: '',
  Table: '',
  Aspect: 'kStr',
  Attrib: '',
  Target: 'kSelf',
  Scale: 1,
  Type: 'kMagnitude',
  Duration: 10.25,
  Magnitude: 1,
  extras: { unknownFields: {} },
})

/** The power that defines an enhancement of a set. */
export interface EnhancementPowerRecord {
  FullName: string
  Name: string
  DisplayName: string
  Type: string
  BoostsAllowed: string[]
  BoostIgnoreEffectiveness: boolean
  BoostCombinable: boolean
  MinSlotLevel: number
  BoostLicenseLevel: number
  DisplayShortHelp: string
  DisplayHelp: string
  IconName: string
  AttribMods: EnhancementMod[]
  isAttuned: boolean
  BoostBoostable: boolean
  MaxBoostLevel: number
  BoostUsePlayerLevel: boolean
  BoostAccountBound: boolean
  extras: { unknownTopLevelFields: Record<string, string> }
}

/**
 * Only the path varies, and `isAttuned` follows from it by a case-sensitive search:
 * `Boosts.Attuned_X.Attuned_X` gives true, but a bare `Attuned_X` has no dot before it and gives
 * false. It is worked out only here, so a later change of `FullName` alone leaves the flag as it
 * was.
 */
export const newEnhancementPower = (fullName = ''): EnhancementPowerRecord => ({
  FullName: fullName,
  Name: '',
  DisplayName: '',
  Type: 'kBoost',
  BoostsAllowed: [],
  BoostIgnoreEffectiveness: false,
  BoostCombinable: false,
  MinSlotLevel: 1,
  BoostLicenseLevel: 0,
  DisplayShortHelp: '',
  DisplayHelp: '',
  IconName: '',
  AttribMods: [],
  isAttuned: fullName.includes('.Attuned_'),
  BoostBoostable: false,
  MaxBoostLevel: 50,
  BoostUsePlayerLevel: false,
  BoostAccountBound: false,
  extras: { unknownTopLevelFields: {} },
})
