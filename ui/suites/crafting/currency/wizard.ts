/*
 * Asks for the starting values of a currency and passes them to the page that creates it. The keys
 * under passes are the parameter names that startTokenCurrency reads, so both must change
 * together.
 */
import { internalNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { trimmed } from '../trimmedAnswer.ts'
import { TOKEN_RARITIES } from './tokenCurrency.ts'

/**
 * The rarity options are the same list that startTokenCurrency checks against.
 */
export const TOKEN_CURRENCY_WIZARD: WizardConfig = {
  displayName: 'Token Currency',
  description:
    "Answer a few questions to set up your token salvage currency. The game's built-in economy currencies are hardcoded in the engine and can't be edited — this creates a brand-new token consumed by recipes.",
  questions: [
    {
      key: 'internalName',
      type: 'text',
      label: 'What is the internal name of your token currency?',
      placeholder: 'e.g., S_MyToken',
      validate: internalNameRule,
    },
    {
      key: 'displayName',
      type: 'text',
      label: 'What display name should players see?',
      optional: true,
      placeholder: 'e.g., Astro Merit',
    },
    {
      key: 'rarity',
      type: 'dropdown',
      label: 'What rarity should the token have?',
      placeholder: 'Select a rarity',
      options: TOKEN_RARITIES,
    },
    {
      key: 'createRecipe',
      type: 'advanced-toggle',
      label: 'Also create a sample recipe that consumes this token?',
      optional: true,
      switchLabel: 'Create a consuming DetailRecipe too',
    },
  ],
  route: {
    page: 'CreateTokenCurrency',
    passes: {
      internalName: trimmed('internalName'),
      // An empty or unanswered name becomes undefined.
      displayName: ({ displayName }) => String(displayName ?? '') || undefined,
      rarity: 'Uncommon',
      // Gives the text "true" or "false", and an unanswered toggle gives "false". The page turns
      // the recipe on for exactly "true".
      createRecipe: ({ createRecipe }) => String(createRecipe === true),
    },
  },
}
