import type { Loose } from '../loose.ts'
import { listOf, textOf } from '../looseValue.ts'

/** The keys of a `DetailRecipe` block that the record knows, in the order in which they are written. */
export const RECIPE_KNOWN_FIELDS = [
  'DisplayName',
  'DisplayHelp',
  'DisplayTabName',
  'Type',
  'Workshop',
  'EnhancementReward',
  'TableReward',
  'RecipeReward',
  'Icon',
  'Level',
  'Rarity',
  'MaxInvAmount',
  'NumUses',
  'CreationCost',
  'SellToVendor',
  'BuyFromVendor',
  'CreatesEnhancement',
  'Flags',
] as const

export type RecipeField = (typeof RECIPE_KNOWN_FIELDS)[number]

export interface SalvageComponent {
  amount: number
  salvage: string
}

export type RecipeFamily = 'enhancement' | 'recipe_purchase' | 'table_reward' | 'other'

/** One recipe of the game's invention system. Every value is the text of its line. */
export interface RecipeRecord extends Partial<Record<RecipeField, string>> {
  Name: string
  /** The stock file that the recipe is merged into. */
  sourceFile: string
  SalvageComponents: SalvageComponent[]
  /** The lines with other keys, in the order of the file, repeated ones too. */
  extraFields: { key: string; value: string }[]
  /** Shown and stored, but never written to a file. */
  DisplayShortHelp?: string
  family?: string
  referenceRecipeName?: string
  defFileContent?: string
  /** Copies of the names, in the fields that lists and searches of all kinds use. */
  name?: string
  displayName?: string
}

/** The stock file that a recipe is merged into, unless it was copied from a recipe of another file. */
export const USUAL_RECIPE_FILE = 'src/reference-data/data/Defs/Invention/Enhancements.recipe'

export const newRecipe = (name = '', sourceFile = ''): RecipeRecord => ({
  Name: name,
  sourceFile,
  SalvageComponents: [],
  extraFields: [],
})

/** Keys that can't be merged automatically: a recipe with one has to be added to the stock file by hand. */
export const RECIPE_BLOCKED_FIELDS: readonly string[] = [
  'OpenRequires',
  'AuctionRequires',
  'BuyRequires',
  'RewardTableName',
  'ChallengePoints',
  'AccountProduct',
  'Reward',
]

export const blockedRecipeFields = ({ extraFields }: Loose<RecipeRecord>): string[] =>
  listOf(extraFields)
    .map(({ key }) => textOf(key))
    .filter(key => RECIPE_BLOCKED_FIELDS.includes(key))

export function recipeFamilyOf(recipe: Loose<RecipeRecord>): RecipeFamily {
  if (recipe.EnhancementReward) return 'enhancement'
  if (recipe.RecipeReward) return 'recipe_purchase'
  return recipe.TableReward ? 'table_reward' : 'other'
}

/** Fills empty fields from a stock recipe. The further lines of the block are always those of the stock recipe. */
export function mergeRecipeWithReference(recipe: RecipeRecord, reference?: RecipeRecord | null): RecipeRecord {
  if (!reference) return recipe
  const components = [recipe.SalvageComponents, reference.SalvageComponents].find(list => listOf(list).length > 0)
  const merged: RecipeRecord = {
    ...recipe,
    SalvageComponents: listOf(components).map(component => ({ ...component })),
    extraFields: listOf(reference.extraFields).map(field => ({ ...field })),
    sourceFile: reference.sourceFile || recipe.sourceFile,
  }
  for (const field of RECIPE_KNOWN_FIELDS) {
    const text = textOf(reference[field])
    if (!textOf(merged[field]) && text) merged[field] = text
  }
  return merged
}
