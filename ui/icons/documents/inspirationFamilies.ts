/** A kind of inspiration, with the look and the file name that the game gives it. */
export interface InspirationFamily {
  /**
   * Icon documents keep this id as their `family`. If it is renamed, icons that hold the old one
   * no longer find their family, and an unnamed one is then called "Inspiration_Custom" with its
   * level.
   */
  id: string
  name: string
  /** The game's own file name, without its level. */
  iconBase: string
  /**
   * Copied into an icon when it is created, so a change here reaches only new icons.
   */
  symbolId: string
  /** The backing's colours, at the top and at the bottom. */
  colorA: string
  /**
   * `familyBacking` makes a gradient of both colours and leaves the angle at its default of 90
   * degrees, which puts `colorA` at the top.
   */
  colorB: string
  /**
   * The solid colour of the symbol on a new icon.
   */
  glyph: string
  /** The lowest tier that the game has. */
  minTier?: number
  /** Comes in one size only. */
  untiered?: true
}

/**
 * The tuple type promises at least one entry, so `createInspirationIcon` can fall back to the
 * first without a check. Whatever stands first is thus the family used for an unknown id. A
 * `minTier` isn't applied on creation: "level-shift" made with the default level gets tier 1 until
 * the caller raises it to 4. An `untiered` family gets tier 1 and a file name without "_Lvl_".
 */
export const ICON_INSPIRATION_FAMILIES: readonly [InspirationFamily, ...InspirationFamily[]] = [
  {
    id: 'health',
    name: 'Health (Respite)',
    iconBase: 'Inspiration_Health',
    symbolId: 'cross',
    colorA: '#7dffa0',
    colorB: '#0b6b2a',
    glyph: '#eafff0',
  },
  {
    id: 'endurance',
    name: 'Endurance (Catch a Breath)',
    iconBase: 'Inspiration_Endurance',
    symbolId: 'lightning-bolt',
    colorA: '#7fc4ff',
    colorB: '#1240a8',
    glyph: '#eaf6ff',
  },
  {
    id: 'damage',
    name: 'Damage (Enrage)',
    iconBase: 'Inspiration_Damage',
    symbolId: 'sword',
    colorA: '#ff8a70',
    colorB: '#a3120b',
    glyph: '#ffece6',
  },
  {
    id: 'defense',
    name: 'Defense (Luck)',
    iconBase: 'Inspiration_Defense',
    symbolId: 'shield',
    colorA: '#9ed6ff',
    colorB: '#155a9e',
    glyph: '#f0f9ff',
  },
  {
    id: 'resistance',
    name: 'Damage Resistance (Sturdy)',
    iconBase: 'Inspiration_Damage_Resistance',
    symbolId: 'muscled-torso',
    colorA: '#ffc37a',
    colorB: '#a3530a',
    glyph: '#fff3e2',
  },
  {
    id: 'accuracy',
    name: 'Accuracy (Insight)',
    iconBase: 'Inspiration_Accuracy',
    symbolId: 'eye',
    colorA: '#ffe97a',
    colorB: '#a87a06',
    glyph: '#fffbe8',
  },
  {
    id: 'mez-protection',
    name: 'Mez Protection (Discipline)',
    iconBase: 'Inspiration_Mes_Protect',
    symbolId: 'third-eye',
    colorA: '#d19aff',
    colorB: '#5a0f9e',
    glyph: '#f6ecff',
  },
  {
    id: 'break-free',
    name: 'Break Free (Emerge)',
    iconBase: 'Inspiration_resist_sleep_hold',
    symbolId: 'fist',
    colorA: '#d6f6ff',
    colorB: '#2a7a99',
    glyph: '#ffffff',
  },
  {
    id: 'resurrection',
    name: 'Self-Rez (Awaken)',
    iconBase: 'Inspiration_Resurrection',
    symbolId: 'ankh',
    colorA: '#c8ff8a',
    colorB: '#3f7a10',
    glyph: '#f4ffe4',
  },
  {
    id: 'level-shift',
    name: 'Level Shift (Ultimate, Lvl 4)',
    iconBase: 'Inspiration_LevelShift',
    symbolId: 'chevron-up',
    colorA: '#c9a2ff',
    colorB: '#3d0b8a',
    glyph: '#f2e8ff',
    minTier: 4,
  },
  {
    id: 'ambrosia',
    name: 'Ambrosia (Eden Trial)',
    iconBase: 'Inspiration_Eden_Trial',
    symbolId: 'potion',
    colorA: '#8affdd',
    colorB: '#0b6b52',
    glyph: '#eafff8',
    untiered: true,
  },
  {
    id: 'essence',
    name: 'Essence of the Earth (Hambrosia)',
    iconBase: 'Inspiration_Hambrosia',
    symbolId: 'leaf',
    colorA: '#ffd98a',
    colorB: '#6e4a10',
    glyph: '#fff6e0',
    untiered: true,
  },
  {
    id: 'teleport',
    name: 'Teleport (Wentworths / Black Market)',
    iconBase: 'Inspiration_Teleport_Wentworths',
    symbolId: 'comet',
    colorA: '#b3c9ff',
    colorB: '#2a1f77',
    glyph: '#eef2ff',
    untiered: true,
  },
]

/**
 * Null or an unknown id gives undefined, and each caller chooses its own substitute: a new icon
 * takes the first family, a file name takes "Inspiration_Custom".
 */
export const findIconInspirationFamily = (id: string | null) =>
  ICON_INSPIRATION_FAMILIES.find(family => family.id === id)

interface InspirationTier {
  /**
   * The number that an icon stores as its `tier` and that ends its file name, as in
   * "Inspiration_Health_Lvl_3".
   */
  lvl: number
  id: string
  name: string
}

/**
 * The smallest tier must stay first, because the lookup falls back to the first entry: level 0 or
 * 5 both give `lvl` 1.
 */
export const ICON_INSPIRATION_TIERS: readonly [InspirationTier, ...InspirationTier[]] = [
  { lvl: 1, id: 'Small', name: 'Small (Lvl 1)' },
  { lvl: 2, id: 'Medium', name: 'Medium (Lvl 2)' },
  { lvl: 3, id: 'Large', name: 'Large (Lvl 3)' },
  { lvl: 4, id: 'Super', name: 'Super (Lvl 4)' },
]

/** An unknown level counts as the smallest one. */
export const findIconInspirationTier = (level: number) =>
  ICON_INSPIRATION_TIERS.find(({ lvl }) => lvl === level) ?? ICON_INSPIRATION_TIERS[0]
