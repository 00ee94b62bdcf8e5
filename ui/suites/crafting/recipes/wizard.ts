/*
 * Builds the questions for a new recipe and the route that takes the answers to the `CreateRecipe`
 * page. The reference library is loaded first, because its recipes become the options of one
 * question and its unreadable files are named in that question's description. The question keys
 * are repeated in `route.passes`, so a key must be renamed in both places.
 */
import type { RecipeReferenceLibrary } from '#ui/defs/crafting/recipeLibrary.ts'
import { internalNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import {
  RECIPE_FAMILY_OPTIONS,
  RECIPE_TYPE_OPTIONS,
  RECIPE_WORKSHOP_OPTIONS,
} from '#ui/records/crafting/craftingChoices.ts'
import { recipeFamilyOf } from '#ui/records/crafting/recipe.ts'
import { loadRecipeReferenceLibrary } from '#ui/reference/crafting/recipeReferenceLibrary.ts'
import { trimmed } from '../trimmedAnswer.ts'

/**
 * Recipes after the first 100, in the library's order, can't be chosen in the dropdown. A library
 * of 250 gives 101 options, with the one for no reference.
 */
const MOST_REFERENCES = 100

/**
 * The empty value means no reference, the same value that `route.passes` has for
 * `referenceRecipeName`.
 */
const referenceOptions = ({ recipes }: RecipeReferenceLibrary) => [
  { value: '', label: 'None — start from scratch' },
  ...recipes
    .slice(0, MOST_REFERENCES)
    .map(recipe => ({ value: recipe.Name, label: `${recipe.Name} (${recipeFamilyOf(recipe)})` })),
]

/**
 * If the library can't be loaded at all, the promise rejects and there is no wizard. Single
 * unreadable files don't stop it: they are listed in `missingFiles`.
 */
export async function loadRecipeWizard(): Promise<WizardConfig> {
  const library = await loadRecipeReferenceLibrary()
  // With no missing files this is an empty string, which counts as false below and selects the
  // ordinary description.
  const missing = library.missingFiles.join(', ')
  return {
    displayName: 'Recipe / Crafting',
    description: 'Answer a few questions to set up your DetailRecipe workspace.',
    questions: [
      {
        key: 'internalName',
        type: 'text',
        label: 'What is the internal name of your new recipe?',
        placeholder: 'e.g., MySet_A_25',
        validate: internalNameRule,
      },
      {
        key: 'family',
        type: 'dropdown',
        label: 'What recipe family are you creating?',
        placeholder: 'Select a recipe family',
        options: RECIPE_FAMILY_OPTIONS,
      },
      {
        key: 'referenceRecipeName',
        type: 'dropdown',
        label: 'Which reference recipe should be cloned?',
        optional: true,
        placeholder: 'None — start from scratch',
        description: missing
          ? `Some recipes are missing here, because these files could not be read: ${missing}.`
          : 'Optional. Loads a real reference DetailRecipe as a template if selected.',
        options: referenceOptions(library),
      },
      {
        key: 'type',
        type: 'dropdown',
        label: 'What recipe type should it use?',
        placeholder: 'Select a type',
        options: RECIPE_TYPE_OPTIONS,
      },
      {
        key: 'workshop',
        type: 'dropdown',
        label: 'Which worktable should it appear under?',
        placeholder: 'Select a workshop',
        options: RECIPE_WORKSHOP_OPTIONS,
      },
    ],
    route: {
      page: 'CreateRecipe',
      passes: {
        internalName: trimmed('internalName'),
        family: 'enhancement',
        referenceRecipeName: '',
        type: 'Drop',
        workshop: 'Worktable_Invention',
      },
    },
  }
}
