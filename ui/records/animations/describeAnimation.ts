/*
 * Turns the fields of an animation into short English sentences. Small helpers make bits, paths
 * and frame counts readable; the main function builds up to four sentences from them, in a fixed
 * order, and drops those with nothing to tell.
 */
import type { AnimationFields } from './animationFields.ts'

/** The frame rate of the game's movements. */
const FRAMES_PER_SECOND = 30

/**
 * `Number` removes a trailing zero: 61 frames give "2.0" and read as "2 s", while 45 read as "1.5
 * s".
 */
const seconds = (frames: number) => `${Number((frames / FRAMES_PER_SECOND).toFixed(1))} s`

/** `ANIM_SKYSUMMON` reads as "skysummon". */
const movement = (bits: readonly string[] = []) =>
  bits.map(bit => bit.replaceAll(/\bANIM_/g, '').toLowerCase()).join(', ')

/** `POWERS\FireControl\FireBolt.fx` reads as "FireBolt". */
const effect = (path: string) => path.replace(/^.*[\\/]/, '').replace(/\.fx$/i, '')

/**
 * Drops null, empty strings and 0, so that callers can write an optional part as `value && text`.
 */
const joined = (...parts: readonly (string | number | null)[]) => parts.filter(Boolean).join(' ')

/** Describes in a few sentences what players will see: the windup, the attack, and how the target reacts. */
export function describeAnimation(fields: AnimationFields): string[] {
  const { AttackFrames, FramesBeforeHit, ActivationFX, AttackFX, HitFX, AttachedToVictimFxName } = fields
  const windup = movement([...fields.ActivationBits, ...fields.WindupBits])
  const attack = movement(fields.AttackBits)
  const reaction = movement(fields.HitBits)
  // `FramesBeforeHit` doesn't count here, since a delay without a reaction or an effect has
  // nothing to announce.
  const isHit = Boolean(reaction || HitFX)
  // Each entry is either falsy or a sentence without its full stop. The `flatMap` at the end
  // removes the first kind and adds the stop to the second.
  return [
    (windup || ActivationFX) &&
      joined(
        'It begins',
        windup && `with “${windup}”`,
        windup && ActivationFX && 'and',
        ActivationFX && `with the effect ${effect(ActivationFX)}`,
      ),
    (attack || AttackFX || AttackFrames) &&
      joined(
        'The character',
        attack ? `moves as “${attack}”` : 'acts',
        AttackFrames && `for ${seconds(AttackFrames)}`,
        AttackFX && `and shows ${effect(AttackFX)}`,
      ),
    isHit &&
      joined(
        FramesBeforeHit ? `After ${seconds(FramesBeforeHit)} the target` : 'The target',
        reaction && `answers with “${reaction}”`,
        reaction && HitFX && 'and',
        HitFX && `shows ${effect(HitFX)}`,
      ),
    AttachedToVictimFxName && `${effect(AttachedToVictimFxName)} stays on the target`,
  ].flatMap(sentence => (sentence ? `${sentence}.` : []))
}
