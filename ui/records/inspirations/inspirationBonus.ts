import { type InspirationAttribMod, makeInspirationMod } from './inspirationMod.ts'

/**
 * Players who own a certain loyalty reward get a little more out of an inspiration, but not on PvP maps. So most effects
 * stand twice, and these two conditions let exactly one of them apply.
 */
export const INSPIRATION_BASE_REQUIRES = 'isPvPMap? InspirationBonus source.LoyaltyOwned? ! ||'
export const INSPIRATION_BONUS_REQUIRES = 'isPvPMap? ! InspirationBonus source.LoyaltyOwned? &&'

export const inspirationBonusScale = (scale: number): number => Math.round(scale * 1.05 * 1_000_000) / 1_000_000

/** An effect and its bonus copy. The continuing effect is seen once, so the copy has none. */
export const withBonusCopy = (fields: Partial<InspirationAttribMod>, scale: number): InspirationAttribMod[] => [
  makeInspirationMod({ ...fields, scale, requires: INSPIRATION_BASE_REQUIRES }),
  makeInspirationMod({
    ...fields,
    scale: inspirationBonusScale(scale),
    requires: INSPIRATION_BONUS_REQUIRES,
    continuingFX: '',
  }),
]

export interface DualModSet {
  fields: Partial<InspirationAttribMod>
  attribs: readonly string[]
  scale: number
  duration: number
  continuingFX: string
  /** How many attributes, from the first, carry the continuing effect. */
  baseFx: number
  bonusFx: number
  /** Effects between the two groups, and after them. */
  between?: readonly InspirationAttribMod[]
  after?: readonly InspirationAttribMod[]
}

/** Inside a dual inspiration all base effects come first, then all bonus copies. */
export function buildDualModSet(set: DualModSet): InspirationAttribMod[] {
  const group = (scale: number, requires: string, fxCount: number) =>
    set.attribs.map((attrib, index) =>
      makeInspirationMod({
        ...set.fields,
        attrib,
        scale,
        duration: set.duration,
        requires,
        keepThroughDeath: 'kTrue',
        continuingFX: index < fxCount ? set.continuingFX : '',
      }),
    )
  return [
    ...group(set.scale, INSPIRATION_BASE_REQUIRES, set.baseFx),
    ...(set.between ?? []),
    ...group(inspirationBonusScale(set.scale), INSPIRATION_BONUS_REQUIRES, set.bonusFx),
    ...(set.after ?? []),
  ]
}
