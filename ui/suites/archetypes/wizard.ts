/*
 * Describes the wizard for a new archetype: its questions, and the values that its answers pass on
 * to the ArchetypeEditor page. Some of these values are computed from the answers by functions
 * under passes. The editor reads them from its address as text, so numbers and switches are passed
 * as strings. The keys under passes have to match the names that the editor asks for.
 */
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { Answers } from '#ui/kit/wizard/questions.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { toArchetypeInternalName } from '#ui/records/identifier.ts'
import { getArchetypeById, listHeroArchetypes, listVillainArchetypes } from '#ui/reference/archetypeCatalog.ts'

/** The factor for the hit points of the reference class, by answer. Other answers don't change them. */
const HP_SCALE_PRESETS: ReadonlyMap<unknown, string> = new Map([
  ['tank', '1.25'],
  ['squishy', '0.8'],
])

/**
 * A missing answer is looked up as '', and an id that the catalog doesn't find gives an empty
 * header. Callers can therefore read a category without a check and fall back to ''.
 */
const headerOf = ({ baseArchetypeId }: Answers) => getArchetypeById(String(baseArchetypeId ?? ''))?.header ?? {}

export const ARCHETYPE_WIZARD: WizardConfig = {
  displayName: 'Archetype',
  description: 'Answer a few questions to set up your archetype workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new Archetype?',
      placeholder: 'e.g., Psi Blaster',
      validate: displayNameRule('Please enter an archetype name.'),
    },
    {
      key: 'faction',
      type: 'segmented',
      label: 'Which faction should this Archetype belong to?',
      options: ['Hero', 'Villain'],
    },
    {
      key: 'baseArchetypeId',
      type: 'dropdown',
      label: 'Which existing Archetype should be used as a reference template?',
      placeholder: 'Select a reference archetype',
      // Depends on the answer to the faction question above. Any answer but 'Villain', or none
      // yet, lists the hero classes.
      options: ({ faction }) =>
        (faction === 'Villain' ? listVillainArchetypes() : listHeroArchetypes()).map(({ id, displayName }) => ({
          value: id,
          label: `${displayName} (${id})`,
        })),
    },
    {
      key: 'roleFamily',
      type: 'dropdown',
      label: 'What role family best describes this Archetype?',
      optional: true,
      description: 'Used only for editor metadata and filtering. Not exported into game files.',
      options: ['Melee', 'Ranged', 'Support', 'Control', 'Pet', 'Hybrid'],
    },
    {
      key: 'statPreset',
      type: 'segmented',
      label: 'Stat identity — how tough should this Archetype feel?',
      optional: true,
      description:
        'Optional starting point: scales the inherited HitPoints curve. You can fine-tune or remove this in the Stats tab. Skip to keep the base stats verbatim.',
      options: [
        { value: 'inherit', label: 'Balanced — inherit base stats' },
        { value: 'tank', label: 'Tank-like — higher HP curve (+25%)' },
        { value: 'squishy', label: 'Squishy — lower HP curve (−20%)' },
      ],
    },
    {
      key: 'mode',
      type: 'advanced-toggle',
      label: 'Would you like to start in Basic or Advanced editor mode?',
      optional: true,
      switchLabel: 'Start in Advanced editor mode',
    },
  ],
  route: {
    page: 'ArchetypeEditor',
    passes: {
      displayName: '',
      // A name without usable characters, such as '!?', gives ''. The editor then takes its own
      // default name.
      internalName: ({ displayName }) => toArchetypeInternalName(String(displayName ?? '')),
      faction: 'Hero',
      baseArchetypeId: '',
      primaryCategory: answers => headerOf(answers).PrimaryCategory ?? '',
      secondaryCategory: answers => headerOf(answers).SecondaryCategory ?? '',
      roleFamily: '',
      // Not the answer to the question of the same key: that one is about the Advanced switch and
      // is passed on as advanced below. This mode tells the editor that the class starts from a
      // template.
      mode: () => 'template',
      // A skipped question counts as false. The editor compares with the text 'true'.
      advanced: ({ mode }) => String(mode === true),
      // 'tank' gives '1.25', so 1000 inherited hit points become 1250. 'inherit' and a skipped
      // question are not in the map and give undefined.
      hpScale: ({ statPreset }) => HP_SCALE_PRESETS.get(statPreset),
    },
  },
}
