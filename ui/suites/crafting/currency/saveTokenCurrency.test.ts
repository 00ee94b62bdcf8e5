/*
 * Tests saving against a test storage: which records and versions appear, when a save replaces
 * records, and that a refused save leaves the store as it was. The helper currency builds the
 * input from the form's own defaults, and stored reduces the store to names and components that
 * can be compared without knowing ids.
 */
import { beforeEach, expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { checkTokenCurrency } from './checkTokenCurrency.ts'
import { saveTokenCurrency } from './saveTokenCurrency.ts'
import { startTokenCurrency, type TokenCurrency } from './tokenCurrency.ts'

// The exact lists expected below count on a store without records from an earlier test.
beforeEach(() => openTestStorage())

const stored = () => {
  const store = storageManager.localProvider
  return {
    salvage: store.list('Salvage').map(({ Name }) => Name),
    recipes: store.list('Recipe').map(({ Name, SalvageComponents }) => [Name, SalvageComponents]),
    versions: store.list('Version').map(({ entityType, entityName }) => `${entityType} ${entityName}`),
  }
}

/**
 * Leaving out recipeName turns the recipe off but still names it "Left_Out", so a recipe stored by
 * mistake would show in the lists. An empty string isn't undefined: it asks for a recipe without a
 * name.
 */
function currency(tokenName: string, recipeName?: string): TokenCurrency {
  const { token, recipe } = startTokenCurrency(new URLSearchParams())
  return {
    token: { ...token, Name: tokenName },
    createsRecipe: recipeName !== undefined,
    recipe: { ...recipe, Name: recipeName ?? 'Left_Out' },
  }
}

test('a currency is stored as a token and the recipe that takes it, each with its version', async () => {
  await saveTokenCurrency(currency('S_Merit', 'Merit_Box'))
  await saveTokenCurrency(currency('S_Coin'))
  expect(stored()).toEqual({
    salvage: ['S_Merit', 'S_Coin'],
    recipes: [['Merit_Box', [{ amount: 1, salvage: 'S_Merit' }]]],
    versions: ['Salvage S_Merit', 'Recipe Merit_Box', 'Salvage S_Coin'],
  })
})

test('stored once more under its names it stays one currency, and under another it is a second one', async () => {
  const first = await saveTokenCurrency(currency('S_Merit', 'Merit_Box'))
  const again = currency('S_Merit', 'Merit_Box')
  // Passing the first result lets the save find the ids, so the new amount lands in the same token
  // record.
  const second = await saveTokenCurrency({ ...again, token: { ...again.token, MaxInventoryAmount: '5' } }, first)
  expect(second.token).toMatchObject({ id: first.token.id, MaxInventoryAmount: '5' })
  // The new token name has no saved id, and without one the recipe gets none either. "Merit_Box"
  // therefore counts as taken, even though this currency stored it.
  await expect(saveTokenCurrency(currency('S_Coin', 'Merit_Box'), second)).rejects.toThrow(
    '"Merit_Box" is already used',
  )
  await saveTokenCurrency(currency('S_Coin', 'Coin_Box'), second)
  expect(stored()).toMatchObject({
    salvage: ['S_Merit', 'S_Coin'],
    recipes: [
      ['Merit_Box', [{ amount: 1, salvage: 'S_Merit' }]],
      ['Coin_Box', [{ amount: 1, salvage: 'S_Coin' }]],
    ],
  })
})

test('a missing name is one issue', () => {
  const { issues } = checkTokenCurrency(currency('', 'Merit_Box'), { salvage: [], recipes: [] })
  // toMatchObject compares array lengths too, so a second error would fail here. The nameless
  // token is kept out of the file inspection, which could otherwise add one.
  expect(issues.filter(({ severity }) => severity === 'error')).toMatchObject([{ field: 'token.Name' }])
})

// In the rows with a faulty recipe the token is valid, which shows that it isn't stored alone. The
// row with "s_merit" shows that names differing only in case collide.
test.each([
  ['', 'Box', 'Token currency internal name is required.'],
  ['S_New', '', 'Recipe internal name is required.'],
  ['S_New', 'A Box', /cannot contain spaces/],
  ['s_merit', undefined, /"s_merit" is already used/],
  ['S_New', 'Merit_Box', /"Merit_Box" is already used/],
])('nothing of the currency %j with the recipe %j is stored', async (tokenName, recipeName, reason) => {
  await saveTokenCurrency(currency('S_Merit', 'Merit_Box'))
  const before = stored()
  await expect(saveTokenCurrency(currency(tokenName, recipeName))).rejects.toThrow(reason)
  expect(stored()).toEqual(before)
})
