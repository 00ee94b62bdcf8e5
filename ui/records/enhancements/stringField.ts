import { textOf } from '../looseValue.ts'

/** Where the text of a display field comes from. */
export type StringMode =
  /** The key that the stock set has, which the copy was made from. */
  | 'inherited_reference'
  /** A key that Tessmark makes. Its text goes into the set's own message store. */
  | 'generated'
  /** Any other key, whose text the game knows. */
  | 'pstring'
  /** The text itself. */
  | 'literal'

export interface StringFieldState {
  mode: StringMode
  /** What players read, while the field itself holds a key. Only a generated key brings it into the files. */
  textValue: string
  /** What the field held in the stock set; null when there was none. */
  originReferenceValue: string | null
}

export type StringFieldName = 'DisplayName' | 'GroupName' | 'DisplayShortHelp' | 'DisplayHelp'
export type StringFields = Partial<Record<StringFieldName, StringFieldState>>

export type StringEntityType = 'boostSet' | 'enhancement'

/** The display fields in the order in which they are worked through, each with the end of its key. */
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

/** A set or an enhancement, as far as its display fields go. */
export type StringEntity = { Name: string; StringFields: StringFields } & { [Field in StringFieldName]?: string }

/** Whether a text is a key into a message store: one of the game's (P123456) or one that somebody made (P_Name). */
export const isPString = (value: unknown): boolean => /^P(?:\d{6,}|_\w+)$/i.test(textOf(value).trim())

/** Only what begins as keys do is taken for a broken one. "Power Surge" is a text. */
const looksLikePString = (value: string) => /^P[\d_-]/i.test(value.trim())

export interface StringFieldView extends StringFieldState {
  value: string
  generatedId: string | null
  requiresMsOutput: boolean
  invalidFormat: boolean
  /** What stands in the field's text box. */
  shown: string
}

const NO_STATE: StringFieldState = { mode: 'literal', textValue: '', originReferenceValue: null }

/** Everything about one display field. */
export function viewStringField(entity: StringEntity, field: StringFieldName): StringFieldView {
  const state = entity.StringFields[field] ?? NO_STATE
  const value = textOf(entity[field])
  const isGenerated = state.mode === 'generated'
  return {
    ...state,
    value,
    generatedId: isGenerated ? value : null,
    requiresMsOutput: isGenerated,
    invalidFormat: looksLikePString(value) && !isPString(value),
    shown: isGenerated ? state.textValue : value,
  }
}
