/*
 * Declares the questions asked before an Incarnate power is created and the page their answers
 * lead to. Each question has a `key`, and the route's `passes` holds an entry under the same key,
 * so a key renamed in one place must be renamed in the other. One further entry, `mode`, has no
 * question of its own and is worked out from two of the answers.
 */
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { buildReferenceEntryOptions } from '#ui/reference/library/referenceEntryOptions.ts'

/**
 * These entries are plain strings, while the tier and template lists pair a value with a label.
 * There is one text for both, so rewording an entry changes more than what the user reads.
 */
const SLOTS = ['Alpha', 'Judgement', 'Interface', 'Destiny', 'Lore', 'Hybrid', 'Genesis', 'Mind', 'Vitae']

export const INCARNATE_WIZARD: WizardConfig = {
  displayName: 'Incarnate Power',
  description: 'Answer a few questions to set up your Incarnate power workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new Incarnate content?',
      placeholder: 'e.g., Ion Judgement',
      validate: displayNameRule('Please enter an Incarnate power name.'),
    },
    {
      key: 'slotKey',
      type: 'dropdown',
      label: 'Which Incarnate slot or content family is this for?',
      placeholder: 'Select a slot',
      options: SLOTS,
    },
    {
      key: 'tier',
      type: 'dropdown',
      label: 'What tier or rarity should it start from?',
      placeholder: 'Select a tier',
      options: [
        { value: '1', label: 'Common (Tier 1)' },
        { value: '2', label: 'Uncommon (Tier 2)' },
        { value: '3', label: 'Rare (Tier 3)' },
        { value: '4', label: 'Very Rare (Tier 4)' },
      ],
    },
    {
      key: 'templateKey',
      type: 'dropdown',
      label: 'Would you like to use a reference template or start from scratch?',
      optional: true,
      placeholder: 'Blank — no template',
      description: 'Templates provide a source-faithful starting power block and AttribMod.',
      options: [
        { value: '', label: 'Blank — no template' },
        { value: 'judgement_click', label: 'Judgement Click Attack' },
        { value: 'aoe_attack', label: 'AoE Incarnate Attack' },
        { value: 'passive_effect', label: 'Passive Incarnate Effect' },
      ],
    },
    {
      key: 'referenceEntryId',
      type: 'dropdown',
      label: 'Would you like to seed from a reference library Incarnate power?',
      optional: true,
      placeholder: 'None — start from scratch',
      description: 'Optional. Loads real reference content as a seed if selected.',
      // A function instead of a list, so the reference options are built when the wizard asks for
      // them and not while this module loads.
      options: () => buildReferenceEntryOptions('incarnate'),
    },
  ],
  route: {
    page: 'CreateIncarnatePower',
    passes: {
      displayName: '',
      slotKey: '',
      tier: '1',
      templateKey: '',
      referenceEntryId: '',
      // Either source is enough for 'template': `templateKey` 'aoe_attack' with an empty
      // `referenceEntryId` gives 'template', and two empty answers give 'scratch'. This relies on
      // the blank template option having the value '', which is falsy.
      mode: ({ templateKey, referenceEntryId }) => (templateKey || referenceEntryId ? 'template' : 'scratch'),
    },
  },
}
