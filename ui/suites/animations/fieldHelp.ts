/*
 * Holds the help text for the bit, number and FX fields of an animation, keyed by field name. The
 * form rows in fields.ts look their notes up here, and the Record types make the compiler reject a
 * field that has no text.
 */
import type { PfxBitField, PfxFxField, PfxNumberField } from '#ui/records/animations/animationFields.ts'

export const PFX_BIT_FIELD_HELP: Readonly<Record<PfxBitField, string>> = {
  ModeBits: 'Stance or pose while using the power (e.g. ANIM_COMBAT, ANIM_WEAPON)',
  AttackBits: 'The main attack animation flags (required for most powers)',
  ActivationBits: 'Windup animation — the pre-attack pose',
  InitialAttackBits: 'First frame attack flags (for multi-shot attacks)',
  HitBits: 'Reaction animation on the victim',
  BlockBits: 'Whether this attack can be blocked',
  WindupBits: 'Long windup modifier',
  SeqBits: 'Sequence flags (legacy format)',
}

/**
 * At 30 fps, a FramesBeforeHit of 15 means that damage lands half a second after the cast starts.
 */
export const PFX_NUMBER_FIELD_HELP: Readonly<Record<PfxNumberField, string>> = {
  FramesBeforeHit: 'Game frames from cast start until damage lands (30 fps)',
  InitialFramesBeforeHit: 'Frames until first hit lands on multi-hit attacks',
  AttackFrames: 'Total frames of the attack animation',
  DelayedHit: 'Whether the hit is delayed (0 = no, 1 = yes)',
  ProjectileSpeed: 'Projectile speed in units/sec (typical: 60-300)',
  InitialAttackFXFrameDelay: 'Frames until initial attack FX spawns',
}

/**
 * Words such as "optional" and "usually required" only inform the user; the rows that show these
 * texts check nothing.
 */
export const PFX_FX_FIELD_HELP: Readonly<Record<PfxFxField, string>> = {
  ActivationFX: 'FX file spawned during windup (optional)',
  AttackFX: 'Primary attack FX file (usually required)',
  HitFX: 'FX file spawned on the victim when hit',
  AttachedToVictimFxName: 'FX that sticks to the victim after hit',
}
