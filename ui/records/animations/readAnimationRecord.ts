import { readLike } from '../readLike.ts'
import { type AnimationRecord, newAnimation } from './animation.ts'
import { newAnimationFields } from './animationFields.ts'

/** Reads a stored animation. One in the old particle format has no fields until somebody saves it again. */
export function readAnimationRecord(stored: object): AnimationRecord {
  const { fields, ...animation } = readLike<AnimationRecord>({ ...newAnimation(), fields: undefined }, stored)
  return typeof fields === 'object' ? { ...animation, fields: readLike(newAnimationFields(), fields) } : animation
}
