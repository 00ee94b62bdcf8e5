import { fieldsOf, textOf, textsOf, toNumberOr } from '../looseValue.ts'
import { applyDefFieldAliases, type IncarnateFields } from './incarnateFields.ts'
import {
  type FreshStamps,
  INCARNATE_SCHEMA_VERSION,
  type IncarnateStamps,
  incarnateStamps,
  numberOrEmpty,
} from './incarnateStamps.ts'

/** An `AttribMod` block whose values may be anything that the field editor makes. */
export interface IncarnateAttribMod {
  blockType: 'AttribMod'
  fields: IncarnateFields
  /** `unknownBlocks`: blocks inside the modifier, as they stand in the file that it came from. */
  extras: { unknownFields: IncarnateFields; unknownBlocks?: string[] }
}

/** A power of an incarnate slot. Its `fields` are definition keys, in the order in which they are written. */
export interface IncarnatePower {
  /** `Incarnate.<Slot>.<Name>` */
  powerPath: string
  displayName: string
  slotKey: string
  tier: number
  fields: IncarnateFields
  attribMods: IncarnateAttribMod[]
  assets: { iconRef: string; animationRefs: string[]; pfxRefs: string[]; sfxRefs: string[] }
  extras: { unknownTopLevelFields: IncarnateFields; unknownBlocks: unknown[]; rawSource: string }
  schemaVersion: number
  /** True in a new form until somebody types a path: the path is made from slot and name. */
  pathFollows?: boolean
  /** The texts of the slot in the file of its powerset, if the record has them. */
  slotDisplayName?: string
  slotDisplayNameKey?: string
  slotShortHelpKey?: string
  slotHelpKey?: string
  slotIcon?: string
}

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
  schemaVersion: INCARNATE_SCHEMA_VERSION,
})

export const DEFAULT_INCARNATE_POWER: Readonly<IncarnatePower> = newIncarnatePower()

/**
 * The common fields, all empty. A stored power takes the default value for each of them that it lacks; an empty text
 * says that the file has no such line.
 */
export const NO_INCARNATE_LINES: IncarnateFields = Object.fromEntries(
  Object.keys(DEFAULT_INCARNATE_POWER.fields).map(key => [key, '']),
)

export function normalizeAttribModBlock(value: unknown): IncarnateAttribMod {
  const { fields, extras } = fieldsOf(value)
  const unknownBlocks = textsOf(fieldsOf(extras).unknownBlocks)
  return {
    blockType: 'AttribMod',
    fields: { ...fieldsOf(fields) },
    extras: {
      unknownFields: { ...fieldsOf(fieldsOf(extras).unknownFields) },
      ...(unknownBlocks.length > 0 && { unknownBlocks }),
    },
  }
}

/**
 * Fills in a power from the store, a template or a file, so that pages can rely on its form. Missing fields always get
 * their default, so to leave one out of the file, give it an empty text.
 */
export function normalizeIncarnateDraft(value: unknown): IncarnatePower {
  const given = fieldsOf(value)
  const assets = fieldsOf(given.assets)
  const extras = fieldsOf(given.extras)
  return {
    ...given,
    powerPath: textOf(given.powerPath),
    displayName: textOf(given.displayName),
    slotKey: textOf(given.slotKey),
    tier: numberOrEmpty(given.tier, 1),
    fields: { ...DEFAULT_INCARNATE_POWER.fields, ...applyDefFieldAliases(given.fields) },
    attribMods: Array.isArray(given.attribMods) ? given.attribMods.map(normalizeAttribModBlock) : [],
    assets: {
      iconRef: textOf(assets.iconRef),
      animationRefs: textsOf(assets.animationRefs),
      pfxRefs: textsOf(assets.pfxRefs),
      sfxRefs: textsOf(assets.sfxRefs),
    },
    extras: {
      unknownTopLevelFields: { ...fieldsOf(extras.unknownTopLevelFields) },
      unknownBlocks: Array.isArray(extras.unknownBlocks) ? extras.unknownBlocks : [],
      rawSource: textOf(extras.rawSource),
    },
    schemaVersion: toNumberOr(given.schemaVersion, 0) || INCARNATE_SCHEMA_VERSION,
  }
}

/** Returns the power in the form in which it is stored. */
export function normalizeIncarnatePower(value: unknown, fresh: FreshStamps): IncarnatePower & IncarnateStamps {
  const power = normalizeIncarnateDraft(value)
  return {
    ...power,
    ...incarnateStamps(fieldsOf(value), fresh),
    powerPath: power.powerPath.trim(),
    displayName: power.displayName.trim(),
    slotKey: power.slotKey.trim(),
  }
}
