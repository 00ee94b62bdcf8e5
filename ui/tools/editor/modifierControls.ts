import {
  ATTRIB_MOD_ASPECTS,
  ATTRIB_MOD_STACK_TYPES,
  ATTRIB_MOD_TARGETS,
  ATTRIB_MOD_TYPES,
} from '#ui/records/attribModEnumerations.ts'
import { listAttribNames, listModTables } from '#ui/reference/attribNames.ts'

/** A number field; when it is emptied, the file has no line for it. */
const number = { control: 'number', step: 0.01, emptyAs: null } as const
const yesOrNo = { control: 'choice', options: ['kTrue', 'kFalse'] } as const

/** How each line of a modifier is edited, whatever a form calls it. The archetype catalog must be loaded. */
export const MODIFIER_CONTROLS = {
  Name: { field: 'Name', control: 'text' },
  Table: { field: 'Table', control: 'pick', options: listModTables },
  Aspect: { field: 'Aspect', control: 'choice', options: ATTRIB_MOD_ASPECTS },
  Attrib: { field: 'Attrib', control: 'pick', options: listAttribNames },
  Target: { field: 'Target', control: 'pick', options: ATTRIB_MOD_TARGETS },
  Type: { field: 'Type', control: 'choice', options: ATTRIB_MOD_TYPES },
  Scale: { field: 'Scale', ...number },
  Magnitude: { field: 'Magnitude', control: 'text' },
  Duration: { field: 'Duration', ...number },
  Period: { field: 'Period', ...number },
  Chance: { field: 'Chance', ...number },
  Delay: { field: 'Delay', ...number },
  AllowStrength: { field: 'AllowStrength', ...yesOrNo },
  AllowResistance: { field: 'AllowResistance', ...yesOrNo },
  CancelOnMiss: { field: 'CancelOnMiss', ...yesOrNo },
  StackType: { field: 'StackType', control: 'choice', options: ATTRIB_MOD_STACK_TYPES },
  Requires: { field: 'Requires', control: 'text', wide: true },
} as const
