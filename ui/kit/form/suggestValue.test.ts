/*
 * Checks what is suggested for a field from a list of records, and which placeholder stands in
 * when they offer nothing usable. Each case gives the records, the request and the expected value.
 */
import { expect, test } from 'vitest'
import { suggestValue, type SuggestionRequest } from './suggestValue.ts'

const named = (...names: string[]) => names.map(name => ({ name }))

// Only the first eight records count: after eight times "Glove", the "Pack" in ninth place is not
// found and the current value stays. Every object inherits `constructor`, so a lookup that didn't
// insist on a record's own fields would suggest a function there.
test.each<[string, unknown[], SuggestionRequest, unknown]>([
  [
    'the first value that is not there already',
    named('Glove', 'Pack'),
    { fieldName: 'name', currentValue: 'Glove' },
    'Pack',
  ],
  ['the same value when there is no other', named('Glove'), { fieldName: 'name', currentValue: 'Glove' }, 'Glove'],
  ['empty texts are passed over', named('', 'Pack'), { fieldName: 'name' }, 'Pack'],
  [
    'a ninth record is not looked at',
    named(...Array<string>(8).fill('Glove'), 'Pack'),
    { fieldName: 'name', currentValue: 'Glove' },
    'Glove',
  ],
  [
    'a form label stands for its field',
    [{ contactFile: 'a.contact' }],
    { fieldName: 'Contact File Path' },
    'a.contact',
  ],
  ['a path leads into the record', [{ at: { x: 3 } }], { fieldName: 'at.x', fieldType: 'number' }, 3],
  ['a text that is no number', [{ range: 'far' }], { fieldName: 'range', fieldType: 'number' }, 1],
  ['a single value as a list', named('Glove'), { fieldName: 'name', fieldType: 'array' }, ['Glove']],
  ['an inherited field is no value', [{}], { fieldName: 'constructor' }, 'Update this value'],
  ['nothing stored: a name', [], { fieldName: 'name' }, 'New_Entry'],
  ['nothing stored: a label with a known field', [], { fieldName: 'Display Name' }, 'New Entry'],
  ['nothing stored: a path by its name', [], { fieldName: 'iconPath' }, 'New/Path'],
  ['nothing stored: the label "path" is not the field', [], { fieldName: 'Contact File Path' }, 'Update this value'],
])('%s', (_, records, request, expected) => {
  // Compares by content, because the list case expects an array, which `toBe` would match only if
  // it were the same object.
  expect(suggestValue(records, request)).toEqual(expected)
})
