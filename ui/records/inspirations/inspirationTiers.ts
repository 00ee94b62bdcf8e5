/** A stock powerset of inspirations. Its texts are in the game's own string tables. */
export interface StockInspirationSet {
  /**
   * The powerset's name in files; `getCanonicalInspirationPowerset` returns a whole set by the key
   * of its table entry, which is the same text.
   */
  name: string
  displayNameKey: string
  displayHelpKey: string
  icon: string
}

/**
 * The icon is derived from the name, so `Small_Dual` gets `Small_Dual_set.ico`, while every set
 * made here shares one help key.
 */
const stockSet = (name: string, displayNameKey: string): StockInspirationSet => ({
  name,
  displayNameKey,
  displayHelpKey: 'P2017860238',
  icon: `${name}_set.ico`,
})

export type InspirationTier = 'Small' | 'Medium' | 'Large'

export interface InspirationTierInfo {
  key: InspirationTier
  label: string
  /**
   * `getInspirationIconName` puts this between an underscore and `.tga`, as in
   * `Inspiration_Dual_..._Lvl_2.tga`, so it has no underscore in front.
   */
  iconSuffix: string
  disableMode: string
  powerset: StockInspirationSet
}

/**
 * Kept as a constant of its own because `getInspirationTier` also falls back on it.
 */
const SMALL: InspirationTierInfo = {
  key: 'Small',
  label: 'Small (Lvl 1)',
  iconSuffix: 'Lvl_1',
  disableMode: 'kDisable_Inspiration_Small',
  powerset: stockSet('Small', 'P3028600087'),
}

export const INSPIRATION_TIER_INFO: readonly InspirationTierInfo[] = [
  SMALL,
  {
    key: 'Medium',
    label: 'Medium (Lvl 2)',
    iconSuffix: 'Lvl_2',
    disableMode: 'kDisable_Inspiration_Medium',
    powerset: stockSet('Medium', 'P3252633729'),
  },
  {
    key: 'Large',
    label: 'Large (Lvl 3)',
    iconSuffix: 'Lvl_3',
    disableMode: 'kDisable_Inspiration_Large',
    powerset: stockSet('Large', 'P2561279674'),
  },
]

export const INSPIRATION_TIER_OPTIONS = INSPIRATION_TIER_INFO.map(({ key, label }) => ({ value: key, label }))

/**
 * Accepts anything, as the tier of a loose record may be missing or null. Whatever equals no key
 * exactly, such as `small`, gets the Small tier, so callers need no null check.
 */
export const getInspirationTier = (key: unknown): InspirationTierInfo =>
  INSPIRATION_TIER_INFO.find(tier => tier.key === key) ?? SMALL

/** Inspirations that combine two effects have stock powersets of their own. */
export const DUAL_INSPIRATION_TIER_INFO: readonly {
  key: string
  baseTier: InspirationTier
  powerset: StockInspirationSet
}[] = [
  { key: 'Small_Dual', baseTier: 'Small', powerset: stockSet('Small_Dual', 'P2357937947') },
  { key: 'Medium_Dual', baseTier: 'Medium', powerset: stockSet('Medium_Dual', 'P988520256') },
  { key: 'Large_Dual', baseTier: 'Large', powerset: stockSet('Large_Dual', 'P1797676432') },
]

const dualTier = (setName: string) => DUAL_INSPIRATION_TIER_INFO.find(({ key }) => key === setName)

export const getCanonicalInspirationPowerset = (setName: string): StockInspirationSet | null =>
  (dualTier(setName) ?? INSPIRATION_TIER_INFO.find(({ key }) => key === setName))?.powerset ?? null

/**
 * Check this before giving the result of `baseTierOfSet` to `getInspirationTier`: an unknown name
 * would pass through unchanged and then silently count as Small.
 */
export const isCanonicalInspirationSet = (setName: string): boolean => getCanonicalInspirationPowerset(setName) !== null

/** Returns the tier whose rules apply to a stock set. For any other name it returns the name itself. */
export const baseTierOfSet = (setName: string): string => dualTier(setName)?.baseTier ?? setName
