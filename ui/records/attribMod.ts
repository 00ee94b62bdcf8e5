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

/** The fields of a new effect. They are also all the fields that have their own input in forms. */
export const NEW_ATTRIB_MOD_FIELDS: Readonly<DefFields> = {
  Name: 'Ones',
  Table: 'Ranged_Ones',
  Aspect: 'kCur',
  Attrib: 'kNull',
  Target: 'kTarget',
  Scale: 1,
  Type: 'kMagnitude',
  Magnitude: 1,
  Duration: 0,
  Period: 0,
  Chance: 1,
  Delay: 0,
  AllowStrength: 'kTrue',
  AllowResistance: 'kTrue',
  CancelOnMiss: 'kFalse',
  StackType: 'kIgnore',
  Requires: '',
}

export const newAttribMod = (fields: DefFields): AttribModBlock => ({
  blockType: 'AttribMod',
  fields,
  extras: { unknownFields: {} },
})

/** Returns the effect that a form adds to a power. */
export const createDefaultAttribMod = (): AttribModBlock => newAttribMod({ ...NEW_ATTRIB_MOD_FIELDS })

export const copyAttribMod = ({ blockType, fields, extras }: AttribModBlock): AttribModBlock => ({
  blockType,
  fields: { ...fields },
  extras: { ...extras, unknownFields: { ...extras.unknownFields } },
})
