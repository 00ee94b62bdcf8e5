import { readLike } from '../readLike.ts'
import { type AnimationRecord, newAnimation } from './animation.ts'
import { newAnimationFields } from './animationFields.ts'
import { UNLINKED } from './animationLink.ts'

/** Reads a stored animation. One in the old particle format has no fields until somebody saves it again. */
export function readAnimationRecord(stored: object): AnimationRecord {
  // Links that are missing stay so: the history would list them as changes at the next save.
  const links = Object.fromEntries(Object.entries(UNLINKED).filter(([field]) => field in stored))
  const usual: AnimationRecord = { ...newAnimation(), ...links, fields: undefined }
  const { fields, ...animation } = readLike(usual, stored)
  return typeof fields === 'object' ? { ...animation, fields: readLike(newAnimationFields(), fields) } : animation
}
