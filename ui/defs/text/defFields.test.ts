/*
 * Checks the readers of single values, of a body's own fields and of `AttribMod` blocks. They
 * differ in scope: a lookup by key also sees nested blocks and takes the first line, whereas the
 * top-level fields leave nested ones out and keep the last.
 */
import { expect, test } from 'vitest'
import { coerceDefValue, parseAttribModBlocks, readDefField, readDefNumber, readTopLevelFields } from './defFields.ts'

const BODY = `
	IconName "a.ico"
	DisplayName "  Fire Blast "  \r
	Help ""
	Costume
	{
		Type kInner
	}
	type kOuter
	Range 12.5feet
	Speed fast
`

test.each([
  ['a longer key is another key', 'Icon', undefined],
  ['outer quotes and the blanks around them go', 'DisplayName', 'Fire Blast'],
  ['a pair of quotes is a text', 'Help', ''],
  ['a key alone takes the next line that has text', 'Costume', '{'],
  ['a nested block may answer, in any letter case', 'Type', 'kInner'],
])('the first line of a key: %s', (_, key, value) => {
  expect(readDefField(BODY, key)).toBe(value)
})

test.each([
  ['Range', 12.5],
  ['Speed', Number.NaN],
  ['Arc', undefined],
])('the number that %s begins with', (key, value) => {
  expect(readDefNumber(BODY, key)).toBe(value)
})

test.each([
  ['"12"', 12],
  ['-3.5', -3.5],
  ['0.1', 0.1],
  ['1204.7588', 1204.7588],
  ['-0', 0],
  ['1234567890.1234567', 1234567890.1234567],
  ['1.', '1.'],
  ['.5', '.5'],
  ['+3', '+3'],
  ['1e3', '1e3'],
  ['-', '-'],
  ['False', false],
  ['kFalse', 'kFalse'],
  ['" 12"', ' 12'],
  ['"', '"'],
  ['""', ''],
])('%s is read as %j', (text, value) => {
  // The added blanks show that outer space is trimmed, while a blank inside quotes keeps `" 12"` a
  // text. `toBe` tells -0 from 0, so `-0` has to come out as plain zero.
  expect(coerceDefValue(` ${text} `)).toBe(value)
})

test('only lines of the body itself are its fields, and the last one wins', () => {
  expect(readTopLevelFields('Name A\nName B\nCostume {\nX 1\n}\nLone\nA.B 2\nname C')).toEqual({ Name: 'B', name: 'C' })
})

test('a key of any name is kept, and touches nothing else', () => {
  // Assigning to `__proto__` on a plain object would go to its prototype setter, so the key has to
  // be stored as an own property to show up in the JSON.
  const fields = readTopLevelFields('__proto__ kEvil\nconstructor 1\ntoString x')
  expect(JSON.stringify(fields)).toBe('{"__proto__":"kEvil","constructor":1,"toString":"x"}')
  expect(Object.getPrototypeOf(fields)).toBe(Object.prototype)
})

test('modifiers are found at any depth, each with its own fields', () => {
  const text = `
AttribMod
{
	Scale 1
	Suppress kAttacked WhenEvent 10
	Suppress "kHit"
	Params { Scale 2 }
	attribmod{ Scale 3 }
}
AttribMod Named
{
	Scale 4
}`
  // Both `Suppress` lines are joined into one value. `Scale 2` belongs to the `Params` block and
  // is left out, and `AttribMod Named` doesn't count because the header must be the keyword alone.
  expect(parseAttribModBlocks(text).map(block => block.fields)).toEqual([
    { Scale: 1, Suppress: 'kAttacked WhenEvent 10 | kHit' },
    { Scale: 3 },
  ])
})
