/*
 * Checks which key or text a display field holds as it is typed into, switched between modes or
 * normalized. Most tests prepare a DisplayName, send it through the editing functions and look at
 * the stored value or at what viewStringField makes of it. The functions add keys to the
 * reservedIds that they are given, so what a call finds taken depends on the set that is passed
 * and on the calls before it.
 */
import { expect, test } from 'vitest'
import { createDefaultBoostSet } from './boostSetDraft.ts'
import { normalizeStringFields, setStringFieldInput, setStringFieldMode } from './editStringField.ts'
import { createDefaultEnhancement } from './enhancementDraft.ts'
import { generateMessageId } from './messageIds.ts'
import { isPString, type StringMode, viewStringField } from './stringField.ts'

// Six digits after the P make a key and five don't. Spaces around a key and a small p are
// accepted. A value that only resembles a key counts as broken, while ordinary text that begins
// with P does not.
test.each([
  ['P123456', true, false],
  [' p_x ', true, false],
  ['P12345', false, true],
  ['P-1234567', false, true],
  ['P_', false, true],
  ['Power Surge', false, false],
  ['Élan', false, false],
])('%j is a key: %j, and a broken one: %j', (value, isKey, isBroken) => {
  const { boostSet } = normalizeStringFields({ ...createDefaultBoostSet(), DisplayName: value }, [], new Set())
  expect(isPString(value)).toBe(isKey)
  expect(viewStringField(boostSet, 'DisplayName')?.invalidFormat).toBe(isBroken)
})

const BASE = 'P_ENH_Kinetic_Combat_Crafted_A_Name'

// Signs that can't stand in a key leave nothing of '!?', so the index 2 gives Enhancement_3;
// without a name, the set name takes its place. A key doesn't block itself, yet it is not kept at
// any price: _5 gives way to _2 when that is free.
test.each([
  ['its own name', 'Crafted A', [], '', BASE],
  ['a name of signs', '!?', [], '', 'P_ENH_Kinetic_Combat_Enhancement_3_Name'],
  ['no name', '', [], '', 'P_ENH_Kinetic_Combat_Kinetic_Combat_Name'],
  ['a key that is taken', 'Crafted_A', [BASE, `${BASE}_2`], '', `${BASE}_3`],
  ['a key that is taken by itself', 'Crafted_A', [BASE], BASE, BASE],
  ['a free number before its own', 'Crafted_A', [BASE, `${BASE}_5`], `${BASE}_5`, `${BASE}_2`],
])('the key for %s', (_, entityName, reserved, keepId, expected) => {
  const place = { entityType: 'enhancement', field: 'DisplayName', boostSetName: 'Kinetic Combat' } as const
  expect(generateMessageId({ ...place, entityName, entityIndex: 2 }, new Set(reserved), keepId)).toBe(expected)
})

/**
 * Has no reservedIds, because the functions write to that set and each test has to supply its own.
 */
const scope = { entityType: 'boostSet', boostSetName: 'Rust' } as const
/**
 * Rust occurs twice because the set is both the scope of the key and the entity that is named.
 */
const KEY = 'P_ENH_Rust_Rust_SetName'

/** A set whose name came from the stock set, as a copy has it. */
const inherited = {
  ...createDefaultBoostSet(),
  Name: 'Rust',
  DisplayName: 'P9100001',
  StringFields: {
    DisplayName: { mode: 'inherited_reference', textValue: '', originReferenceValue: 'P9100001' },
  },
} as const

// Text over a stock key needs a key of its own, a typed key is used directly, and a blank input,
// once trimmed, brings the stock key back.
test.each<[input: string, mode: StringMode, value: string, shown: string]>([
  ['Rust and more', 'generated', KEY, 'Rust and more'],
  ['P_Own_Key', 'pstring', 'P_Own_Key', 'P_Own_Key'],
  [' ', 'inherited_reference', 'P9100001', 'P9100001'],
])('typing %j over a stock text', (input, mode, value, shown) => {
  const typed = setStringFieldInput(inherited, 'DisplayName', input, { ...scope, reservedIds: new Set() })
  expect(viewStringField(typed, 'DisplayName')).toMatchObject({ mode, value, shown })
})

test('a text keeps its key at every keystroke, and comes back with the mode', () => {
  const reservedIds = new Set(['P_ENH_Rust_Rust_SetName_2'])
  let set = setStringFieldMode({ ...createDefaultBoostSet(), Name: 'Rust' }, 'DisplayName', 'generated', {
    ...scope,
    reservedIds,
  })
  for (const text of ['R', 'Ru', 'Rus']) {
    // KEY is reserved here by the field itself. Because the current value is passed on as the key
    // to keep, the field stays with KEY instead of moving to a higher number.
    set = setStringFieldInput(set, 'DisplayName', text, { ...scope, reservedIds: new Set([...reservedIds, KEY]) })
  }
  expect(set.DisplayName).toBe(KEY)
  // Normalizing again changes neither key nor text. It only adds a state for GroupName, which had
  // none so far.
  expect(normalizeStringFields(set, [], new Set([KEY])).boostSet).toEqual({
    ...set,
    StringFields: { ...set.StringFields, GroupName: { mode: 'literal', textValue: '', originReferenceValue: null } },
  })
  expect(setStringFieldMode(set, 'DisplayName', 'literal', { ...scope, reservedIds }).DisplayName).toBe('Rus')
})

test('an imported text has its own key until it is changed, and again afterwards', () => {
  const reading = {
    Name: 'Rust',
    DisplayName: 'P9100001',
    StringFields: { DisplayName: { mode: 'generated', textValue: 'Rust ', originReferenceValue: null } },
  } as const
  // The reading stays with the set through each edit, so a later text can still be compared with
  // the imported one.
  const set = { ...createDefaultBoostSet(), ...reading, importedText: { text: '', reading } }
  const { boostSet } = normalizeStringFields(set, [], new Set(['P9100001']))
  const type = (now: typeof boostSet, text: string) =>
    setStringFieldInput(now, 'DisplayName', text, { ...scope, reservedIds: new Set() })
  const changed = type(boostSet, 'Moss')
  // The imported key returns although it is reserved, since a matching text skips
  // generateMessageId. Rust matches without its last space, and the stored text gets that space
  // back.
  expect([boostSet, changed, type(changed, 'Rust')].map(one => viewStringField(one, 'DisplayName'))).toMatchObject([
    { value: 'P9100001', generatedId: null, textValue: 'Rust ' },
    { value: KEY, generatedId: KEY, textValue: 'Moss' },
    { value: 'P9100001', generatedId: null, textValue: 'Rust ' },
  ])
})

const shownAfter = (start: object, ...modes: StringMode[]) => {
  const set = { ...createDefaultBoostSet(), Name: 'Rust', ...start }
  const tried = modes.reduce(
    (now, mode) => setStringFieldMode(now, 'DisplayName', mode, { ...scope, reservedIds: new Set() }),
    set,
  )
  return viewStringField(tried, 'DisplayName')?.shown
}

// The text moves to textValue while the field holds a key or nothing. In the first case the field
// shows nothing, as Red Rust is no key, but going on to literal brings the text back.
test.each<[StringMode[], string]>([
  [['pstring'], ''],
  [['pstring', 'literal'], 'Red Rust'],
  [['pstring', 'inherited_reference', 'generated'], 'Red Rust'],
  [['generated', 'pstring', 'literal'], 'Red Rust'],
  [['generated', 'pstring', 'generated'], 'Red Rust'],
])('a text that players read outlives the modes %j', (modes, shown) => {
  expect(shownAfter({ DisplayName: 'Red Rust' }, ...modes)).toBe(shown)
})

test('a text outlives a key that is typed letter by letter', () => {
  const place = { ...scope, reservedIds: new Set<string>() }
  const literal = { ...createDefaultBoostSet(), Name: 'Rust', DisplayName: 'Red Rust' }
  // A lone P is not a key yet, so readField would take it for the text that players read. Input in
  // this mode therefore passes on the stored textValue, and Red Rust survives.
  const typed = ['P', 'P_', 'P_O'].reduce(
    (now, input) => setStringFieldInput(now, 'DisplayName', input, place),
    setStringFieldMode(literal, 'DisplayName', 'pstring', place),
  )
  expect(setStringFieldMode(typed, 'DisplayName', 'literal', place).DisplayName).toBe('Red Rust')
})

test('a key never becomes a text, unless it was typed as one', () => {
  // The key was generated for an empty text, so the switch to literal drops it.
  expect(shownAfter({}, 'generated', 'literal')).toBe('')
  // Here the key was the literal value from the start and no other text is stored, so it comes
  // back.
  expect(shownAfter({ DisplayName: 'P9100001' }, 'pstring', 'literal')).toBe('P9100001')
})

test('enhancements without a name share no key', () => {
  const nameless = { ...createDefaultEnhancement(), StringFields: inherited.StringFields, DisplayName: 'Bolt' }
  const generated = {
    ...nameless,
    StringFields: { DisplayName: { mode: 'generated', textValue: 'Bolt', originReferenceValue: null } },
  } as const
  // Both fall back on the set name and would get the same key. They share one set of reserved ids,
  // so the second finds the first key taken and gets _2.
  const { enhancements } = normalizeStringFields(inherited, [generated, generated], new Set())
  expect(enhancements.map(({ DisplayName }) => DisplayName)).toEqual(['P_ENH_Rust_Rust_Name', 'P_ENH_Rust_Rust_Name_2'])
})
