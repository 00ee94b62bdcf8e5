/*
 * Checks how loose values become the text and numbers of a definition: quoting of texts and paths,
 * cleaning of identifiers, numbers with a fallback, and carried fields. Each table pairs an input
 * with its exact result.
 */
import { expect, test } from 'vitest'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { formatUnknownFieldValue, quoteDefPath, quoteDefString } from './defText.ts'

test.each([
  ['a backslash before a quote', 'a\\"b', '"a\\\\\\"b"'],
  ['breaks and tabs become one blank each', 'a\r\nb\nc\rd\te', '"a b c d e"'],
  ['nothing', null, '""'],
])('a quoted text is escaped: %s', (_, value, expected) => {
  expect(quoteDefString(value)).toBe(expected)
})

// Literals here are escaped once more than the data. The last input holds two backslashes before
// the quote; they pair up, so the quote gets one of its own and three precede it.
test.each([
  ['single backslashes stay', 'FX\\Fire\\Bolt.pfx', '"FX\\Fire\\Bolt.pfx"'],
  ['quotes that were copied along are not doubled', '"FX\\Bolt.pfx"', '"FX\\Bolt.pfx"'],
  ['a bare quote is escaped', 'a"b', '"a\\"b"'],
  ['a quote that the file had escaped stays as it was', 'a\\"b', '"a\\"b"'],
  ['a quote after an escaped backslash is a bare one', 'a\\\\"b', '"a\\\\\\"b"'],
])('a quoted path is written as it was read: %s', (_, value, expected) => {
  expect(quoteDefPath(value)).toBe(expected)
})

test.each([
  [' Fire & Ice! ', 'Fire_Ice'],
  ['__a__b__', 'a_b'],
  ['?!', ''],
  [undefined, ''],
])('the identifier of %j is %j', (value, expected) => {
  expect(sanitizeIdentifier(value)).toBe(expected)
})

// 0 must survive, so the fallback can't depend on falsiness. `1e999` overflows to Infinity and
// gives 80 too.
test.each([
  [0, 0],
  ['0', 0],
  [' 7.5 ', 7.5],
  ['-1e-3', -0.001],
  ['', 80],
  [' ', 80],
  [null, 80],
  ['0x10', 80],
  ['12 feet', 80],
  ['1e999', 80],
  [Number.NaN, 80],
])('%j with the fallback 80 is the number %j', (value, expected) => {
  expect(toNumberOr(value, 80)).toBe(expected)
})

// A blank or null gives undefined, for which `carriedTexts` writes no line.
test.each([
  [0.25, '0.25'],
  [0, '0'],
  [true, 'kTrue'],
  [false, 'kFalse'],
  [' kFoe ', 'kFoe'],
  [' ', undefined],
  [null, undefined],
])('the carried value %j is written %j', (value, expected) => {
  expect(formatUnknownFieldValue(value)).toBe(expected)
})
