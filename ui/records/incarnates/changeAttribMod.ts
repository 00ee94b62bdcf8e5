import { NEW_ATTRIB_MOD_FIELDS } from '../attribMod.ts'
import type { IncarnateFields } from './incarnateFields.ts'
import type { IncarnateAttribMod } from './incarnatePower.ts'

/** The fields that the file of a modifier must have. */
export const REQUIRED_ATTRIB_MOD_FIELDS = ['Name', 'Attrib', 'Type'] as const

const UNSAID = Object.fromEntries(REQUIRED_ATTRIB_MOD_FIELDS.map(key => [key, '']))

/** Returns the fields of a modifier for a form. Fields that the file may omit have their usual values. */
export const completeAttribMod = ({ fields }: IncarnateAttribMod): IncarnateFields => ({
  ...NEW_ATTRIB_MOD_FIELDS,
  ...UNSAID,
  ...fields,
})

/**
 * Applies a change that was made in a form. Usual values that were only shown are not stored, so they don't get into
 * the file.
 */
export function changeAttribMod(
  block: IncarnateAttribMod,
  update: (shown: IncarnateFields) => IncarnateFields,
): IncarnateAttribMod {
  const before = completeAttribMod(block)
  const after = update(before)
  const changed = Object.entries(after).filter(([key, value]) => key in block.fields || value !== before[key])
  return { ...block, fields: { ...block.fields, ...Object.fromEntries(changed) } }
}
