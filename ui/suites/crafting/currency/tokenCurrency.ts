import { isInternalName } from '#ui/kit/wizard/nameRules.ts'
import { newRecipe, type RecipeRecord, USUAL_RECIPE_FILE } from '#ui/records/crafting/recipe.ts'
import { newSalvage, type SalvageRecord } from '#ui/records/crafting/salvage.ts'

/**
 * A currency: a piece of salvage and, if wanted, a recipe that costs it. Each is stored as a record of its own kind.
 */
export interface TokenCurrency {
  token: SalvageRecord
  createsRecipe: boolean
  recipe: RecipeRecord
}

export const TOKEN_RARITIES: readonly string[] = ['Common', 'Uncommon', 'Rare']

const ICON = 'salvage_ExperimentalTech.tga'
const WORKSHOP = 'Worktable_Invention'

const newTokenCurrency = (): TokenCurrency => ({
  token: {
    ...newSalvage(),
    Type: 'Token',
    Rarity: 'Uncommon',
    Icon: ICON,
    Workshop: WORKSHOP,
    MaxInventoryAmount: '99',
    SellAmount: '0',
    Flags: 'NoTrade, NoAuction, NoDelete',
  },
  createsRecipe: false,
  recipe: {
    ...newRecipe('', USUAL_RECIPE_FILE),
    Type: 'Workshop',
    Workshop: WORKSHOP,
    Icon: ICON,
    Level: '1',
    Rarity: 'Common',
    MaxInvAmount: '100',
    NumUses: '1',
    CreationCost: '0',
    Flags: 'NoGenericBadgeCredit',
  },
})

/**
 * Returns the currency that the form starts with, from the page's address. Values that the game doesn't allow are
 * ignored.
 */
export function startTokenCurrency(query: URLSearchParams): TokenCurrency {
  const currency = newTokenCurrency()
  const name = query.get('internalName') ?? ''
  const rarity = query.get('rarity') ?? ''
  return {
    ...currency,
    token: {
      ...currency.token,
      Name: isInternalName(name) ? name : '',
      DisplayName: query.get('displayName') ?? '',
      Rarity: TOKEN_RARITIES.includes(rarity) ? rarity : currency.token.Rarity,
    },
    createsRecipe: query.get('createRecipe') === 'true',
  }
}

/** The recipe as it is stored and exported. It takes the token's current name, which may have changed. */
export const consumingRecipe = ({ token, recipe }: TokenCurrency): RecipeRecord => ({
  ...recipe,
  SalvageComponents: [{ amount: 1, salvage: token.Name }],
})
