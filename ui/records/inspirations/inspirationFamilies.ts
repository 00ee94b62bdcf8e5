/*
 * Describes every kind of inspiration effect as data: its texts, icon, extra keys and values per
 * tier. Each entry spreads its builders from `INSPIRATION_BUILDERS`, so a caller can pick a
 * family, read the values of a tier and pass them to `buildMods`. The order of the list also sets
 * the order of the options. The pairs at the end name the combinations that have an icon of their
 * own, and `findDualInspirationPair` matches them in either order.
 */
import { INSPIRATION_BUILDERS, type InspirationModBuilder } from './inspirationBuilders.ts'
import type { InspirationFamilyKey } from './inspirationFamilyKeys.ts'
import type { InspirationTier } from './inspirationTiers.ts'

type ByTier = Readonly<Record<InspirationTier, number>>

/** A kind of effect. The user picks one or two for an inspiration, never single modifiers. */
export interface EffectFamily {
  /**
   * Must be the same key as that of the builders spread into the entry. The compiler does not
   * notice if the two differ, and the family would then build the effects of another.
   */
  key: InspirationFamilyKey
  label: string
  /** The game's own inspirations of this kind. */
  canonicalExamples: string
  /**
   * Plain text that does not follow the values below. If `tierDurations` changes, a duration named
   * here, such as "60s", must be changed by hand.
   */
  description: string
  /** Without the tier's suffix and the extension. */
  defaultIcon: string
  visualFX: string
  /** Further keys of the power. */
  headerFields?: Readonly<Record<string, string>>
  /**
   * Modes that are added to the general ones. For `awaken` this puts `kDisable_Awaken` before the
   * mode of the set.
   */
  extraDisableModes?: readonly string[]
  /**
   * The sign matters: the mez families use negative values because they lower the attribute. Break
   * Free also halves the value for knockback.
   */
  tierScales: ByTier
  /**
   * Only accuracy has these, for its perception effects. `changesOf` passes 0 for a family without
   * them.
   */
  tierSecondaryScales?: ByTier
  /** In seconds. */
  tierDurations: ByTier
  buildMods: InspirationModBuilder
  /**
   * Without this, a family keeps its normal strength and duration beside another effect.
   */
  buildDualMods?: InspirationModBuilder
}

/**
 * The parameter names are the tier names, so the shorthand object gets the right keys. The values
 * must be given from Small to Large.
 */
const tiers = (Small: number, Medium: number, Large: number): ByTier => ({ Small, Medium, Large })

/**
 * Has a name of its own because `getEffectFamily` falls back to it. `readFamilyKey` also falls
 * back to healing, so the two must be changed together, or an unknown key would be stored as one
 * family and shown as another.
 */
const HEALING: EffectFamily = {
  key: 'healing',
  label: 'Healing',
  canonicalExamples: 'Respite / Dramatic_Improvement / Resurgence',
  description: 'Instant heal (kHeal, kAbs, Melee_InspHeal table).',
  defaultIcon: 'Inspiration_Health',
  visualFX: 'menu\\Powers\\AnimFX\\InspirationsGreen.pfx',
  tierScales: tiers(2.5, 3.3, 5),
  tierDurations: tiers(0, 0, 0),
  ...INSPIRATION_BUILDERS.healing,
}

/** All effect families, in the order of the pick list. */
export const INSPIRATION_EFFECT_FAMILIES: readonly EffectFamily[] = [
  HEALING,
  {
    key: 'endurance',
    label: 'Endurance',
    canonicalExamples: 'Catch_a_Breath / Take_a_Breather / Second_Wind',
    description: 'Instant endurance restore (kEndurance, kAbs).',
    defaultIcon: 'Inspiration_Endurance',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsBlue.pfx',
    tierScales: tiers(25, 33, 50),
    tierDurations: tiers(0, 0, 0),
    ...INSPIRATION_BUILDERS.endurance,
  },
  {
    key: 'damage',
    label: 'Damage Buff',
    canonicalExamples: 'Enrage / Focused_Rage / Righteous_Rage',
    description: '+Damage to all types for 60s (kStr aspect).',
    defaultIcon: 'Inspiration_Damage',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsRed.pfx',
    tierScales: tiers(0.25, 0.33, 0.5),
    tierDurations: tiers(60, 60, 60),
    ...INSPIRATION_BUILDERS.damage,
  },
  {
    key: 'defense',
    label: 'Defense',
    canonicalExamples: 'Luck / Good_Luck / Phenomenal_Luck',
    description: '+Defense vs all positions/types for 60s (k*_Attack attribs, kCur).',
    defaultIcon: 'Inspiration_Defense',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsPurple.pfx',
    headerFields: { Cancelable: 'kTrue' },
    tierScales: tiers(0.125, 0.25, 0.33),
    tierDurations: tiers(60, 60, 60),
    ...INSPIRATION_BUILDERS.defense,
  },
  {
    key: 'resistance',
    label: 'Damage Resistance',
    canonicalExamples: 'Sturdy / Rugged / Robust',
    description: '+Resistance to all damage types for 60s (kRes), plus teleport protection.',
    defaultIcon: 'Inspiration_Damage_Resistance',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsPurple.pfx',
    tierScales: tiers(0.1, 0.15, 0.2),
    tierDurations: tiers(60, 60, 60),
    ...INSPIRATION_BUILDERS.resistance,
  },
  {
    key: 'accuracy',
    label: 'Accuracy / Perception',
    canonicalExamples: 'Insight / Keen_Insight / Uncanny_Insight',
    description: '+ToHit (kCur) and +Perception (kRes + kCur) for 60s.',
    defaultIcon: 'Inspiration_Accuracy',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsYellow.pfx',
    tierScales: tiers(0.075, 0.1875, 0.375),
    tierSecondaryScales: tiers(0.25, 0.33, 0.5),
    tierDurations: tiers(60, 60, 60),
    ...INSPIRATION_BUILDERS.accuracy,
  },
  {
    key: 'mezProtection',
    label: 'Mez Protection',
    canonicalExamples: 'Discipline / Strength_of_Will / Iron_Will',
    description: 'Reduces mez magnitude on self (kStun/kSleep/kHeld/kImmobilize/kConfused/kTerrorized).',
    defaultIcon: 'Inspiration_Mes_Protect',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsPurple.pfx',
    headerFields: { Cancelable: 'kTrue' },
    tierScales: tiers(-3, -5, -10),
    tierDurations: tiers(120, 180, 240),
    ...INSPIRATION_BUILDERS.mezProtection,
  },
  {
    key: 'breakFree',
    label: 'Break Free',
    canonicalExamples: 'Break_Free / Emerge / Escape',
    description: 'Clears mez on self and grants mez resistance (kReplace Res_Boolean mods).',
    defaultIcon: 'Inspiration_resist_sleep_hold',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsPurple.pfx',
    headerFields: {
      CastThroughHold: 'kTrue',
      CastThroughSleep: 'kTrue',
      CastThroughStun: 'kTrue',
      CastThroughTerrorize: 'kTrue',
      Cancelable: 'kTrue',
    },
    tierScales: tiers(-10, -15, -20),
    tierDurations: tiers(30, 60, 90),
    ...INSPIRATION_BUILDERS.breakFree,
  },
  {
    key: 'awaken',
    label: 'Self-Resurrection',
    canonicalExamples: 'Awaken / Bounce_Back / Restoration',
    description: 'Castable after death: heal + recovery penalty + XP debt protection.',
    defaultIcon: 'Inspiration_Resurrection',
    visualFX: 'menu\\Powers\\AnimFX\\Regeneration_Revive.pfx',
    headerFields: { CastableAfterDeath: 'kTrue' },
    extraDisableModes: ['kDisable_Awaken'],
    tierScales: tiers(2.5, 5, 7.5),
    tierDurations: tiers(0, 0, 0),
    ...INSPIRATION_BUILDERS.awaken,
  },
  {
    key: 'custom',
    label: 'Custom (expert AttribMods)',
    canonicalExamples: 'User-authored AttribMod list',
    description: 'Edit the raw AttribMod list directly. Every def key must exist in the canonical grammar.',
    defaultIcon: 'Inspiration_Defense',
    visualFX: 'menu\\Powers\\AnimFX\\InspirationsPurple.pfx',
    tierScales: tiers(0, 0, 0),
    tierDurations: tiers(0, 0, 0),
    ...INSPIRATION_BUILDERS.custom,
  },
]

/**
 * Keeps the order of the families, so moving an entry in the list above also moves it for the
 * user.
 */
export const EFFECT_FAMILY_OPTIONS = INSPIRATION_EFFECT_FAMILIES.map(({ key, label }) => ({ value: key, label }))

/**
 * Accepts any value and always returns a family. Comparing with each key, rather than looking it
 * up in an object, keeps a name such as "constructor" from finding an inherited property; it gives
 * healing like any unknown key.
 */
export const getEffectFamily = (key: unknown): EffectFamily =>
  INSPIRATION_EFFECT_FAMILIES.find(family => family.key === key) ?? HEALING

/** The pairs of effects that the game itself combines. They have icons of their own. */
export const DUAL_INSPIRATION_PAIRS: readonly {
  /**
   * The order has no effect on the search, so a user may pick the two in either order.
   */
  families: readonly [InspirationFamilyKey, InspirationFamilyKey]
  /**
   * The middle part of the icon name: `Dmg_Acc` gives `Inspiration_Dual_Dmg_Acc_Lvl_1.tga` for
   * Small. It can't be built from the keys, as its parts are shortened and may stand in the other
   * order.
   */
  iconInfix: string
  canonicalExamples: string
}[] = [
  {
    families: ['endurance', 'healing'],
    iconInfix: 'Health_End',
    canonicalExamples: 'Revitalize / Rejuvenate / Invigorate',
  },
  { families: ['defense', 'resistance'], iconInfix: 'Def_Res', canonicalExamples: 'Shielded / Guarded / Protected' },
  { families: ['accuracy', 'damage'], iconInfix: 'Dmg_Acc', canonicalExamples: 'Keen / Tactical / Precise' },
]

/**
 * The length is checked first because three keys could otherwise contain a pair. With exactly two
 * keys, finding both families means that nothing else was picked. A key given twice matches no
 * pair. The last part turns both `false` and `undefined` into null, so callers have one value for
 * "no pair".
 */
export const findDualInspirationPair = (keys: readonly string[]) =>
  (keys.length === 2 && DUAL_INSPIRATION_PAIRS.find(({ families }) => families.every(key => keys.includes(key)))) ||
  null
