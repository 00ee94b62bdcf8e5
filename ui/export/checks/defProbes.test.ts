/*
 * Tests the probes that read generated definition files: finding blocks by keyword or dotted name,
 * listing field names, reading a value and collecting string table keys. Most block tests share
 * one text, whose oddities each stand for a case.
 */
import { expect, test } from 'vitest'
import {
  collectBlockFieldNames,
  collectMessageStoreKeys,
  findDefBlock,
  findDefBlockByPath,
  readFirstFieldValue,
} from './defProbes.ts'

/**
 * Holds a header inside a comment, a brace on its header's line, braces in quotes and a last block
 * that never closes.
 */
const POWERS = `// Power of old {
PowerSet Pool.Fire
{
	Powers Pool.Fire.Blaze
}
Power Pool.Fire.Blaze
{
	Name "Blaze"
	// Range 5
	AttribMod
	{
		Table "Melee {x}"
	}
	Costume {
	}
}
Class
{
	Name "Class_Blaster"
`

// `Powers` occurs in the text, but no brace follows its path, so it opens no block. The lower-case
// `class` finds `Class`, and the result repeats the keyword as it was passed.
test.each([
  ['the first keyword wins over the first block', ['Power', 'PowerSet'], 'Power', 'Pool.Fire.Blaze'],
  ['a longer keyword is another one', ['Powers'], undefined, undefined],
  ['a block without a title, never closed', ['ClassDef', 'class'], 'class', ''],
])('%s', (_, keywords, blockName, name) => {
  const block = findDefBlock(POWERS, keywords)
  expect(block?.blockName).toBe(blockName)
  expect(block?.name).toBe(name)
})

test('a quoted title loses its quotes', () => {
  expect(findDefBlock('NPC "Old Man" {Level 1}', ['NPC'])).toEqual({
    blockName: 'NPC',
    name: 'Old Man',
    body: 'Level 1',
  })
})

test('the fields of a block are the first words of its lines, nested ones too', () => {
  const body = findDefBlock(POWERS, ['Power'])?.body ?? ''
  expect([...collectBlockFieldNames(body)]).toEqual(['Name', 'AttribMod', 'Table', 'Costume'])
})

test('a block is found by its dotted name only where that is the first one', () => {
  const text = 'Temporary_Powers.Set.Glove\n{\n}\nInherent.Inherent.Fury\n{\n\tName Fury\n}'
  // The search doesn't go on to the later Inherent block, which is why the last expectation cuts
  // the text to begin there.
  expect(findDefBlockByPath(text, 'Inherent')).toBeNull()
  expect(findDefBlockByPath(text)).toMatchObject({ blockName: 'PathBlock', name: 'Temporary_Powers.Set.Glove' })
  expect(findDefBlockByPath(text.slice(text.indexOf('Inherent')), 'Inherent')?.body.trim()).toBe('Name Fury')
})

// A value must stand on its key's own line, and quotes are removed only when they enclose all of
// it.
test.each([
  ['\tName   "Class_Blaster"\r\n', 'Class_Blaster'],
  ['Name \nClass_Blaster', ''],
  ['Names x\nNAME a "b"', 'a "b"'],
  ['Name "Class//Blaster" // "mine"', 'Class//Blaster'],
])('the name in %j', (text, value) => {
  expect(readFirstFieldValue(text, 'name')).toBe(value)
})

test('a string table defines the keys that have a text', () => {
  const table = '[en-us]\r\n// P_Old "x"\n# P_Older "x"\nP_Fire-1.a "Fire"\r\nP_Alone\nP_Alone_Too\r\n'
  expect([...collectMessageStoreKeys(table)]).toEqual(['P_Fire-1.a'])
})
