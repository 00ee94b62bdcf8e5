import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { type AnimationFields, newAnimationFields } from '#ui/records/animations/animationFields.ts'
import type { PfxTemplate } from '#ui/reference/animations/animationCatalog.ts'

/** The fields of the template, all others empty. Fields that only few files have are dropped. */
function standardFields(fields: Partial<AnimationFields>): AnimationFields {
  const { SeqBits, ...empty } = newAnimationFields()
  const known = Object.entries(fields).filter(([field]) => Object.hasOwn(empty, field))
  return { ...empty, SeqBits, ...Object.fromEntries(known) }
}

/** Fills an animation from a template. Its names stay. */
export const applyPfxTemplate = (
  animation: AnimationRecord,
  { id, name, fields }: Pick<PfxTemplate, 'id' | 'name' | 'fields'>,
): AnimationRecord => ({
  ...animation,
  name: animation.name || id,
  displayName: animation.displayName || name,
  sourceTemplateId: id,
  fields: standardFields(fields),
})
