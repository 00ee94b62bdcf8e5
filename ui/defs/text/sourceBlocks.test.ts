/*
 * Checks that blocks are cut from a file character for character, with their comments, indentation
 * and mixed line endings.
 */
import { expect, test } from 'vitest'
import { findSourceBlock, sourceOfEntry } from './sourceBlocks.ts'

const FIRST = 'Power A.B.First // old { one\r\n{\r\n\tRange 5 // } near\r\n}'
const SECOND = '\tPower "A.B.Second"\n{\n\tAttribMod\n\t{\n\t}\n}'
const FILE = `// Powers of A\r\n${FIRST}\r\n\r\n// Power A.B.Gone\n${SECOND}\n`
/**
 * The inner `Name Cog` comes first and equals the other block's name, so only the block's own
 * lines may name it.
 */
const SPRING = 'Salvage\n{\n\tPart { Name Cog }\n\tName Spring // hard\n}'
const SALVAGE = `Salvage\n{\n\tName Cog // soft\n}\n${SPRING}\n`

test('a block is cut out exactly as its file has it', () => {
  expect(findSourceBlock(FILE, 'Power', 'a.b.first')).toBe(FIRST)
  expect(findSourceBlock(FILE, 'Power', 'A.B.Second')).toBe(SECOND)
  // Only `sourceOfEntry` falls back to the last segment of a path.
  expect(findSourceBlock(FILE, 'Power', 'Second')).toBeUndefined()
})

test.each([
  ['its own block of several, by the last part of its path', FILE, 'Second', SECOND],
  ['a block that is named inside', SALVAGE, 'Spring', SPRING],
  ['all of a file with nothing else in it', `// mine\n${FIRST}\n`, 'First', `// mine\n${FIRST}\n`],
])('a record keeps %s', (_, text, name, source) => {
  expect(sourceOfEntry(text, ['Power', 'Salvage'], name)).toBe(source)
})
