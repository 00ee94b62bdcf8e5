import { NEW_ATTRIB_MOD_FIELDS } from '../attribMod.ts'
import type { IncarnateFields } from './incarnateFields.ts'
import type { IncarnateAttribMod } from './incarnatePower.ts'

/** What the file of a modifier has to say itself. */
export const REQUIRED_ATTRIB_MOD_FIELDS = ['Name', 'Attrib', 'Type'] as const

const UNSAID = Object.fromEntries(REQUIRED_ATTRIB_MOD_FIELDS.map(key => [key, '']))

/** The fields of a modifier as a form shows them: those that its file may leave out say what is usual. */
export const completeAttribMod = ({ fields }: IncarnateAttribMod): IncarnateFields => ({
  ...NEW_ATTRIB_MOD_FIELDS,
  ...UNSAID,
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
