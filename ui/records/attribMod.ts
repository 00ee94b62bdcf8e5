import type { DefFields } from './defValue.ts'

/** One `AttribMod` block: a single effect of a power. */
export interface AttribModBlock {
  blockType: 'AttribMod'
  fields: DefFields
  extras: { unknownFields: DefFields }
}

export const newAttribMod = (fields: DefFields): AttribModBlock => ({
  blockType: 'AttribMod',
  fields,
  extras: { unknownFields: {} },
})

export const copyAttribMod = ({ blockType, fields, extras }: AttribModBlock): AttribModBlock => ({
  blockType,
  fields: { ...fields },
  extras: { unknownFields: { ...extras.unknownFields } },
})
