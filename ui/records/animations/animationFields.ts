/**
 * Every field of an effect file that Tessmark writes, in the order of the file. Forms, summaries and the writer go through
 * these lists.
 */
export const PFX_BIT_FIELDS = [
  'ModeBits',
  'AttackBits',
  'ActivationBits',
  'InitialAttackBits',
  'HitBits',
  'BlockBits',
  'WindupBits',
  'SeqBits',
] as const

export const PFX_NUMBER_FIELDS = [
  'FramesBeforeHit',
  'InitialFramesBeforeHit',
  'AttackFrames',
  'DelayedHit',
  'ProjectileSpeed',
  'InitialAttackFXFrameDelay',
] as const

export const PFX_FX_FIELDS = ['ActivationFX', 'AttackFX', 'HitFX', 'AttachedToVictimFxName'] as const

export type PfxBitField = (typeof PFX_BIT_FIELDS)[number]
export type PfxNumberField = (typeof PFX_NUMBER_FIELDS)[number]
export type PfxFxField = (typeof PFX_FX_FIELDS)[number]

/** The content of an effect file: flags for each stage of the movement, frames, and the effects that are shown. */
export type AnimationFields = { [F in PfxBitField]: string[] } & { [F in PfxNumberField]: number | null } & {
  [F in PfxFxField]: string
}

export const newAnimationFields = (): AnimationFields => ({
  ModeBits: [],
  AttackBits: [],
  ActivationBits: [],
  InitialAttackBits: [],
  HitBits: [],
  BlockBits: [],
  WindupBits: [],
  SeqBits: [],
  FramesBeforeHit: null,
  InitialFramesBeforeHit: null,
  AttackFrames: null,
  DelayedHit: null,
  ProjectileSpeed: null,
  InitialAttackFXFrameDelay: null,
  ActivationFX: '',
  AttackFX: '',
  HitFX: '',
  AttachedToVictimFxName: '',
})
