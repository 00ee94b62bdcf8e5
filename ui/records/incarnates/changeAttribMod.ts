import { NEW_ATTRIB_MOD_FIELDS } from '../attribMod.ts'
import type { IncarnateFields } from './incarnateFields.ts'
import type { IncarnateAttribMod } from './incarnatePower.ts'

/** The fields of a modifier as a form shows them: those that its file doesn't have say what is usual. */
export const completeAttribMod = ({ fields }: IncarnateAttribMod): IncarnateFields => ({
  ...NEW_ATTRIB_MOD_FIELDS,
  ...fields,
})

/** Keeps what a form has changed. What is only shown because it is usual does not get into the file. */
export function changeAttribMod(
  block: IncarnateAttribMod,
  update: (shown: IncarnateFields) => IncarnateFields,
): IncarnateAttribMod {
  const before = completeAttribMod(block)
  const after = update(before)
  const changed = Object.entries(after).filter(([key, value]) => key in block.fields || value !== before[key])
  return { ...block, fields: { ...block.fields, ...Object.fromEntries(changed) } }
}
