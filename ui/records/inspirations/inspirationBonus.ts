import { type InspirationAttribMod, makeInspirationMod } from './inspirationMod.ts'

/**
 * Players who own a certain loyalty reward get slightly stronger inspirations, but not on PvP maps. So most effects are
 * written twice, and these two conditions make sure that exactly one of them applies.
 */
export const INSPIRATION_BASE_REQUIRES = 'isPvPMap? InspirationBonus source.LoyaltyOwned? ! ||'
export const INSPIRATION_BONUS_REQUIRES = 'isPvPMap? ! InspirationBonus source.LoyaltyOwned? &&'

export const inspirationBonusScale = (scale: number): number => Math.round(scale * 1.05 * 1_000_000) / 1_000_000

/** Returns an effect and its bonus copy. The copy has no continuing effect, which would otherwise be shown twice. */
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
  /** How many attributes have the continuing effect, counted from the first. */
  baseFx: number
  bonusFx: number
  /** Effects between the two groups, and after them. */
  between?: readonly InspirationAttribMod[]
  after?: readonly InspirationAttribMod[]
}

/** Builds the effects for a dual inspiration: first all base effects, then all bonus copies. */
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
