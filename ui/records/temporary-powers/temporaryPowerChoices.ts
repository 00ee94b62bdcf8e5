/** What the fields of a temporary power offer. Animation, colour and style stay in the record: no file holds them. */

/** Shorter names than those of a modifier: this field ends up in a comment of the file. */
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
