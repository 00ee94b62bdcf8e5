import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { PFX_BIT_FIELDS, PFX_FX_FIELDS, PFX_NUMBER_FIELDS } from '#ui/records/animations/animationFields.ts'
import { isImported } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const WRITTEN: readonly string[] = [...PFX_BIT_FIELDS, ...PFX_NUMBER_FIELDS, ...PFX_FX_FIELDS]

const warning = (message: string) => makeIssue('warning', 'Animation File', message)

/** Checks an animation for fields that its effect file would lose, and for a name that would replace its template. */
export function validateAnimationBundle(animation: Loose<AnimationRecord>): ValidationIssue[] {
  const { fields, name, sourceTemplateId } = animation
  if (!fields)
    return [warning("This animation doesn't have PFX fields yet. Re-save it in the editor to populate them.")]

  // An imported animation keeps such fields in its text.
  const left = isImported(animation) ? [] : Object.keys(fields).filter(field => !WRITTEN.includes(field))
  return [
    ...(left.length > 0 ? [warning(`Not written, as the editor doesn't know it: ${left.join(', ')}.`)] : []),
    ...(name && name === sourceTemplateId
      ? [warning(`A server that has ${name}.pfx, the template, would lose it to this file. Choose another name.`)]
      : []),
  ]
}
