/**
 * The options for the fields of a temporary power. Animation, colour and style are only stored in the record; no file
 * has them.
 */

/** These names are shorter than those of a modifier, because this field is only written as a comment in the file. */
export const TEMPORARY_POWER_DAMAGE_TYPES: readonly string[] = [
  'Smashing',
  'Lethal',
  'Fire',
  'Cold',
  'Energy',
  'Negative',
  'Toxic',
  'Psionic',
]

export const ANIMATION_STYLES: readonly string[] = [
  'ProjectileRanged',
  'Blast',
  'MeleeSwing',
  'MeleeStrike',
  'Cone',
  'PBAoE',
  'TargetedAoE',
  'Beam',
  'Toggle',
  'Aura',
  'Summon',
]

export const FX_COLORS: readonly string[] = [
  'Red',
  'Orange',
  'Yellow',
  'Green',
  'Blue',
  'Purple',
  'White',
  'Black',
  'Pink',
  'Cyan',
  'Gold',
  'Silver',
]

export const FX_STYLES: readonly string[] = [
  'Standard',
  'Bright',
  'Dark',
  'Fire',
  'Ice',
  'Electric',
  'Energy',
  'Radiation',
  'Psionic',
  'Shadow',
  'Crystal',
  'Nature',
]
