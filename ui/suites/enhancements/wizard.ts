/*
 * Describes the questions that come before the enhancement editor and how their answers become
 * parameters of its address. The name is checked against a pattern, the kind is picked from
 * templates, and the level band may be left open. The wizard config holds no state: the wizard
 * that runs it keeps the answers and hands them to the route at the end.
 */
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'

/**
 * The rule for names of sets. They may be longer than other names and have apostrophes, because players read them on a
 * tooltip.
 */
const SET_NAME = /^[A-Za-z0-9][\w\s'-]{0,49}$/

export const ENHANCEMENT_SET_WIZARD: WizardConfig = {
  displayName: 'Enhancement Set',
  description: 'Answer a few questions to set up your enhancement set workspace.',
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is the name of your new Enhancement Set?',
      placeholder: 'e.g., Thunderstrike Mastery',
      // Returns undefined for a name that passes and the message to show for one that doesn't. The
      // pattern takes one letter or digit and up to 49 more characters, which makes the 50 of the
      // message. "Thunderstrike Mastery" has 21 and passes, while "_Storm" fails on its first
      // character.
      validate: answer => {
        const name = String(answer ?? '').trim()
        if (!name) return 'Please enter a set name.'
        return SET_NAME.test(name) ? undefined : 'Name must be 1-50 characters and start with a letter or number.'
      },
    },
    {
      key: 'setKind',
      type: 'template',
      label: 'What kind of enhancement set is this?',
      options: [
        {
          value: 'invention',
          label: 'Invention Origin Set',
          description: 'A standard multi-piece IO set with set bonuses.',
        },
        { value: 'archetype', label: 'Archetype Origin Set', description: 'An AT-specific set (e.g. Blaster-only).' },
        {
          value: 'special',
          label: 'Special / Unique',
          description: 'Hami-O, event, or other special enhancement family.',
        },
      ],
    },
    {
      key: 'levelBand',
      type: 'dropdown',
      label: 'What level band should the set target?',
      optional: true,
      description: 'Used only as a helpful default for planning. The full editor controls real level ranges.',
      options: [
        { value: '', label: 'No preference' },
        { value: 'low', label: 'Low (10–25)' },
        { value: 'mid', label: 'Mid (25–40)' },
        { value: 'high', label: 'High (40–50)' },
        { value: 'endgame', label: 'Endgame (50)' },
      ],
    },
  ],
  route: {
    page: 'CreateEnhancement',
    passes: {
      displayName: '',
      setKind: 'invention',
      // A missing or empty band becomes undefined, which leaves the parameter out of the address.
      // A chosen one such as "mid" is passed on as it is.
      levelBand: ({ levelBand }) => String(levelBand ?? '') || undefined,
    },
  },
}
