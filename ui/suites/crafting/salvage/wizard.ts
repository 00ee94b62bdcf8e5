/*
 * Holds the questions for a new piece of salvage and the route that takes the answers to the
 * `CreateSalvage` page. The five question keys come back in `route.passes`, and `startSalvage`
 * reads the same five names from the address, so a key must be renamed in all three places.
 */
import { internalNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { SALVAGE_RARITY_OPTIONS } from '#ui/records/crafting/craftingChoices.ts'
import { trimmed } from '../trimmedAnswer.ts'

/**
 * The reference name is typed freely and looked up exactly, so it is trimmed: " Circuit_Board "
 * would find nothing in the stock. The type options are written out here so that their labels can
 * say which type is supported, but their values must stay the ones the form compares.
 */
export const SALVAGE_WIZARD: WizardConfig = {
  displayName: 'Salvage',
  description: 'Answer a few questions to set up your salvage item workspace.',
  questions: [
    {
      key: 'internalName',
      type: 'text',
      label: 'What is the internal name of your Salvage item?',
      placeholder: 'e.g., Circuit_Board',
      validate: internalNameRule,
    },
    {
      key: 'type',
      type: 'dropdown',
      label: 'What type of salvage is this?',
      placeholder: 'Select a salvage type',
      options: [
        { value: 'Invention', label: 'Invention (supported)' },
        { value: 'Base', label: 'Base (manual review required)' },
        { value: 'Token', label: 'Token (manual review required)' },
      ],
    },
    {
      key: 'referenceSalvageName',
      type: 'text',
      label: 'Would you like to clone an existing reference salvage item?',
      optional: true,
      placeholder: 'e.g., Circuit_Board (leave blank to start from scratch)',
      description: 'Optional. Enter the internal Name of a reference salvage item to copy defaults from.',
    },
    {
      key: 'rarity',
      type: 'dropdown',
      label: 'What rarity should this salvage have?',
      optional: true,
      placeholder: 'Select a rarity',
      options: SALVAGE_RARITY_OPTIONS,
    },
    {
      key: 'icon',
      type: 'text',
      label: 'What icon filename should this salvage use?',
      optional: true,
      placeholder: 'e.g., Salvage_Tech_01.tga',
    },
  ],
  route: {
    page: 'CreateSalvage',
    passes: {
      internalName: trimmed('internalName'),
      type: 'Invention',
      referenceSalvageName: trimmed('referenceSalvageName'),
      rarity: '',
      icon: '',
    },
  },
}
