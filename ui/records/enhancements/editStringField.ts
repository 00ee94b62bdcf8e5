import { textOf } from '../looseValue.ts'
import { generateMessageId } from './messageIds.ts'
import {
  importedMessageOf,
  isPString,
  STRING_FIELDS,
  type StringEntity,
  type StringEntityType,
  type StringFieldName,
  type StringFieldState,
  type StringMode,
} from './stringField.ts'

/**
 * The data from which the message key of a field is made, apart from the set or enhancement itself. New keys are added
 * to `reservedIds`.
 */
export interface StringScope {
  entityType: StringEntityType
  boostSetName: string
  entityIndex?: number
  reservedIds: Set<string>
}

function readField(entity: StringEntity, field: StringFieldName) {
  const state = entity.StringFields[field]
  const mode = state?.mode ?? 'literal'
  const value = textOf(entity[field]).trim()
  const textValue = textOf(state?.textValue).trim()
  return {
    mode,
    value,
    textValue,
    /** The text that players read, even if the field itself holds a key. */
    text: value && mode !== 'generated' && !isPString(value) ? value : textValue,
    origin: textOf(state?.originReferenceValue).trim(),
  }
}

function writeField<E extends StringEntity>(
  entity: E,
  field: StringFieldName,
  value: string,
  mode: StringMode,
  textValue = '',
): E {
  const originReferenceValue = readField(entity, field).origin || null
  const state: StringFieldState = { mode, textValue, originReferenceValue }
  return { ...entity, [field]: value, StringFields: { ...entity.StringFields, [field]: state } }
}

/** Gives the field a generated key, or keeps the one that it has or that the text was imported with. */
function writeGenerated<E extends StringEntity>(
  entity: E,
  field: StringFieldName,
  textValue: string,
  { reservedIds, entityIndex = 0, ...scope }: StringScope,
  keepId = '',
): E {
  const imported = importedMessageOf(entity, field, textValue)
  const id =
    imported?.key ?? generateMessageId({ ...scope, field, entityName: entity.Name, entityIndex }, reservedIds, keepId)
  reservedIds.add(id)
  return writeField(entity, field, id, 'generated', imported?.text ?? textValue)
}

/** Sets the mode of a field from its value. Only the mode "generated" can't be seen from the value, so it is stored. */
export function resolveStringField<E extends StringEntity>(entity: E, field: StringFieldName, scope: StringScope): E {
  const { mode, value, text, origin } = readField(entity, field)
  if (mode === 'generated') {
    const isKey = isPString(value) || importedMessageOf(entity, field, text)?.key === value
    return writeGenerated(entity, field, text || (isKey ? '' : value), scope, value)
  }
  if (!isPString(value)) return writeField(entity, field, value, 'literal')
  scope.reservedIds.add(value)
  return writeField(entity, field, value, value === origin ? 'inherited_reference' : 'pstring', text)
}

const resolveAll = <E extends StringEntity>(entity: E, scope: StringScope): E =>
  STRING_FIELDS[scope.entityType].reduce((resolved, [field]) => resolveStringField(resolved, field, scope), entity)

/** Resolves all display fields of a set in order, so that later ones see the keys that earlier ones have taken. */
export function normalizeStringFields<B extends StringEntity, E extends StringEntity>(
  set: B,
  enhancements: readonly E[],
  reservedIds: Set<string>,
): { boostSet: B; enhancements: E[] } {
  const boostSetName = set.Name
  return {
    boostSet: resolveAll(set, { entityType: 'boostSet', boostSetName, reservedIds }),
    enhancements: enhancements.map((enhancement, entityIndex) =>
      resolveAll(enhancement, { entityType: 'enhancement', boostSetName, entityIndex, reservedIds }),
    ),
  }
}

/** Generates the generated keys again, after a name in them has changed. */
export const renewMessageIds = <E extends StringEntity>(entity: E, scope: StringScope): E =>
  STRING_FIELDS[scope.entityType]
    .filter(([field]) => entity.StringFields[field]?.mode === 'generated')
    .reduce((renewed, [field]) => resolveStringField(renewed, field, scope), entity)

/**
 * Changes the mode of a field. The text that players read is kept, so that it returns when the user only tries another
 * mode.
 */
export function setStringFieldMode<E extends StringEntity>(
  entity: E,
  field: StringFieldName,
  mode: StringMode,
  scope: StringScope,
): E {
  const { mode: modeBefore, value, text, origin } = readField(entity, field)
  switch (mode) {
    case 'inherited_reference':
      return writeField(entity, field, origin || value, mode, text)
    case 'pstring':
      return writeField(entity, field, isPString(value) ? value : '', mode, text)
    case 'literal':
      // A key that was made for an empty text means nothing to players.
      return writeField(entity, field, text || (modeBefore === 'generated' ? '' : value), mode)
    case 'generated':
      return writeGenerated(entity, field, text, scope, value)
  }
}

/** Applies what the user has typed. Only a field with the stock text changes its mode. */
export function setStringFieldInput<E extends StringEntity>(
  entity: E,
  field: StringFieldName,
  input: string,
  scope: StringScope,
): E {
  const { mode, value, textValue, origin } = readField(entity, field)
  const typed = input.trim()
  if (mode === 'generated') return writeGenerated(entity, field, typed, scope, value)
  if (mode === 'literal') return writeField(entity, field, typed, mode)
  if (mode === 'pstring') return writeField(entity, field, typed, mode, textValue)
  if (!typed || typed === origin) return writeField(entity, field, origin, mode, textValue)
  return isPString(typed)
    ? writeField(entity, field, typed, 'pstring', textValue)
    : writeGenerated(entity, field, typed, scope)
}
