import { importedTextOf } from '../importedText.ts'
import { fieldsOf, textOf } from '../looseValue.ts'
import { isMessageKey } from '../messageKeys.ts'

/** Where the text of a display field comes from. */
export type StringMode =
  /** The message key of the stock set from which the copy was made. */
  | 'inherited_reference'
  /** A key that Tessmark generates, or imported with its text. The text is written to the set's own message store. */
  | 'generated'
  /** Any other key, whose text the game knows. */
  | 'pstring'
  /** The text itself. */
  | 'literal'

export interface StringFieldState {
  mode: StringMode
  /** The text that players read if the field holds a key. It is only exported with a generated key. */
  textValue: string
  /** The value of the field in the stock set; null if there was none. */
  originReferenceValue: string | null
}

export type StringFieldName = 'DisplayName' | 'GroupName' | 'DisplayShortHelp' | 'DisplayHelp'
export type StringFields = Partial<Record<StringFieldName, StringFieldState>>

export type StringEntityType = 'boostSet' | 'enhancement'

/** The display fields in the order in which they are resolved, each with the end of its message key. */
export const STRING_FIELDS: Readonly<
  Record<StringEntityType, readonly (readonly [field: StringFieldName, suffix: string])[]>
> = {
  boostSet: [
    ['DisplayName', 'SetName'],
    ['GroupName', 'SetGroup'],
  ],
  enhancement: [
    ['DisplayName', 'Name'],
    ['DisplayShortHelp', 'ShortHelp'],
    ['DisplayHelp', 'Help'],
  ],
}

/** The fields of a set or an enhancement that its display texts need. */
export type StringEntity = { Name: string; StringFields: StringFields } & { [Field in StringFieldName]?: string }

export const isPString = isMessageKey

/** Whether a text looks like a broken message key. It must begin like one: "Power Surge" is a normal text. */
const looksLikePString = (value: string) => /^P[\d_-]/i.test(value.trim())

/**
 * Returns the key and the text that a field was imported with; undefined if the text has changed since. The server may
 * have it in other languages under that key.
 */
export function importedMessageOf(entity: object, field: StringFieldName, text: string) {
  const { StringFields, [field]: key } = fieldsOf(importedTextOf(entity)?.reading)
  const { mode, textValue } = fieldsOf(fieldsOf(StringFields)[field])
  const isSame = mode === 'generated' && textOf(textValue).trim() === text.trim()
  return isSame ? { key: textOf(key).trim(), text: textOf(textValue) } : undefined
}

export interface StringFieldView extends StringFieldState {
  value: string
  /** The key, if Tessmark has generated it. */
  generatedId: string | null
  requiresMsOutput: boolean
  invalidFormat: boolean
  /** The text in the field's text box. */
  shown: string
}

const NO_STATE: StringFieldState = { mode: 'literal', textValue: '', originReferenceValue: null }

/** Returns everything that the form shows about a display field. */
export function viewStringField(entity: StringEntity, field: StringFieldName): StringFieldView {
  const state = entity.StringFields[field] ?? NO_STATE
  const value = textOf(entity[field])
  const isGenerated = state.mode === 'generated'
  return {
    ...state,
    value,
    generatedId: isGenerated && value !== importedMessageOf(entity, field, state.textValue)?.key ? value : null,
    requiresMsOutput: isGenerated,
    invalidFormat: looksLikePString(value) && !isPString(value),
    shown: isGenerated ? state.textValue : value,
  }
}
