import type { DefFields } from './defValue.ts'

/** One `AttribMod` block: a single effect of a power. */
export interface AttribModBlock {
  blockType: 'AttribMod'
  fields: DefFields
  extras: {
    unknownFields: DefFields
    /** Blocks inside the modifier, as they stand in the file that it came from. */
    unknownBlocks?: string[]
    /** The mechanic whose stacks it grants. No file has this. */
    injectedByMechanic?: string
  }
}

export const newAttribMod = (fields: DefFields): AttribModBlock => ({
  blockType: 'AttribMod',
  fields,
  extras: { unknownFields: {} },
})

export const copyAttribMod = ({ blockType, fields, extras }: AttribModBlock): AttribModBlock => ({
  blockType,
  fields: { ...fields },
  extras: { ...extras, unknownFields: { ...extras.unknownFields } },
})
