/*
 * Tests how named blocks are read, replaced, added and written back. Most tests compare whole
 * texts, so a change to the spacing or line ends around a block fails too.
 */
import { expect, test } from 'vitest'
import { type BlockKeyword, blockText, putBlock, readBlockFile, writeBlockFile } from './blockFile.ts'

/**
 * The default empty name matches only a block without a name; otherwise `find` gives undefined and
 * the block is added.
 */
const put = (text: string, keyword: BlockKeyword, block: string, name = '') => {
  const file = readBlockFile(text, keyword, 'stock.def')
  return putBlock(
    file,
    block,
    file.blocks.find(one => one.name === name),
  )
}

test('both header forms name a block, and only the named one is replaced', () => {
  const stock = `// Stock
 BoostSet
{
	DisplayName P9000001
	Name "Rust"
	Bonuses
	{
		MinBoosts 2
	}
}
// Its neighbour {
BoostSet "Moss"
{
}`
  const file = readBlockFile(stock, 'BoostSet', 'boostsets.def')
  expect(file.blocks.map(({ name }) => name)).toEqual(['Rust', 'Moss'])
  expect(file.blocks.map(block => blockText(file, block)).at(-1)).toBe('BoostSet "Moss"\n{\n}')
  // The comment above the new block is dropped, because the text above the old one stays in its
  // place.
  expect(writeBlockFile(put(stock, 'BoostSet', '//\n// New\n//\n\n BoostSet\n{\n\tName Rust\n}\n', 'Rust'))).toBe(
    '// Stock\n BoostSet\n{\n\tName Rust\n}\n// Its neighbour {\nBoostSet "Moss"\n{\n}',
  )
})

const recipe = (name: string) => `DetailRecipe ${name}\n{\n\tLevel 10\n}\n`

// In the first row `ac` goes before `AD`, as the collator orders them; by character codes it would
// come last.
test.each<[string, BlockKeyword, string[], string, string[]]>([
  ['a recipe joins the order of its file', 'DetailRecipe', ['a_B', 'AB', 'AD'], 'ac', ['a_B', 'AB', 'ac', 'AD']],
  ['a recipe after all others', 'DetailRecipe', ['A', 'B'], 'C', ['A', 'B', 'C']],
  ['a file without an order', 'DetailRecipe', ['B', 'A'], 'AB', ['B', 'A', 'AB']],
  ['an empty file', 'DetailRecipe', [], 'A', ['A']],
])('%s', (_, keyword, there, added, expected) => {
  const file = put(there.map(recipe).join('\n'), keyword, recipe(added))
  expect(writeBlockFile(file)).toBe(expected.map(recipe).join('\n'))
  // `putBlock` shifts the positions of later blocks instead of reading them again, so a fresh
  // reading must agree.
  expect(file.blocks).toEqual(readBlockFile(writeBlockFile(file), keyword, '').blocks)
})

test('the line ends of the file are kept', () => {
  const stock = 'Salvage\r\n{\r\n\tName S_Ore\r\n}\r\n'
  expect(writeBlockFile(put(stock, 'Salvage', 'Salvage\n{\n\tName S_Coal\n}\n'))).toBe(
    `${stock}\r\nSalvage\r\n{\r\n\tName S_Coal\r\n}\r\n`,
  )
})

// The first text meets another header at depth 0, while the second opens two braces and closes
// one.
test.each([
  ['DetailRecipe A\n\nDetailRecipe B\n{\n}', 'Malformed DetailRecipe block "A" in stock.def: missing opening brace.'],
  ['DetailRecipe A\n{\n{\n}', 'Malformed DetailRecipe block "A" in stock.def: missing closing brace.'],
])('%j is refused', (text, message) => {
  expect(() => put(text, 'DetailRecipe', recipe('C'))).toThrow(message)
})
