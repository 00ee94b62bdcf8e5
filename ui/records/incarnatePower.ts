/*
 * Defines the record of an incarnate power and its starting content, a clicked cone attack on
 * foes. The game's definition keys sit together in `fields`, while the program's own data, such as
 * the slot, the tier and the asset references, stays beside them.
 */
import type { AttribModBlock } from './attribMod.ts'
import type { DefFields } from './defValue.ts'

/** A power of an incarnate slot. Its `fields` are definition keys, in the order in which they are written. */
export interface IncarnatePower {
  powerPath: string
  displayName: string
  slotKey: string
  tier: number
  fields: DefFields
  attribMods: AttribModBlock[]
  assets: { iconRef: string; animationRefs: string[]; pfxRefs: string[]; sfxRefs: string[] }
  extras: { unknownTopLevelFields: DefFields; unknownBlocks: unknown[]; rawSource: string }
  schemaVersion: number
}

/**
 * Every call makes new nested objects, so one power can be edited without changing another. The
 * order of the keys in `fields` is the order of the written lines. `ActivateRequires` puts
 * operators after their operands: it holds if `isVIP?` is true or `isAccountInventoryLoaded?` is
 * false.
 */
export const newIncarnatePower = (): IncarnatePower => ({
  powerPath: '',
  displayName: '',
  slotKey: '',
  tier: 1,
  fields: {
    Type: 'kClick',
    Target: 'kFoe',
    EntsAffected: 'kFoe',
    EntsAutoHit: 'kNone',
    Accuracy: 1.3,
    Range: 80,
    EffectArea: 'kCone',
    Radius: 80,
    Arc: 30,
    RechargeTime: 90,
    ActivateRequires: 'isVIP? isAccountInventoryLoaded? ! ||',
    StrengthsDisallowed: 'kRechargeTime',
    EnduranceCost: 20,
    TimeToActivate: 2,
    InterruptTime: 0,
    MaxTargetsHit: 16,
    AttackTypes: 'kAOE_Attack',
    ModesDisallowed: 'kDisable_All, kDisable_Epic',
    BoostsAllowed: 'kAccuracy_Boost, kDamage_Boost, kEnduranceDiscount_Boost, kRange_Boost, kIncarnate_Judgement_Boost',
    IconName: 'Incarnate_Judgement_Ion_Common.tga',
    VisualFX: '',
    include: '',
    DisplayShortHelp: '',
    DisplayHelp: '',
    DisplayTargetShortHelp: '',
    DisplayTargetHelp: '',
  },
  attribMods: [],
  assets: { iconRef: '', animationRefs: [], pfxRefs: [], sfxRefs: [] },
  extras: { unknownTopLevelFields: {}, unknownBlocks: [], rawSource: '' },
  schemaVersion: 1,
})

/**
 * A single shared object. `Readonly` covers only its top level, so `fields` and the lists must be
 * copied before a change.
 */
export const DEFAULT_INCARNATE_POWER: Readonly<IncarnatePower> = newIncarnatePower()
