/*
 * Defines the questions asked before an NPC workspace opens and the page that the answers lead to.
 * Each question's key appears again under the route's passes, so a renamed key has to change in
 * both places. The mode is the one passed value that isn't asked for: it is worked out from the
 * reference answer.
 */
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { DEFAULT_NPC_CLASS } from '#ui/records/npcs/npc.ts'
import { NPC_CLASSES, NPC_FACTIONS, NPC_TYPES } from '#ui/records/npcs/npcChoices.ts'
import { buildReferenceEntryOptions } from '#ui/reference/library/referenceEntryOptions.ts'

export const NPC_WIZARD: WizardConfig = {
  displayName: 'NPC',
  description: 'Answer a few questions to set up your NPC workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new NPC?',
      placeholder: 'e.g., Officer Flint',
      validate: displayNameRule('Please enter an NPC name.'),
    },
    {
      key: 'type',
      type: 'dropdown',
      label: 'What type of NPC is this?',
      placeholder: 'Select NPC type',
      options: NPC_TYPES,
    },
    {
      key: 'faction',
      type: 'dropdown',
      label: 'Which faction does this NPC belong to?',
      optional: true,
      placeholder: 'Select faction',
      options: NPC_FACTIONS,
    },
    {
      key: 'className',
      type: 'dropdown',
      label: 'What rank/class should this NPC use?',
      placeholder: 'Select rank',
      options: NPC_CLASSES,
    },
    {
      key: 'referenceEntryId',
      type: 'dropdown',
      label: 'Would you like to use an existing NPC as a reference template?',
      optional: true,
      placeholder: 'None — start from scratch',
      description: 'Optional. Loads real reference NPC data as a seed if selected.',
      // A function, unlike the constant lists above, so the entries are collected when the options
      // are asked for and not when this module loads.
      options: () => buildReferenceEntryOptions('npc'),
    },
  ],
  route: {
    page: 'CreateNPC',
    passes: {
      displayName: '',
      type: 'Contact',
      faction: '',
      className: DEFAULT_NPC_CLASS,
      referenceEntryId: '',
      // Any chosen reference entry gives 'template'. The question is optional, and without an
      // answer the mode is 'scratch'.
      mode: ({ referenceEntryId }) => (referenceEntryId ? 'template' : 'scratch'),
    },
  },
}
