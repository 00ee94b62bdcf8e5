/*
 * Gives each display field of an imported set and its enhancements a state, which says whether its
 * value has a text in the messages, passes isPString without having one, or is a literal.
 */
import {
  isPString,
  STRING_FIELDS,
  type StringEntityType,
  type StringFieldState,
} from '#ui/records/enhancements/stringField.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { MessageTexts } from '../messages/messageTexts.ts'

function withStates(entity: unknown, type: StringEntityType, texts: MessageTexts) {
  const fields = fieldsOf(entity)
  // A known text wins over the look of the value. Values are looked up in lower case, so the map
  // must have its keys in lower case; an empty text still counts as found.
  const stateOf = (value: string): StringFieldState => {
    const text = texts.get(value.toLowerCase())
    const mode = text === undefined ? (isPString(value) ? 'pstring' : 'literal') : 'generated'
    return { mode, textValue: text ?? '', originReferenceValue: null }
  }
  const states = STRING_FIELDS[type].map(([field]) => [field, stateOf(textOf(fields[field]).trim())])
  return { ...fields, StringFields: Object.fromEntries(states) }
}

/** Adds the imported texts to the display fields of a set. A message key that has one is exported with it again. */
export function withStringTexts(set: object, texts: MessageTexts): object {
  const { boostSet, enhancements } = fieldsOf(set)
  return {
    ...set,
    boostSet: withStates(boostSet, 'boostSet', texts),
    enhancements: Array.isArray(enhancements) ? enhancements.map(one => withStates(one, 'enhancement', texts)) : [],
  }
}
