/*
 * Checks what the crafting forms begin with: what comes from the address, what from a stock record
 * and what from defaults. The start functions are called directly with a query and a plain `Map`,
 * so nothing is rendered or loaded.
 */
import { expect, test } from 'vitest'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { startTokenCurrency } from './currency/tokenCurrency.ts'
import { startRecipe } from './recipes/editor.tsx'
import { outputFieldOf } from './recipes/fields.ts'
import { listSalvageOptions } from './recipes/listSalvageOptions.ts'
import { startSalvage } from './salvage/editor.tsx'

const query = (text: string) => new URLSearchParams(text)

/**
 * Type and rarity differ from the start defaults, so a copied value can be told from a kept one.
 */
const STOCK_SALVAGE = {
  ...newSalvage('S_Ore'),
  DisplayName: 'Ore',
  Type: 'Base',
  Rarity: 'Common',
  unknownTopLevelFields: { RewardTableName: 'x' },
}

test('salvage begins with the answers, and a stock piece fills the rest', () => {
  const stock = new Map([['S_Ore', STOCK_SALVAGE]])
  // Without a reference name the stock is ignored, although it is passed.
  expect(startSalvage(query(''), stock)).toMatchObject({ Name: '', Type: 'Invention', unknownTopLevelFields: {} })
  // Type stays Invention although the stock piece is Base: the default counts as an answer.
  expect(startSalvage(query('internalName=Mine&rarity=Rare&referenceSalvageName=S_Ore'), stock)).toMatchObject({
    Name: 'Mine',
    DisplayName: 'Ore',
    Type: 'Invention',
    Rarity: 'Rare',
    unknownTopLevelFields: { RewardTableName: 'x' },
  })
  // An unknown type is kept as it is, and the lower-case name finds no piece, so the rarity stays
  // empty.
  expect(startSalvage(query('type=Odd&referenceSalvageName=s_ore'), stock)).toMatchObject({ Type: 'Odd', Rarity: '' })
})

test('a recipe begins with the answers, and joins the file of its stock recipe', () => {
  const reference = {
    ...newRecipe('R_Stock', 'src/Sets.recipe'),
    Type: 'Workshop',
    TableReward: 'T',
    SalvageComponents: [{ amount: 2, salvage: 'S_Ore' }],
    extraFields: [{ key: 'BuyRequires', value: 'x' }],
  }
  const recipe = startRecipe(
    query('internalName=Mine&family=table_reward&referenceRecipeName=R_Stock'),
    new Map([['R_Stock', reference]]),
  )
  // The keys after the spread win: type and workshop come from the defaults, not from the
  // reference.
  expect(recipe).toMatchObject({ ...reference, Name: 'Mine', Type: 'Drop', Workshop: 'Worktable_Invention' })
  expect(startRecipe(query('')).sourceFile).toMatch(/Enhancements\.recipe$/)
  expect(
    ['enhancement', 'recipe_purchase', 'table_reward', undefined].map(family => outputFieldOf({ family })),
  ).toEqual(['EnhancementReward', 'RecipeReward', 'TableReward', 'TableReward'])
})

// The rows probe the limits: a leading digit or 41 characters empties the name, while 40 pass.
// Rarity and the recipe flag must match in case.
test.each([
  ['1Token', 'VeryRare', 'false', { Name: '', Rarity: 'Uncommon' }, false],
  ['T'.repeat(41), 'rare', 'TRUE', { Name: '', Rarity: 'Uncommon' }, false],
  ['T'.repeat(40), 'Rare', 'true', { Name: 'T'.repeat(40), Rarity: 'Rare' }, true],
])('a currency asked for as %s, %s, %s', (internalName, rarity, createRecipe, token, createsRecipe) => {
  const currency = startTokenCurrency(new URLSearchParams({ internalName, rarity, createRecipe }))
  expect(currency).toMatchObject({ token: { ...token, Type: 'Token' }, createsRecipe })
})

test("one's own salvage stands before the first 200 of the game", () => {
  // `S_7` is also among the first 200, so it isn't listed twice: 1 own and 199 stock options make
  // 200.
  const stock = Array.from({ length: 300 }, (_, index) => ({ Name: `S_${index}`, DisplayName: '' }))
  const options = listSalvageOptions([{ Name: 'S_7', DisplayName: 'Mine' }], stock)
  expect(options).toHaveLength(200)
  expect(options.slice(0, 2)).toEqual([
    { value: 'S_7', label: 'Mine (yours)' },
    { value: 'S_0', label: 'S_0' },
  ])
})
