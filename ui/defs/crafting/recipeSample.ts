/*
 * Pairs one filled-in recipe record with a description of the single fragment file that belongs to
 * it. The record starts from `newRecipe`, so what is not set here keeps the value of a blank
 * recipe. `unlockHint` stands twice among the extra fields: a list holds both lines, an object
 * keyed by name would lose one.
 */
import { newRecipe, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { fragmentOf, type Sample } from '../sample.ts'

export const RECIPE_SAMPLE: Sample<RecipeRecord> = {
  record: {
    ...newRecipe('Clockwork_Key', 'src/reference-data/data/Defs/Invention/SetsI24.recipe'),
    DisplayName: 'Clockwork Key',
    Type: 'Drop',
    Workshop: 'Worktable_Invention',
    EnhancementReward: 'Boosts.Crafted_Clockwork_A.Crafted_Clockwork_A',
    Level: '25',
    Rarity: 'VeryRare',
    SalvageComponents: [
      { amount: 2, salvage: 'S_BrassCog' },
      { amount: 1, salvage: 'S_Spring' },
    ],
    extraFields: [
      { key: 'unlockHint', value: 'none' },
      { key: 'unlockHint', value: 'two words' },
    ],
  },
  files: [
    {
      ...fragmentOf(
        'data/defs/invention/SetsI24.recipe',
        'This DetailRecipe block is structurally merge-ready into the canonical SetsI24.recipe file. The Merge Tool will insert it by Name and reject duplicates.',
      ),
      filename: 'Clockwork_Key_FRAGMENT.recipe',
      section: 'data/defs/invention',
    },
  ],
}
