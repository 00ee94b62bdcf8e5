/*
 * Defines the questions for a new inspiration and how the answers become the address of the
 * CreateInspiration page. The names under passes are the parameters that the inspiration editor
 * reads when it starts a new form, so a name changed on one side must be changed on the other.
 */
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { Answers } from '#ui/kit/wizard/questions.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'

/**
 * Answers are loosely typed, so the value is checked to be a list and its entries are turned into
 * text. A missing answer and an empty selection both give ['healing'], so the result has at least
 * one entry.
 */
const effectsOf = ({ effectTypes }: Answers) =>
  Array.isArray(effectTypes) && effectTypes.length > 0 ? effectTypes.map(String) : ['healing']

export const INSPIRATION_WIZARD: WizardConfig = {
  displayName: 'Inspiration',
  description: 'Answer a few questions to set up your inspiration workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new Inspiration?',
      placeholder: 'e.g., Second Chance',
      validate: displayNameRule('Please enter an inspiration name.'),
    },
    {
      key: 'effectTypes',
      type: 'multiSelect',
      label: 'What kind of effect should it grant?',
      maxSelections: 2,
      description:
        'Pick one or more — dual-type inspirations (Tactical = Accuracy + Damage, Guarded = Defense + Resistance) combine two families.',
      options: [
        { value: 'healing', label: 'Healing (Respite)' },
        { value: 'endurance', label: 'Endurance (Catch a Breath)' },
        { value: 'damage', label: 'Damage Buff (Enrage)' },
        { value: 'defense', label: 'Defense (Luck)' },
        { value: 'resistance', label: 'Damage Resistance (Sturdy)' },
        { value: 'accuracy', label: 'Accuracy / Perception (Insight)' },
        { value: 'mezProtection', label: 'Mez Protection (Discipline)' },
        { value: 'breakFree', label: 'Break Free' },
        { value: 'awaken', label: 'Self-Resurrection (Awaken)' },
      ],
    },
    {
      key: 'tier',
      type: 'segmented',
      label: 'What strength tier is it?',
      description: 'Tiers reuse the canonical Inspirations.Small / .Medium / .Large powersets and magnitudes.',
      options: [
        { value: 'Small', label: 'Small (Lvl 1)' },
        { value: 'Medium', label: 'Medium (Lvl 2)' },
        { value: 'Large', label: 'Large (Lvl 3)' },
      ],
    },
  ],
  route: {
    page: 'CreateInspiration',
    passes: {
      displayName: '',
      // The wizard does not ask for this name but derives it. A missing display name counts as
      // empty, since String alone would turn it into the text 'undefined'.
      internalName: ({ displayName }) => toPowersetInternalName(String(displayName ?? '')),
      // The editor splits this at the commas again, so a family value must not contain one.
      effectTypes: answers => effectsOf(answers).join(','),
      // The first pick is the main family, the same rule that the form's family field follows.
      effectType: answers => effectsOf(answers)[0],
      tier: 'Small',
      mode: () => 'scratch',
    },
  },
}
