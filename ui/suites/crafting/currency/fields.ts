/*
 * Describes the currency form as data that RecordForm renders. The two nested row lists edit the
 * token and recipe objects inside one TokenCurrency, and the switch between them decides whether
 * the recipe's rows appear.
 */
import { trackedNameOf } from '#ui/defs/crafting/salvageFiles.ts'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import type { SalvageRecord } from '#ui/records/crafting/salvage.ts'
import { TOKEN_RARITIES, type TokenCurrency } from './tokenCurrency.ts'

const TOKEN_FIELDS: FormRows<SalvageRecord> = [
  {
    label: 'Internal Name *',
    field: 'Name',
    control: 'text',
    placeholder: 'S_MyToken',
    help: 'Technical name used in recipe SalvageComponent references.',
    examples: ['S_MyToken', 'S_EventCurrency'],
    // An empty name, or one that trackedNameOf returns unchanged, yields a falsy value and so no
    // note.
    note: ({ Name }) => Name && trackedNameOf(Name) !== Name && `The currency bar calls it ${trackedNameOf(Name)}.`,
  },
  { label: 'Display Name', field: 'DisplayName', control: 'text', placeholder: 'My Token' },
  { label: 'Rarity', field: 'Rarity', control: 'choice', options: TOKEN_RARITIES },
  { label: 'Max Inventory Amount', field: 'MaxInventoryAmount', control: 'text' },
  { label: 'Icon', field: 'Icon', control: 'text', picker: IconLibraryPicker, wide: true },
]

/**
 * SalvageComponents has no row because consumingRecipe sets it from the token's current name.
 */
const RECIPE_FIELDS: FormRows<RecipeRecord> = [
  { label: 'Recipe Internal Name *', field: 'Name', control: 'text', placeholder: 'MyTokenRecipe_Common' },
  {
    label: 'Recipe Reward Output',
    field: 'RecipeReward',
    control: 'text',
    placeholder: 'RewardTableName or output reference',
  },
]

/**
 * The asterisks in the labels are plain text. That a name is required is enforced by
 * checkTokenCurrency.
 */
export const TOKEN_CURRENCY_FIELDS: FormRows<TokenCurrency> = [
  { group: 'Token Salvage', rows: [{ inner: 'token', rows: TOKEN_FIELDS }] },
  {
    label: 'Also create a sample recipe that consumes this token',
    field: 'createsRecipe',
    control: 'switch',
    note: 'Generates a DetailRecipe with one SalvageComponent referencing the token.',
    wide: true,
  },
  {
    group: 'Consuming Recipe',
    // Hiding the rows doesn't clear the recipe. The check skips it under the same condition, so
    // hidden fields raise no issues.
    when: ({ createsRecipe }) => createsRecipe,
    rows: [{ inner: 'recipe', rows: RECIPE_FIELDS }],
  },
]
