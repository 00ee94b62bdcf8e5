/*
 * Supplies ready-made values for incarnate powers: slot, tier, definition fields and modifier
 * blocks. The list is built once when the module loads and is shared by everything that imports
 * it. The draft functions lay a preset's fields over those of a power and copy its modifiers, so
 * the preset itself stays as it is here. A field that a preset leaves out keeps the value the
 * power has, such as `ActivateRequires`, which comes from the blank power.
 */
import { type AttribModBlock, newAttribMod } from '../attribMod.ts'
import type { DefFields } from '../defValue.ts'

/** A preset for an incarnate power. It is applied to what the form already has. */
export interface IncarnatePowerPreset {
  /**
   * Must be unique: the wizard's draft takes the first preset with an equal key. A key that
   * matches none is no error there; the draft then has the default fields and no modifiers.
   */
  key: string
  label: string
  description: string
  /** A power of the game that works like it. */
  examplePowerPath: string
  /**
   * Becomes the display name when a preset is applied to a power without one. If the path is empty
   * too, it is made from this name: "Void Radial Judgement" leads to
   * `Incarnate.Judgement.Void_Radial_Judgement`. The wizard's draft doesn't use it, because it has
   * the name from the answers.
   */
  exampleDisplayName: string
  power: {
    /**
     * Used only when a preset is applied to a power whose slot is empty. The wizard's draft
     * ignores it and falls back to `Slot`.
     */
    slotKey: string
    /**
     * A tier that the power has already wins, and a blank power has 1. So this counts only when
     * the tier is 0 or empty, or when the wizard's answer isn't a usable number.
     */
    tier: number
    /**
     * Overwrites equal keys of the power, also with 0 or an empty text. A value belongs here only
     * if it may replace what somebody typed.
     */
    fields: Readonly<DefFields>
    /**
     * Replaces the modifiers of the power, not adding to them. An empty list would leave those of
     * the power in place when the preset is applied to it.
     */
    attribMods: readonly AttribModBlock[]
  }
}

/**
 * `String.raw` keeps the single backslashes. In a plain string `\P` would become `P` and the path
 * would lose its separators.
 */
const ION_EFFECT = String.raw`menu\Powers\AnimFX\PlayerPowers\Incarnate_Judgment_Ion.pfx`
const VOID_EFFECT = String.raw`menu\Powers\AnimFX\PlayerPowers\Incarnate_Judgment_Void_ExtendedRange.pfx`

/**
 * Makes the damage block that several presets share; they differ in attribute, scale and chance
 * only. `damageOf('kElectric', 0.4, 0.25)` gives Scale 0.4 and Chance 0.25, while the Judgement
 * presets use 4 and 1. Changing a fixed value here changes all of those presets. The passive and
 * buff presets write out their own blocks, because they need another table, duration and stacking.
 */
const damageOf = (attrib: string, scale: number, chance: number) =>
  newAttribMod({
    Name: 'TempDamage',
    Table: 'Ranged_TempDamage',
    Aspect: 'kAbs',
    Attrib: attrib,
    Target: 'kTarget',
    Scale: scale,
    Type: 'kMagnitude',
    AllowStrength: 'kTrue',
    AllowResistance: 'kTrue',
    Delay: 0,
    Duration: 0,
    Magnitude: 1,
    Period: 0,
    Chance: chance,
    StackType: 'kStack',
  })

/**
 * Values that equal the defaults of a blank power are still written out, because a preset can also
 * be applied over another one. After `aoe_attack` the Range is 0, and `judgement_click` sets it
 * back to 80 only because it names it. When adding a preset, list each field that it depends on,
 * and at least one modifier if the old ones should go.
 */
export const INCARNATE_POWER_PRESETS: readonly IncarnatePowerPreset[] = [
  {
    key: 'judgement_click',
    label: 'Judgement Click Attack',
    description: 'Reference-style Judgement click power with cone targeting.',
    examplePowerPath: 'Incarnate.Judgement.Ion',
    exampleDisplayName: 'Ion Judgement',
    power: {
      slotKey: 'Judgement',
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
        EnduranceCost: 20,
        TimeToActivate: 2,
        InterruptTime: 0,
        MaxTargetsHit: 16,
        AttackTypes: 'kAOE_Attack, kEnergy_Attack',
        VisualFX: ION_EFFECT,
        include: ION_EFFECT,
        IconName: 'Incarnate_Judgement_Ion_Common.tga',
      },
      attribMods: [damageOf('kEnergy', 4, 1)],
    },
  },
  {
    key: 'aoe_attack',
    label: 'AoE Incarnate Attack',
    description: 'Sphere AoE style power modeled on the canonical Void Judgement radial pattern.',
    examplePowerPath: 'Incarnate.Judgement.Void_Radial_Judgement',
    exampleDisplayName: 'Void Radial Judgement',
    power: {
      slotKey: 'Judgement',
      tier: 2,
      fields: {
        Type: 'kClick',
        Target: 'kCaster',
        EntsAffected: 'kFoe',
        EntsAutoHit: 'kNone',
        Accuracy: 1.3,
        Range: 0,
        EffectArea: 'kSphere',
        Radius: 50,
        Arc: 0,
        RechargeTime: 90,
        EnduranceCost: 20,
        TimeToActivate: 2,
        InterruptTime: 0,
        MaxTargetsHit: 24,
        AttackTypes: 'kAOE_Attack, kNegative_Energy_Attack',
        VisualFX: VOID_EFFECT,
        include: VOID_EFFECT,
        IconName: 'Incarnate_Judgement_Void_Rare.tga',
      },
      // The game's lists of damage attributes spell this one with a small letter.
      attribMods: [damageOf('knegative_Energy', 4, 1)],
    },
  },
  {
    key: 'passive_effect',
    label: 'Passive Incarnate Effect',
    description: 'Always-on Incarnate passive using kAuto behavior (canonical Alpha powers are kAuto).',
    examplePowerPath: 'Incarnate.Alpha.Cardiac_Boost',
    exampleDisplayName: 'Cardiac Boost',
    power: {
      slotKey: 'Alpha',
      tier: 1,
      fields: {
        Type: 'kAuto',
        Target: 'kCaster',
        EntsAffected: 'kCaster',
        EntsAutoHit: 'kCaster',
        Accuracy: 1,
        Range: 0,
        EffectArea: 'kCharacter',
        Radius: 0,
        Arc: 0,
        RechargeTime: 20,
        EnduranceCost: 0,
        TimeToActivate: 0,
        InterruptTime: 0,
        MaxTargetsHit: 1,
        IconName: 'Incarnate_Alpha_Cardiac_Common.tga',
      },
      attribMods: [
        newAttribMod({
          Name: 'Ones',
          Table: 'Ranged_Ones',
          Aspect: 'kCur',
          Attrib: 'kRecovery',
          Target: 'kTarget',
          Scale: 0.2,
          Type: 'kMagnitude',
          AllowStrength: 'kTrue',
          AllowResistance: 'kTrue',
          Delay: 0,
          Duration: 10,
          Magnitude: 1,
          Period: 0,
          Chance: 1,
          StackType: 'kIgnore',
        }),
      ],
    },
  },
  {
    key: 'buff_style',
    label: 'Buff-Style Incarnate',
    description:
      'Utility template with timed buff/debuff style modifiers, modeled on the canonical Destiny Barrier pattern.',
    examplePowerPath: 'Incarnate.Destiny.Barrier_Invocation',
    exampleDisplayName: 'Barrier Invocation',
    power: {
      slotKey: 'Destiny',
      tier: 1,
      fields: {
        Type: 'kClick',
        Target: 'kCaster',
        EntsAffected: 'kFriend',
        EntsAutoHit: 'kNone',
        Accuracy: 1,
        Range: 0,
        EffectArea: 'kSphere',
        Radius: 60,
        Arc: 0,
        RechargeTime: 120,
        EnduranceCost: 15,
        TimeToActivate: 1.67,
        InterruptTime: 0,
        MaxTargetsHit: 24,
        IconName: 'Incarnate_Destiny_Barrier_Common.tga',
      },
      attribMods: [
        newAttribMod({
          Name: 'Ones',
          Table: 'Ranged_Ones',
          Aspect: 'kStr',
          Attrib: 'kRechargeTime',
          Target: 'kTarget',
          Scale: -0.2,
          Type: 'kMagnitude',
          AllowStrength: 'kFalse',
          AllowResistance: 'kTrue',
          Delay: 0,
          Duration: 30,
          Magnitude: 1,
          Period: 0,
          Chance: 1,
          StackType: 'kReplace',
        }),
      ],
    },
  },
  {
    key: 'proc_style',
    label: 'Proc-Style Incarnate',
    description:
      'Interface-style proc-oriented template with chance-based AttribMod, modeled on the canonical Degenerative Interface pattern.',
    examplePowerPath: 'Incarnate.Interface.Degenerative_Interface',
    exampleDisplayName: 'Degenerative Interface',
    power: {
      slotKey: 'Interface',
      tier: 1,
      fields: {
        Type: 'kAuto',
        Target: 'kFoe',
        EntsAffected: 'kFoe',
        EntsAutoHit: 'kNone',
        Accuracy: 1,
        Range: 80,
        EffectArea: 'kCharacter',
        Radius: 0,
        Arc: 0,
        RechargeTime: 0,
        EnduranceCost: 0,
        TimeToActivate: 0,
        InterruptTime: 0,
        MaxTargetsHit: 1,
        AttackTypes: 'kRanged_Attack, kElectric_Attack',
        IconName: 'Incarnate_Interface_Degenerative_Common.tga',
      },
      attribMods: [damageOf('kElectric', 0.4, 0.25)],
    },
  },
]
