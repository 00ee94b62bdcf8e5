/*
 * Builds the rows of the recipe form and decides which of three output fields a recipe uses.
 * `outputFieldOf` turns the family into one field name. The output rows ask it whether they apply,
 * and `sayOtherOutputs` asks it which filled fields belong to another family. The options for
 * salvage and enhancements are passed in by the caller, while family, type, workshop and rarity
 * use shared fixed lists.
 */
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FieldRow, FormRows } from '#ui/kit/form/fieldRows.ts'
import type { SelectOption } from '#ui/kit/form/Select.tsx'
import {
  RECIPE_FAMILY_OPTIONS,
  RECIPE_RARITY_OPTIONS,
  RECIPE_TYPE_OPTIONS,
  RECIPE_WORKSHOP_OPTIONS,
} from '#ui/records/crafting/craftingChoices.ts'
import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { keptLinesRow, noticeRow } from '../formRows.tsx'

type OutputField = 'EnhancementReward' | 'RecipeReward' | 'TableReward'

/**
 * Sets the order in which the note names leftover outputs. The compiler accepts a shorter list, so
 * a field added to `OutputField` must be added here too, or the note would leave it out.
 */
const OUTPUTS: readonly OutputField[] = ['EnhancementReward', 'RecipeReward', 'TableReward']

/** The field in which a recipe of this family names what it makes. */
export function outputFieldOf({ family }: Pick<RecipeRecord, 'family'>): OutputField {
  if (family === 'enhancement') return 'EnhancementReward'
  // Any other family, an undefined one included, ends at `TableReward`, so a recipe has an output
  // field even before a family is chosen.
  return family === 'recipe_purchase' ? 'RecipeReward' : 'TableReward'
}

/**
 * Lists the outputs of other families that were typed earlier: they are still written to the file, though their fields
 * are hidden.
 */
function sayOtherOutputs(recipe: RecipeRecord) {
  const others = OUTPUTS.filter(field => field !== outputFieldOf(recipe) && recipe[field])
  // Gives false when nothing is left over, so there is no note. For the family `enhancement` with
  // `TableReward` set to `T`, it gives "Also in the file: TableReward T".
  return others.length > 0 && `Also in the file: ${others.map(field => `${field} ${recipe[field]}`).join(', ')}`
}

/**
 * The three output rows share one label, and their `when` conditions exclude each other, so they
 * look like one field that follows the family. Each is bound to its own record field, so a change
 * of family doesn't move or clear what was typed.
 */
const outputRow = (field: OutputField, placeholder: string): FieldRow<RecipeRecord> => ({
  when: recipe => outputFieldOf(recipe) === field,
  label: 'Output Reference',
  field,
  control: 'text',
  placeholder,
  note: sayOtherOutputs,
})

/** The options for the components of a recipe, and for what it makes. */
export interface RecipeOptions {
  salvage: readonly SelectOption<string>[]
  /**
   * A chosen value goes into `EnhancementReward` as it is, so it must be the full path that
   * recipes use, not the bare enhancement name.
   */
  enhancements: readonly SelectOption<string>[]
}

/**
 * The `EnhancementReward` row spreads `outputRow` first and then sets `control` and `options`:
 * later keys win, so it becomes a pick list but keeps its condition and note.
 */
export const makeRecipeFields = ({ salvage, enhancements }: RecipeOptions): FormRows<RecipeRecord> => [
  noticeRow(
    'info',
    () =>
      'Only enhancement recipes and simple recipe-purchase recipes are in the automatic route. Table rewards and store recipes require manual review.',
  ),
  noticeRow(
    'warning',
    ({ family }) =>
      `${family} recipes are outside the automatic route. Export will be fragment-only and may require manual merge tuning.`,
    ({ family }) => family === 'table_reward',
  ),
  {
    label: 'Internal Name *',
    field: 'Name',
    control: 'text',
    placeholder: 'Recipe_Internal_Name',
    help: 'Technical name used in game code. No spaces.',
    examples: ['Aegis_A_25', 'BrainStormConvertAllCommon'],
  },
  { label: 'Display Name', field: 'DisplayName', control: 'text', placeholder: 'P123456789 or readable name' },
  {
    label: 'Recipe Family',
    field: 'family',
    control: 'choice',
    options: RECIPE_FAMILY_OPTIONS,
    placeholder: 'Select a family',
    isNote: true,
  },
  { label: 'Type', field: 'Type', control: 'choice', options: RECIPE_TYPE_OPTIONS },
  { label: 'Workshop', field: 'Workshop', control: 'choice', options: RECIPE_WORKSHOP_OPTIONS },
  {
    ...outputRow('EnhancementReward', 'Boosts.Crafted_SetName_A.Crafted_SetName_A'),
    control: 'pick',
    options: enhancements,
  },
  outputRow('RecipeReward', 'RecipeRewardName'),
  outputRow('TableReward', 'RecipeRewardName'),
  { label: 'Level', field: 'Level', control: 'text', placeholder: '25' },
  { label: 'Rarity', field: 'Rarity', control: 'choice', options: RECIPE_RARITY_OPTIONS, placeholder: 'Select rarity' },
  { label: 'Creation Cost', field: 'CreationCost', control: 'text', placeholder: '0' },
  {
    label: 'Icon',
    field: 'Icon',
    control: 'text',
    placeholder: 'E_ICON_GEN_ENDURANCE_DISC_01.tga',
    picker: IconLibraryPicker,
  },
  { label: 'Short Help', field: 'DisplayShortHelp', control: 'text', placeholder: 'Brief tooltip', isNote: true },
  { label: 'Display Tab Name', field: 'DisplayTabName', control: 'text', placeholder: 'Tab label' },
  { label: 'Help Text', field: 'DisplayHelp', control: 'lines', placeholder: 'Full description' },
  {
    list: 'SalvageComponents',
    label: 'Salvage Components',
    itemLabel: 'Component',
    note: 'What a player hands in to make it.',
    look: 'table',
    // Starts with the same amount that `emptyAs` names for an emptied field.
    create: () => ({ amount: 1, salvage: '' }),
    title: ({ salvage }) => salvage,
    rows: [
      { label: 'Amount', field: 'amount', control: 'number', whole: true, emptyAs: 1, placeholder: '1' },
      { label: 'Salvage', field: 'salvage', control: 'pick', options: salvage, placeholder: 'Select salvage' },
    ],
  },
  keptLinesRow(({ extraFields }) => extraFields.map(({ key, value }) => [key, value])),
]
