/*
 * Checks which object `parseLastJsonObject` picks out of mixed output, with one small text for
 * each rule, and that its time doesn't explode on long broken input.
 */
import { expect, test } from 'vitest'
import { parseLastJsonObject } from './lastJsonObject.ts'

test.each([
  ['the last object among log lines', 'start {1}\n{"ok":false}\nbinning {"x": y}\n{"ok":true}\ndone {', { ok: true }],
  ['the outer of two nested objects', 'log {"deploy":{"backupDir":"b"}} end', { deploy: { backupDir: 'b' } }],
  ['braces and quotes inside texts', String.raw`{"text":"a } \" { b\\"}`, { text: 'a } " { b\\' }],
  ['an object inside a span that is none', '{ Power "A" {"ok":true} }', { ok: true }],
  ['an object inside one that never closes', '{"log":[{"ok":false},{"ok":true}', { ok: true }],
  ['an object that another object quotes, when that one is broken', '{"said":"{}","then":?}', {}],
  ['nothing in text without an object', 'Power X\n{\n\tName "X"\n}\n', null],
])('finds %s', (_, output, expected) => {
  expect(parseLastJsonObject(output)).toEqual(expected)
})

// The first piece gives 500,000 characters. Reading to their end from each of the 100,000 braces
// would take about 25 billion steps, so a reader that starts over would run out of time.
test.each(['{"a":', '{"a {', '{"a":"{'])('reads a hundred thousand %s without starting over at every brace', piece => {
  expect(parseLastJsonObject(`${piece.repeat(100_000)}\n{"ok":true}`)).toEqual({ ok: true })
})
