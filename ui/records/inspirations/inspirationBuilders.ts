/*
 * Turns the strength and duration of an inspiration family into the full list of effects that the
 * inspiration has. The builders share one signature, so a caller can run them without knowing the
 * family, and each returns a new list and changes nothing else. Most effects go through
 * `withBonusCopy` or `buildDualModSet`, which add the stronger copy for owners of the loyalty
 * reward. The tier is read where a tier differs in more than strength and duration, such as in
 * order or in extra effects. The table at the end connects the builders to the family keys.
 */
import { DAMAGE_TYPE_ATTRIBS } from '../attribModEnumerations.ts'
import {
  buildDualModSet,
  INSPIRATION_BASE_REQUIRES,
  INSPIRATION_BONUS_REQUIRES,
  inspirationBonusScale,
  withBonusCopy,
} from './inspirationBonus.ts'
import type { InspirationFamilyKey } from './inspirationFamilyKeys.ts'
import { type InspirationAttribMod, makeInspirationMod } from './inspirationMod.ts'
import type { InspirationTier } from './inspirationTiers.ts'

/** Makes the effects of a family with the given strength and duration. The tier only decides the remaining values. */
export type InspirationModBuilder = (
  tier: InspirationTier,
  scale: number,
  duration: number,
  secondaryScale: number,
) => InspirationAttribMod[]

interface FamilyBuilders {
  buildMods: InspirationModBuilder
  /** Only for families whose effects are different in a dual inspiration. */
  buildDualMods?: InspirationModBuilder
}

/**
 * The length of this list is also the number of attributes that show the continuing effect in a
 * dual defense, so a new entry here changes both.
 */
const TYPED_ATTACKS: readonly string[] = [
  'kSmashing_Attack',
  'kLethal_Attack',
  'kFire_Attack',
  'kCold_Attack',
  'kEnergy_Attack',
  'kNegative_Energy_Attack',
  'kPsionic_Attack',
]

/**
 * The typed attacks must stay at the front. `buildDualModSet` counts the continuing effects from
 * the first attribute, and the dual defense passes the number of typed attacks as that count.
 */
export const INSPIRATION_DEFENSE_ATTRIBS: readonly string[] = [
  ...TYPED_ATTACKS,
  'kMelee_Attack',
  'kRanged_Attack',
  'kAOE_Attack',
]

/**
 * The order matters to `mezProtection`, which gives the continuing effect to the first entry only.
 */
export const INSPIRATION_MEZ_ATTRIBS: readonly string[] = [
  'kStun',
  'kSleep',
  'kHeld',
  'kImmobilize',
  'kConfused',
  'kTerrorized',
]

/** These are spelled differently from the conditions of the bonus, as in the game's own files. */
export const NOT_PVP_MAP_REQUIRES = 'isPVPMap? !'
export const PVP_MAP_REQUIRES = 'isPVPMap?'

const BUFF_DAMAGE_FX = 'GenericContinuing/BuffDamageContinuing.fx'
const BUFF_DEFENSE_FX = 'GenericContinuing/BuffDefContinuing.fx'
const BUFF_RESISTANCE_FX = 'GenericContinuing/DamageResistance/BuffDamResContinuing.fx'
const BUFF_TO_HIT_FX = 'GenericContinuing/BuffToHitCont.fx'
const STRENGTH_FX = 'POWERS/ability/StrengthContinuing.fx'

/**
 * Uses the scale alone and leaves the duration at its default of 0, whatever the caller passes. A
 * scale of 2.5 gives one effect of 2.5 and a bonus copy of 2.625.
 */
const healing: InspirationModBuilder = (_tier, scale) =>
  withBonusCopy(
    { name: 'InspHeal', table: 'Melee_InspHeal', aspect: 'kAbs', attrib: 'kHeal', allowResistance: 'kTrue' },
    scale,
  )

const endurance: InspirationModBuilder = (_tier, scale) =>
  withBonusCopy({ aspect: 'kAbs', attrib: 'kEndurance' }, scale)

/** Makes an effect and its bonus copy for each attribute. The first has the continuing effect. */
const buffEach = (aspect: string, attribs: readonly string[], firstFx: string, scale: number, duration: number) =>
  attribs.flatMap((attrib, index) =>
    withBonusCopy({ aspect, attrib, duration, continuingFX: index === 0 ? firstFx : '' }, scale),
  )

/**
 * Has no condition and no bonus copy, so this single effect applies on every map and to every
 * player. Only the dual form passes a value for `keepThroughDeath`, as `buildDualModSet` sets it
 * on the effects around it.
 */
const teleportProtection = (duration: number, keepThroughDeath = '') =>
  makeInspirationMod({ aspect: 'kRes', attrib: 'kTeleport', scale: 1, duration, keepThroughDeath })

/**
 * The position of the teleport protection depends on the tier. With eight damage types it is at
 * index 8 for Small, between the base effects and the bonus copies, and at index 16 for the other
 * tiers, after both groups. Small also shows no continuing effect in its base group, but does in
 * its bonus group.
 */
const dualResistance: InspirationModBuilder = (tier, scale, duration) => {
  const isSmall = tier === 'Small'
  const teleport = [teleportProtection(duration, 'kTrue')]
  return buildDualModSet({
    fields: { aspect: 'kRes' },
    attribs: DAMAGE_TYPE_ATTRIBS,
    scale,
    duration,
    continuingFX: BUFF_RESISTANCE_FX,
    baseFx: isSmall ? 0 : 1,
    bonusFx: 1,
    ...(isSmall ? { between: teleport } : { after: teleport }),
  })
}

/** Unlike all others, the bonus copy of this family keeps its continuing effect. */
const accuracy =
  (keepThroughDeath: string): InspirationModBuilder =>
  (_tier, scale, duration, secondaryScale) =>
    [
      { toHit: scale, perception: secondaryScale, requires: INSPIRATION_BASE_REQUIRES },
      {
        toHit: inspirationBonusScale(scale),
        perception: inspirationBonusScale(secondaryScale),
        requires: INSPIRATION_BONUS_REQUIRES,
      },
    ].flatMap(({ toHit, perception, requires }) => {
      // The three effects of a group share one condition, so they switch on and off together. With
      // the two groups this makes six effects. For a scale of 0.075 and a secondary scale of 0.25,
      // the bonus group gets 0.07875 and 0.2625.
      const common = { duration, requires, keepThroughDeath }
      return [
        makeInspirationMod({ ...common, attrib: 'kToHit', scale: toHit, continuingFX: BUFF_TO_HIT_FX }),
        makeInspirationMod({ ...common, aspect: 'kRes', attrib: 'kPerceptionRadius', scale: perception }),
        makeInspirationMod({ ...common, attrib: 'kPerceptionRadius', scale: perception }),
      ]
    })

/**
 * Small and Large give six effects without a condition. Medium gives twelve: the same six limited
 * to maps without PvP, then six resistances for PvP maps. No tier has bonus copies.
 */
const mezProtection: InspirationModBuilder = (tier, scale, duration) => {
  const isMedium = tier === 'Medium'
  const protection = INSPIRATION_MEZ_ATTRIBS.map((attrib, index) =>
    makeInspirationMod({
      attrib,
      scale,
      duration,
      continuingFX: index === 0 ? STRENGTH_FX : '',
      requires: isMedium ? NOT_PVP_MAP_REQUIRES : '',
    }),
  )
  // The 0.5 is fixed, so a different scale changes the protection but not this resistance.
  const resistance = INSPIRATION_MEZ_ATTRIBS.map(attrib =>
    makeInspirationMod({ aspect: 'kRes', attrib, scale: 0.5, duration, requires: PVP_MAP_REQUIRES }),
  )
  return isMedium ? [...protection, ...resistance] : protection
}

/**
 * For Small this value reaches only the four attributes in `mez`, because `mind` gets 0.5 there.
 */
const RES_BOOLEAN_SCALES: Readonly<Record<InspirationTier, number>> = { Small: 1, Medium: 1.5, Large: 2 }

const breakFree: InspirationModBuilder = (tier, scale, duration) => {
  const isSmall = tier === 'Small'
  // Small starts with sleep and the others with hold. The list is used twice below, so the order
  // holds for both the clearing effects and the resistances.
  const mez = isSmall ? ['kSleep', 'kHeld', 'kStun', 'kImmobilize'] : ['kHeld', 'kSleep', 'kStun', 'kImmobilize']
  const mind = ['kTerrorized', 'kConfused']

  // The duration and the continuing effect come after the spread, so they win over the same fields
  // in `fields`.
  const shown = (fields: Partial<InspirationAttribMod>) =>
    makeInspirationMod({ ...fields, duration, continuingFX: STRENGTH_FX })
  // `clear` and `resist` have opposite conditions and are used on the same six attributes, so on
  // any map only one of the two applies to each.
  const clear = (attrib: string, by: number) => shown({ attrib, scale: by, requires: NOT_PVP_MAP_REQUIRES })
  const resist = (attrib: string, by: number) =>
    shown({
      name: 'Res_Boolean',
      table: 'Melee_Res_Boolean',
      aspect: 'kRes',
      attrib,
      scale: by,
      stackType: 'kReplace',
      requires: PVP_MAP_REQUIRES,
    })

  // Gives seventeen effects in every tier. Knockback and knockup get half the scale, so -15
  // becomes -7.5. In Small the `mind` attributes get a fixed -5, which does not follow the scale.
  // Knockback, knockup, repel, taunt and placate have no condition and apply on every map.
  return [
    ...mez.map(attrib => clear(attrib, scale)),
    shown({ attrib: 'kKnockback', scale: scale / 2 }),
    shown({ attrib: 'kKnockup', scale: scale / 2 }),
    shown({ aspect: 'kRes', attrib: 'kRepel', scale: isSmall ? 0.5 : 1 }),
    ...mind.map(attrib => clear(attrib, isSmall ? -5 : scale)),
    makeInspirationMod({ aspect: 'kRes', attrib: 'kTaunt', scale: 0.5, duration }),
    makeInspirationMod({ aspect: 'kRes', attrib: 'kPlacate', scale: 0.5, duration }),
    ...mez.map(attrib => resist(attrib, RES_BOOLEAN_SCALES[tier])),
    ...mind.map(attrib => resist(attrib, isSmall ? 0.5 : RES_BOOLEAN_SCALES[tier])),
  ]
}

/**
 * The two kinds of null differ. A null entry means that the tier has no stun effect at all, while
 * a null duration keeps the effect but leaves its duration line out of the file.
 */
const STUN_AFTER_DEATH: Readonly<Record<InspirationTier, Partial<InspirationAttribMod> | null>> = {
  Small: { scale: 20, duration: 0 },
  Medium: { scale: 10, duration: null },
  Large: null,
}

const DEBT_PROTECTION_SECONDS: Readonly<Record<InspirationTier, number>> = { Small: 10, Medium: 15, Large: 20 }

/**
 * Takes no duration from the caller, as each effect has its own. The base heal comes first and its
 * bonus copy last, with the other effects between them, which is why `withBonusCopy` does not fit
 * here. A scale of 5 gives heals of 5 and 5.25. Large has five effects and the other tiers six.
 */
const awaken: InspirationModBuilder = (tier, scale) => {
  const isSmall = tier === 'Small'
  const stun = STUN_AFTER_DEATH[tier]
  const heal = { name: 'HealSelf', table: 'Melee_HealSelf', aspect: 'kAbs', attrib: 'kHeal', duration: 0.5, period: 1 }
  const replace = { stackType: 'kReplace' }
  return [
    makeInspirationMod({ ...heal, scale, requires: INSPIRATION_BASE_REQUIRES }),
    makeInspirationMod({ ...replace, attrib: 'kRecovery', scale: -1, duration: isSmall ? 20 : 10 }),
    ...(stun ? [makeInspirationMod({ ...stun, attrib: 'kStun' })] : []),
    makeInspirationMod({ attrib: 'kImmobilize', scale: 4, duration: isSmall ? 0 : null }),
    makeInspirationMod({
      ...replace,
      aspect: 'kAbs',
      attrib: 'kXPDebtProtection',
      scale: 1,
      duration: DEBT_PROTECTION_SECONDS[tier],
    }),
    makeInspirationMod({ ...heal, scale: inspirationBonusScale(scale), requires: INSPIRATION_BONUS_REQUIRES }),
  ]
}

/**
 * `satisfies` makes the compiler demand an entry for every family key, and still keeps the exact
 * type of each entry. Healing and endurance name the same builder twice because only their scale
 * changes in a dual inspiration. A family without `buildDualMods` has no dual form.
 */
export const INSPIRATION_BUILDERS = {
  healing: { buildMods: healing, buildDualMods: healing },
  endurance: { buildMods: endurance, buildDualMods: endurance },
  damage: {
    // Alone, each base effect is directly followed by its bonus copy, so eight damage types give
    // sixteen effects in pairs.
    buildMods: (_tier, scale, duration) => buffEach('kStr', DAMAGE_TYPE_ATTRIBS, BUFF_DAMAGE_FX, scale, duration),
    // In the dual form the first effect of both groups has the continuing effect, so the bonus
    // copies do not lose it as they do above.
    buildDualMods: (_tier, scale, duration) =>
      buildDualModSet({
        fields: { aspect: 'kStr' },
        attribs: DAMAGE_TYPE_ATTRIBS,
        scale,
        duration,
        continuingFX: BUFF_DAMAGE_FX,
        baseFx: 1,
        bonusFx: 1,
      }),
  },
  defense: {
    buildMods: (_tier, scale, duration) =>
      buffEach('kCur', INSPIRATION_DEFENSE_ATTRIBS, BUFF_DEFENSE_FX, scale, duration),
    // The seven typed attacks show the continuing effect in both groups, and the melee, ranged and
    // area entries behind them do not.
    buildDualMods: (_tier, scale, duration) =>
      buildDualModSet({
        fields: { aspect: 'kCur' },
        attribs: INSPIRATION_DEFENSE_ATTRIBS,
        scale,
        duration,
        continuingFX: BUFF_DEFENSE_FX,
        baseFx: TYPED_ATTACKS.length,
        bonusFx: TYPED_ATTACKS.length,
      }),
  },
  resistance: {
    buildMods: (_tier, scale, duration) => [
      ...buffEach('kRes', DAMAGE_TYPE_ATTRIBS, BUFF_RESISTANCE_FX, scale, duration),
      teleportProtection(duration),
    ],
    buildDualMods: dualResistance,
  },
  accuracy: { buildMods: accuracy(''), buildDualMods: accuracy('kTrue') },
  mezProtection: { buildMods: mezProtection },
  breakFree: { buildMods: breakFree },
  awaken: { buildMods: awaken },
  /** The user makes the effects of this family. */
  custom: { buildMods: () => [] },
} satisfies Record<InspirationFamilyKey, FamilyBuilders>
