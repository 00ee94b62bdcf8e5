/** Apart from what the families do, because every start of the program reads stored inspirations. */
const INSPIRATION_FAMILY_KEYS = [
  'healing',
  'endurance',
  'damage',
  'defense',
  'resistance',
  'accuracy',
  'mezProtection',
  'breakFree',
  'awaken',
  'custom',
] as const

export type InspirationFamilyKey = (typeof INSPIRATION_FAMILY_KEYS)[number]

/** An unknown family heals. */
export const readFamilyKey = (key: unknown): InspirationFamilyKey =>
  INSPIRATION_FAMILY_KEYS.find(known => known === key) ?? 'healing'
