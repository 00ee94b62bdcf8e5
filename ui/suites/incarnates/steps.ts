import type { Finding } from '#ui/records/finding.ts'
import { INCARNATE_FIELD_GROUPS } from './fields.tsx'

export const INCARNATE_STEPS = [
  'Slot & Identity',
  'Basic Behavior',
  'Area / Targeting',
  'Visuals / Presentation',
  'AttribMods',
  'Advanced / Review',
] as const

const IDENTITY = 0
const FIRST_FIELDS = 1
const MODIFIERS = 4
const REVIEW = 5

/** On which step a finding is mended. What the files have to say stands at the end. */
export function stepOfFinding({ field = '' }: Finding): number {
  if (['slotKey', 'tier', 'displayName', 'powerPath'].includes(field)) return IDENTITY
  if (field.startsWith('attribMods')) return MODIFIERS
  const key = field.startsWith('fields.') && field.slice('fields.'.length)
  const group = INCARNATE_FIELD_GROUPS.findIndex(rows => rows.some(row => 'field' in row && row.field === key))
  return group < 0 ? REVIEW : FIRST_FIELDS + group
}
