/*
 * Pins down the text of header lines and table rows in a class file: when a value is quoted, and
 * how numbers are rounded and aligned.
 */
import { expect, test } from 'vitest'
import { formatAttribTableRow, formatClassHeaderLine } from './classLines.ts'

// With `undefined` the key and value decide. `Science, Magic` stays bare as a list, but quotes
// inside a value rule that out in spite of a comma. `+5`, `.5` and `1e3` don't have the plain
// number form, so they are quoted.
test.each<[key: string, value: string, isQuoted: boolean | undefined, text: string]>([
  ['Name', 'Class_Blaster', true, '"Class_Blaster"'],
  ['Name', 'Class_Blaster', false, 'Class_Blaster'],
  ['Name', '', true, '""'],
  ['Icon', 'archetypeicon_Blaster.tga', undefined, '"archetypeicon_Blaster.tga"'],
  ['Icon', '', undefined, ''],
  ['Custom', 'kFalse', undefined, 'kFalse'],
  ['Custom', 'Hero', undefined, '"Hero"'],
  ['SpecialRestrictions', 'Hero', undefined, 'Hero'],
  ['Custom', 'Science, Magic', undefined, 'Science, Magic'],
  ['Custom', 'the "best", perhaps', undefined, '"the "best", perhaps"'],
  ['Custom', '-0.25', undefined, '-0.25'],
  ['Custom', '+5', undefined, '"+5"'],
  ['Custom', '.5', undefined, '".5"'],
  ['Custom', '1e3', undefined, '"1e3"'],
  ['Custom', 'two\r\nlines', undefined, '"two lines"'],
])('%s %j, quoted in the stock file: %s', (key, value, isQuoted, text) => {
  expect(formatClassHeaderLine(key, value, isQuoted)).toBe(`\t${key}\t${text}`)
})

test('a row of a table: numbers have four decimals, anything else stays as it is', () => {
  // `HitPoints` has 9 characters, so 22 spaces fill its column of 31.
  expect(formatAttribTableRow('HitPoints', [102.5, 1204.75883, -1, '1.5', Number.NaN])).toBe(
    `\t\tHitPoints${' '.repeat(22)}102.5000,1204.7588,-1.0000,1.5,NaN`,
  )
})
