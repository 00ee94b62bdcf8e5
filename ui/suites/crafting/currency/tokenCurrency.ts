import { isInternalName } from '#ui/kit/wizard/nameRules.ts'
import { newRecipe, type RecipeRecord, USUAL_RECIPE_FILE } from '#ui/records/crafting/recipe.ts'
import { newSalvage, type SalvageRecord } from '#ui/records/crafting/salvage.ts'

/** A currency is a piece of salvage and, if wished, a recipe that takes it: each is stored as what it is. */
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

/** The form that a page's address asks for. What the game could not take is left out. */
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

/** The recipe as it is stored and exported: the token may have got another name meanwhile. */
export const consumingRecipe = ({ token, recipe }: TokenCurrency): RecipeRecord => ({
  ...recipe,
  SalvageComponents: [{ amount: 1, salvage: token.Name }],
})
