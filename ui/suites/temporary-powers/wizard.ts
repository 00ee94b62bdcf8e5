/*
 * Holds the questions for a new temporary power and the route that takes the answers to the page
 * CreateTemporaryPower. There startTemporaryPower reads them from the address by the same keys, so
 * a key renamed here has to be renamed there as well. The internal name and the mode are not asked
 * for but follow from other answers.
 */
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import { buildReferenceEntryOptions } from '#ui/reference/library/referenceEntryOptions.ts'

/**
 * Where an option is a pair, the value is what goes on to the new power and the label is what the
 * user reads: AoE is passed on, AoE (Sphere) is shown.
 */
export const TEMPORARY_POWER_WIZARD: WizardConfig = {
  displayName: 'Temporary Power',
  description: 'Answer a few questions to set up your temporary power workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new Temporary Power?',
      placeholder: 'e.g., EMP Glove',
      validate: displayNameRule('Please enter a temporary power name.'),
    },
    {
      key: 'category',
      type: 'dropdown',
      label: 'What temporary power category should it start from?',
      optional: true,
      placeholder: 'Select a category',
      description: 'Used only to choose defaults and organize output. Not exported as a fake field.',
      options: ['Combat Buff', 'Travel', 'Utility', 'Summon', 'Event', 'Accolade', 'Mission'],
    },
    {
      key: 'effectType',
      type: 'segmented',
      label: 'What use model should the power follow?',
      options: [
        { value: 'Click', label: 'Click (activated)' },
        { value: 'Toggle', label: 'Toggle (on/off)' },
        { value: 'Auto', label: 'Auto (auto-issued)' },
        { value: 'Passive', label: 'Passive (always on)' },
      ],
    },
    {
      key: 'targetType',
      type: 'dropdown',
      label: 'Who or what is the target?',
      placeholder: 'Select a target',
      options: ['Self', 'Ally', 'Enemy', { value: 'AoE', label: 'AoE (Sphere)' }, 'Cone', 'Location'],
    },
    {
      key: 'referenceEntryId',
      type: 'dropdown',
      label: 'Would you like to use a reference temporary power as a starting point?',
      optional: true,
      placeholder: 'None — start from scratch',
      description: 'Optional. Loads a real reference power as a template if selected.',
      // A function, so the list of examples is built when it is needed and not when the module
      // loads.
      options: () => buildReferenceEntryOptions('temporary'),
    },
  ],
  route: {
    page: 'CreateTemporaryPower',
    passes: {
      displayName: '',
      // A missing answer becomes an empty string first, so the name is always made from a string.
      internalName: ({ displayName }) => toPowersetInternalName(String(displayName ?? '')),
      effectType: 'Click',
      targetType: 'Self',
      category: '',
      referenceEntryId: '',
      // Choosing an example is what makes the mode template. With no choice, or an empty one, it
      // is scratch, so mode and example cannot contradict each other.
      mode: ({ referenceEntryId }) => (referenceEntryId ? 'template' : 'scratch'),
    },
  },
}
