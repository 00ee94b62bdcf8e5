/*
 * Holds the questions for a new powerset and the route that carries the answers to the
 * PowersetEditor page. An answer is stored under the key of its question, and the functions under
 * passes read it by that key, so the two have to be renamed together. Values that no question asks
 * for, such as the internal name, are worked out on the way.
 */
import { storageManager } from '#ui/data/storageManager.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'

/** The questions need the archetype catalog, so load that first. */
export const POWERSET_WIZARD: WizardConfig = {
  displayName: 'Powerset',
  description: 'Answer a few questions to set up your powerset workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new Powerset?',
      placeholder: 'e.g., Fire Blast',
      // Returns undefined for a good name and a message for a bad one. A name of three spaces is
      // trimmed to nothing and gets the message.
      validate: name => (String(name ?? '').trim() ? undefined : 'Please enter a powerset name.'),
    },
    {
      key: 'archetype',
      type: 'dropdown',
      label: 'Which Archetype is the powerset for?',
      placeholder: 'Select an archetype',
      // A function, so that the lists are read when the options are needed and not when this
      // module loads, at which time the catalog may still be empty. The user's own archetypes come
      // first. The value is the name and not an id, so that is what the route passes on.
      options: () => [
        ...storageManager.localProvider
          .list('Archetype')
          .map(own => ({ value: nameOf(own), label: `${nameOf(own)} (yours)` })),
        ...listArchetypes().map(({ displayName, faction }) => ({
          value: displayName,
          label: `${displayName} (${faction})`,
        })),
      ],
    },
    {
      key: 'slot',
      type: 'segmented',
      label: 'Is this a Primary or Secondary powerset?',
      options: ['Primary', 'Secondary'],
    },
    {
      key: 'mode',
      type: 'template',
      label: 'Would you like a template to work from or start from scratch?',
      options: [
        {
          value: 'template',
          label: 'Start from a reference template',
          description: 'Clone a matching reference powerset as a starting point.',
        },
        {
          value: 'scratch',
          label: 'Start from scratch',
          description: 'Use an empty but valid archetype primary/secondary DEF template.',
        },
      ],
    },
    {
      key: 'theme',
      type: 'dropdown',
      label: 'Optional: choose a broad theme focus',
      optional: true,
      description: 'This is only used for helpful defaults. It does not invent unsupported DEF fields.',
      options: [
        { value: '', label: 'No theme focus' },
        { value: 'damage', label: 'Damage / Ranged or Melee' },
        { value: 'control', label: 'Control / Debuff' },
        { value: 'support', label: 'Support / Buff' },
        { value: 'defense', label: 'Defense / Survival' },
        { value: 'pets', label: 'Pets / Summoning' },
      ],
    },
  ],
  route: {
    page: 'PowersetEditor',
    passes: {
      displayName: '',
      // The answer may be missing or not a string, so it becomes a string before the name is made
      // from it.
      internalName: ({ displayName }) => toPowersetInternalName(String(displayName ?? '')),
      archetype: '',
      slot: '',
      mode: 'scratch',
      // The choice without a focus has an empty value and is passed as undefined, while pets goes
      // on as pets.
      theme: ({ theme }) => (theme ? String(theme) : undefined),
    },
  },
}
