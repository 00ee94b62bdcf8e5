/*
 * Builds the recipe editor from data that the page has loaded. The address supplies the first
 * values, and a stock recipe found under the reference name is merged into them. Loading faults
 * become warning rows above the fields, so the form stays usable when something couldn't be read.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { FormRow } from '#ui/kit/form/fieldRows.ts'
import {
  mergeRecipeWithReference,
  newRecipe,
  type RecipeRecord,
  USUAL_RECIPE_FILE,
} from '#ui/records/crafting/recipe.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { noticeRow } from '../formRows.tsx'
import { MergeTarget } from '../MergeTarget.tsx'
import { makeRecipeFields, outputFieldOf, type RecipeOptions } from './fields.ts'

/** The loaded data that the form needs: the stock recipes and the options of its fields. */
export interface RecipeStart {
  /**
   * Undefined if no stock recipe is wanted or the library has no data. The form then starts from
   * the address and the defaults.
   */
  stock?: ReadonlyMap<string, RecipeRecord> | undefined
  options: RecipeOptions
  /** What could not be loaded of the game's data. */
  faults: readonly string[]
}

/** Returns the recipe that a new form starts with, from the page's address. */
export function startRecipe(query: URLSearchParams, stock?: RecipeStart['stock']): RecipeRecord {
  const referenceRecipeName = query.get('referenceRecipeName') ?? ''
  // The defaults use || so that a parameter that is present but empty, such as "type=", falls back
  // as well.
  const recipe: RecipeRecord = {
    ...newRecipe(query.get('internalName') ?? '', USUAL_RECIPE_FILE),
    family: query.get('family') || 'enhancement',
    Type: query.get('type') || 'Drop',
    Workshop: query.get('workshop') || 'Worktable_Invention',
    referenceRecipeName,
  }
  return mergeRecipeWithReference(recipe, stock?.get(referenceRecipeName))
}

/**
 * Keeps what follows the last slash, so "a/b.recipe" gives "b.recipe". An empty path splits into
 * one empty string, which is why the fallback needs || and not ??.
 */
const stockFileOf = ({ sourceFile }: RecipeRecord) => sourceFile.split('/').at(-1) || 'Enhancements.recipe'

/**
 * The output is read through outputFieldOf, as the field that holds it depends on the recipe.
 */
const REVIEW: readonly FactRow<RecipeRecord>[] = [
  ['Internal Name:', ({ Name }) => Name || '<not set>'],
  ['Family:', ({ family }) => family || '<not set>'],
  ['Output:', recipe => recipe[outputFieldOf(recipe)] || '<not set>'],
  ['Merge Target:', recipe => <MergeTarget file={stockFileOf(recipe)} />],
]

export const makeRecipeEditor = ({ stock, options, faults }: RecipeStart): EditorSuite<'Recipe'> => ({
  kind: 'Recipe',
  frame: 'page',
  creating: {
    title: 'Create New Recipe',
    subtitle: 'Design a DetailRecipe for enhancements, recipe purchases, or table rewards',
  },
  editing: { title: 'Edit Recipe', subtitle: 'Modify your recipe and regenerate the .recipe fragment' },
  // The editor passes only the query, so the stock recipes are bound here. They must be loaded
  // before the form opens.
  start: query => startRecipe(query, stock),
  unnamed: 'Internal Name is required.',
  needsNoDisplayName: true,
  savesUnfinished: true,
  hasOneMode: true,
  sections: [
    {
      title: 'Recipe',
      rows: [
        ...faults.map((fault): FormRow<RecipeRecord> => noticeRow('warning', () => fault)),
        ...makeRecipeFields(options),
      ],
    },
  ],
  review: REVIEW,
})
