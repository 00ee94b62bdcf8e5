/*
 * Pins down how salvage and recipes travel between text and records: reading blocks, filling a new
 * item from a stock one, refusing an export and writing the files. The salvage tests come first,
 * the recipe tests follow in much the same order. The tests share no state, so each can run alone.
 */
import { expect, test } from 'vitest'
import { mergeRecipeWithReference, newRecipe, recipeFamilyOf } from '#ui/records/crafting/recipe.ts'
import { fillSalvageFromReference, newSalvage } from '#ui/records/crafting/salvage.ts'
import { parseRecipeDefs } from './readRecipe.ts'
import { parseSalvageDefs } from './readSalvage.ts'
import { buildRecipeExportFiles, writeRecipeBlock } from './recipeFiles.ts'
import { buildSalvageExportFiles, writeSalvageDef } from './salvageFiles.ts'

// The first block is never closed, so the next header discards `S_Open`. `Name S_Inner` stands at
// depth two and must not replace `S_Ore`, while `__proto__` after the nested block is back at
// depth one and counts again.
test('salvage is read where its blocks are closed, wherever the braces stand', () => {
  const text = `// The stock file
Salvage
{
	Name S_Open
Salvage ignored
{
	Name S_Ore
	DisplayHelp "Two  blanks // { in quotes" // and more }
	Odd "P1 x"
	Nested
	{
		Name S_Inner
	}
	__proto__ 1
}
Salvage {
	Name S_Same_Line }
`
  const [ore, ...others] = parseSalvageDefs(text)
  expect(others).toMatchObject([{ Name: 'S_Same_Line' }])
  expect(ore).toMatchObject({ Name: 'S_Ore', DisplayHelp: 'Two  blanks // { in quotes' })
  // Comparing entries rather than objects also fixes their order and shows that `__proto__` is an
  // own key. `Odd` keeps its quotes because it is unknown, unlike `DisplayHelp` above.
  expect(Object.entries(ore?.unknownTopLevelFields ?? {})).toEqual([
    ['Odd', '"P1 x"'],
    ['Nested', ''],
    ['__proto__', '1'],
  ])
})

// A blocked key is refused by its presence alone, so the empty `OpenRequires` is named while the
// unknown `Odd` passes. Of the flags only the foreign ones are named: `NoTrade` is allowed and the
// gap between two commas is skipped.
test.each([
  ['no name', {}, 'Salvage item must have an internal Name before export.'],
  [
    'keys that need a hand, though empty',
    { Name: 'Ore', unknownTopLevelFields: { StoreProduct: 'a', Odd: 'b', OpenRequires: '' } },
    'Salvage "Ore" contains blocked manual-only fields and cannot be exported automatically: StoreProduct, OpenRequires',
  ],
  [
    'a rarity of its own',
    { Name: 'Ore', Rarity: 'Epic' },
    'Salvage "Ore" has non-canonical Rarity "Epic" (allowed: Ubiquitous, Common, Uncommon, Rare, VeryRare, Unique).',
  ],
  [
    'flags of its own',
    { Name: 'Ore', Flags: 'NoTrade, Sticky,,Glued' },
    'Salvage "Ore" has non-canonical Flags "Sticky, Glued" (allowed: NoTrade, NoDelete, ImmediateUse, AutoOpen, NoAuction).',
  ],
])('salvage is refused with %s', (_, salvage, message) => {
  // An error object makes `toThrow` compare the whole message; a plain string would accept a part
  // of it.
  expect(() => buildSalvageExportFiles(salvage)).toThrow(new Error(message))
})

// `S_` is put in front only where the name lacks it in either letter case, so `s_widget` stays as
// it is. A blank display name falls back to `Name` without the prefix, and quotes are added only
// where the text needs them.
test.each([
  ['Widget', 'Widget', 'S_Widget', 'Widget'],
  ['S_Widget', ' Widget Token ', 'S_Widget', '"Widget Token"'],
  ['s_widget', 'The "Big" one', 's_widget', '"The \\"Big\\" one"'],
  ['Widget', ' ', 'S_Widget', 'Widget'],
])('the currency %s, shown as %s', (Name, DisplayName, salvageName, shown) => {
  // The tracked entry is the second file, and the type counts as a token whatever its letter case
  // and outer blanks.
  const [, tracked] = buildSalvageExportFiles({ Name, DisplayName, Type: ' tokEN ' })
  expect(tracked?.content).toContain(`\tSalvageName ${salvageName}\n\tDisplayName ${shown}\n}`)
})

test('salvage without comments and further keys', () => {
  const salvage = { ...newSalvage('Ore'), unknownTopLevelFields: { Odd: '1' } }
  expect(writeSalvageDef(salvage, { includeComments: false, preserveUnknown: false })).toBe(
    'Salvage\n{\n\tName Ore\n}\n',
  )
})

test('a new item takes what it lacks from a stock one', () => {
  const stock = {
    ...newSalvage('S_Ore'),
    DisplayName: 'Ore',
    Type: 'Base',
    Icon: 'a.tga',
    unknownTopLevelFields: { A: '1' },
  }
  const own = { ...newSalvage('Mine'), Icon: 'b.tga', unknownTopLevelFields: { B: '2' } }
  // Only gaps are filled, so `Icon` stays `b.tga`. The unknown fields are replaced as a whole,
  // which drops `B`, and `Type` is not taken from the stock item.
  expect(fillSalvageFromReference(own, stock)).toEqual({
    ...own,
    DisplayName: 'Ore',
    unknownTopLevelFields: { A: '1' },
  })
  // Without a stock item the very same object comes back, not a copy.
  expect(fillSalvageFromReference(own, null)).toBe(own)
})

test('a recipe has the lines of its own block, and they never touch the record itself', () => {
  const text = `DetailRecipe R_Open
DetailRecipe R_Sword
{
	Level 10
	Level 12
	SalvageComponent 0 S_Ore
	SalvageComponent 3
	extraFields x
	Name Other
	__proto__ y
	id z
	DisplayShortHelp "Short  one"
	Nested
	{
		Type Drop
	}
	Rarity Rare
}
DetailRecipe R_Same {
	Level 1
}
`
  // The last `Level` wins, an amount of 0 becomes 1, and a component without a name keeps its
  // place with an empty one. Keys that would hit the record's own parts, such as `Name` or `id`,
  // go to `extraFields` only.
  const [sword, same, ...others] = parseRecipeDefs(text, 'a/Sets.recipe')
  expect(others).toEqual([])
  expect(same).toEqual({ ...newRecipe('R_Same', 'a/Sets.recipe'), Level: '1' })
  expect(sword).toEqual({
    ...newRecipe('R_Sword', 'a/Sets.recipe'),
    Level: '12',
    Rarity: 'Rare',
    DisplayShortHelp: 'Short  one',
    Nested: '',
    SalvageComponents: [
      { amount: 1, salvage: 'S_Ore' },
      { amount: 3, salvage: '' },
    ],
    extraFields: [
      { key: 'extraFields', value: 'x' },
      { key: 'Name', value: 'Other' },
      { key: '__proto__', value: 'y' },
      { key: 'id', value: 'z' },
      { key: 'DisplayShortHelp', value: '"Short  one"' },
      { key: 'Nested', value: '' },
    ],
  })
  expect(parseRecipeDefs(writeRecipeBlock(sword ?? {}))[0]?.DisplayShortHelp).toBe('Short  one')
})

// Each blocked line is named, so a repeated `Reward` appears twice. `Unique` is a rarity for
// salvage but not for recipes.
test.each([
  ['no name', {}, 'Recipe must have an internal Name before export.'],
  [
    'lines that need a hand',
    { Name: 'R', extraFields: [{ key: 'Reward' }, { key: 'Odd' }, { key: 'Reward' }] },
    'Recipe "R" contains blocked manual-only fields: Reward, Reward',
  ],
  [
    'a type of its own',
    { Name: 'R', Type: 'Found' },
    'Recipe "R" has non-canonical Type "Found" (allowed: Workshop, Drop, Memorized).',
  ],
  [
    'a rarity of its own',
    { Name: 'R', Rarity: 'Unique' },
    'Recipe "R" has non-canonical Rarity "Unique" (allowed: Common, Uncommon, Rare, VeryRare).',
  ],
])('a recipe is refused with %s', (_, recipe, message) => {
  expect(() => buildRecipeExportFiles(recipe)).toThrow(new Error(message))
})

// Only the file name at the end of the source path matters, after either kind of slash; without a
// source the recipe joins `Enhancements.recipe`.
test.each([
  ['', 'data/defs/invention/Enhancements.recipe'],
  ['src/data/SetsI24.recipe', 'data/defs/invention/SetsI24.recipe'],
  ['C:\\server\\Sets.recipe', 'data/defs/invention/Sets.recipe'],
])('a recipe from "%s" joins %s', (sourceFile, mergeTarget) => {
  expect(buildRecipeExportFiles({ Name: 'R', sourceFile })[0]).toMatchObject({ mergeTarget })
})

test('a new recipe takes what it lacks from a stock one', () => {
  const components = [{ amount: 1, salvage: 'S_Ore' }]
  const stock = {
    ...newRecipe('R_Stock', 'Sets.recipe'),
    RecipeReward: 'R_Other',
    SalvageComponents: components,
    extraFields: [{ key: 'Odd', value: '1' }],
  }
  const own = { ...newRecipe('Mine', 'Own.recipe'), Level: '5', extraFields: [{ key: 'Mine', value: '2' }] }
  const merged = mergeRecipeWithReference(own, stock)
  // Besides the empty fields, the stock recipe's source file and extra lines win over the new
  // recipe's own.
  expect(merged).toEqual({ ...stock, Name: 'Mine', Level: '5' })
  expect(recipeFamilyOf(merged)).toBe('recipe_purchase')
  const two = [...components, ...components]
  // A component list that is not empty stays whole: equal entries are neither merged nor added up.
  expect(mergeRecipeWithReference({ ...own, SalvageComponents: two }, stock).SalvageComponents).toEqual(two)
})
