/*
 * Defines the questions that set up a new animation and the values that are handed to the
 * CreateAnimation page. The keys of the questions name the answers, and the functions under the
 * route derive values from them. Several of the passed names are the query parameters that
 * startAnimation in editor.tsx reads, so a renamed one has to change in both places.
 */
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { ANIMATION_STYLE_BITS } from '#ui/records/animations/animationStyles.ts'
import { buildReferenceEntryOptions } from '#ui/reference/library/referenceEntryOptions.ts'

export const ANIMATION_WIZARD: WizardConfig = {
  displayName: 'Animation / PFX',
  description: 'Answer a few questions to set up your animation/PFX workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of the new Animation/PFX asset?',
      placeholder: 'e.g., Fire Blast Flares',
      validate: displayNameRule('Please enter an animation name.'),
    },
    {
      key: 'referenceEntryId',
      type: 'dropdown',
      label: 'Would you like to use a reference Animation/PFX template?',
      optional: true,
      placeholder: 'None — start from scratch',
      description: 'Optional. Seeds fields from a real game .pfx file.',
      options: () => buildReferenceEntryOptions('animation', { includeNonPlayer: false }),
    },
    {
      key: 'attackStyle',
      type: 'segmented',
      label: 'What trigger/usage context should it start from?',
      options: Object.keys(ANIMATION_STYLE_BITS),
    },
    {
      key: 'linkTarget',
      type: 'dropdown',
      label: 'What should this asset attach to?',
      placeholder: 'Select a link target',
      options: [
        { value: 'none', label: 'None (standalone PFX)' },
        { value: 'powerset', label: 'Powerset' },
        { value: 'archetype', label: 'Archetype' },
        { value: 'power', label: 'Power' },
        { value: 'npc', label: 'NPC' },
      ],
    },
    {
      key: 'mode',
      type: 'advanced-toggle',
      label: 'Would you like to start in Advanced editor mode?',
      optional: true,
      switchLabel: 'Start in Advanced editor mode',
    },
  ],
  route: {
    page: 'CreateAnimation',
    passes: {
      displayName: '',
      referenceEntryId: '',
      attackStyle: 'Ranged',
      linkTarget: 'none',
      // This isn't the answer to the question with the key 'mode'. It says whether a reference was
      // picked: with one it is 'template', without one 'scratch'.
      mode: ({ referenceEntryId }) => (referenceEntryId ? 'template' : 'scratch'),
      // The answer of the toggle travels under this name. An untouched toggle gives 'false', since
      // only a real true counts.
      advanced: ({ mode }) => String(mode === true),
    },
  },
}
