/**
 * The keys of the families. They are in a file of their own because the program reads stored inspirations at every
 * start, and needs no more than this for it.
 */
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

/** Returns the key of a family. An unknown one counts as healing. */
export const readFamilyKey = (key: unknown): InspirationFamilyKey =>
  INSPIRATION_FAMILY_KEYS.find(known => known === key) ?? 'healing'
