/*
 * Defines the wizard's questions and the address to which its answers lead. Earlier answers shape
 * later questions: the scope decides which gate is asked for and which templates are offered, and
 * the template decides the tuning question. At the end the route turns the answers into query
 * parameters, which startMechanic reads to build the first chain. The names in the route and in
 * that function must therefore agree.
 */
import { storageManager } from '#ui/data/storageManager.ts'
import { isPowerPath } from '#ui/export/checks/inherent-powers/mechanicGates.ts'
import { displayNameRule } from '#ui/kit/wizard/nameRules.ts'
import type { Answers } from '#ui/kit/wizard/questions.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { toInternalName } from '#ui/records/identifier.ts'
import { getMechanicTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { listClassGates } from './classGates.ts'
import { MECHANIC_SCOPE_OPTIONS } from './mechanicScopes.ts'
import { listTemplatesWithGallery } from './templateGallery.ts'
import { getTuningQuestion } from './tuningQuestions.ts'

/**
 * No answer counts as "archetype", the same default that the route passes on, so the templates are
 * filtered for the scope that the editor will receive.
 */
const scopeOf = ({ scope }: Answers) => textOf(scope) || 'archetype'
/**
 * Undefined for a missing answer as well as for an unknown id, so callers have to allow for both.
 */
const templateOf = ({ template }: Answers) => getMechanicTemplate(textOf(template))

const fitsScope = (scopes: readonly string[], answers: Answers) => scopes.includes(scopeOf(answers))

/** The questions need the stock classes, so load those first. */
export const INHERENT_POWER_WIZARD: WizardConfig = {
  displayName: 'Inherent Power',
  description:
    "Answer a few questions to design an inherent power — a gameplay-identity system like Brute's Fury, Dominator's Domination, or Kinetic Assault's Impulse stacks.",
  questions: [
    {
      key: 'displayName',
      type: 'text',
      label: 'What is your inherent power called?',
      placeholder: 'e.g., Battle Frenzy',
      description:
        'The name players see in-game. Existing inherent powers are things like Fury, Domination, and Critical Hits.',
      validate: displayNameRule('Please enter an inherent power name.'),
    },
    {
      key: 'scope',
      type: 'segmented',
      label: 'Who gets this inherent power?',
      description:
        'Inherent powers live in different places: Archetype = only one class (Fury is Brute-only). Powerset = anyone who owns a power from one set (Impulse belongs to Kinetic Assault). Universal = every character, like Sprint.',
      options: MECHANIC_SCOPE_OPTIONS,
    },
    {
      key: 'classGate',
      type: 'dropdown',
      label: 'Which archetype gets it?',
      // Looks at the answer itself, not at scopeOf, so the question appears only once "archetype"
      // has been chosen. The route passes the class gate on under the same condition.
      skipIf: ({ scope }) => scope !== 'archetype',
      placeholder: 'Select an archetype class',
      description:
        'The whole chain is granted only to this class — the game checks $archetype @Class_<n> == before granting it.',
      // A function, so the user's own archetypes are read from storage when the options are needed
      // and not once when the module loads.
      options: () => listClassGates(storageManager.localProvider.list('Archetype')),
    },
    {
      key: 'powerGate',
      type: 'text',
      label: 'Which power gates ownership?',
      skipIf: ({ scope }) => scope !== 'powerset',
      placeholder: 'Dominator_Assault.Kinetic_Assault.Kinetic_Bolt',
      description:
        'Enter any power from the owning powerset as a full Category.Set.Power path. Characters who own that power get the whole chain. You can refine this with the power picker in the studio.',
      // Uses the path test of the export checks, so both share one idea of a full path. Undefined
      // means that the answer is accepted.
      validate: answer =>
        isPowerPath(textOf(answer).trim())
          ? undefined
          : 'Use a full Category.Set.Power path (letters, digits, underscores).',
    },
    {
      key: 'template',
      type: 'template',
      label: 'Which chain shape should it follow?',
      description:
        "Templates are built from the game's real inherent chains — pick the shape closest to your inherent power. You tune its numbers in the studio.",
      // Offers only templates that support the chosen scope. The basis comes first in the text, as
      // in "Based on Tanker's Gauntlet (Inherent.Inherent.Gauntlet). …".
      options: answers =>
        listTemplatesWithGallery()
          .filter(({ scopes }) => fitsScope(scopes, answers))
          .map(({ id, label, description, gallery }) => ({
            value: id,
            label,
            description: `Based on ${gallery.basedOn}. ${description}`,
          })),
      // Needed although the options are filtered: a user can go back and change the scope after
      // choosing a template, and the old choice is then still among the answers. A missing or
      // unknown template raises no message here.
      validate: (_, answers) => {
        const template = templateOf(answers)
        return template && !fitsScope(template.scopes, answers)
          ? `The ${template.label} template does not support ${scopeOf(answers)} scope.`
          : undefined
      },
    },
    {
      key: 'tuning',
      type: 'segmented',
      optional: true,
      // Label and options are looked up by template, so "archetype-meter" asks how strong each
      // meter point is. A template without a tuning question gets a plain label and no options.
      label: ({ template }) => getTuningQuestion(textOf(template))?.question ?? 'Key tuning',
      // Without a template there is no parameter to tune.
      skipIf: ({ template }) => !template,
      description: answers =>
        `The most important number of the ${templateOf(answers)?.label ?? 'chosen'} chain. Canonical keeps the game's own value; everything can be fine-tuned later in the studio.`,
      options: ({ template }) => getTuningQuestion(textOf(template))?.options ?? [],
    },
  ],
  route: {
    page: 'CreateInherentPower',
    passes: {
      // A text such as '' or 'archetype' is the default for a missing answer, and a function
      // computes the value. Undefined leaves the parameter out of the address. The order here is
      // the order in the address, which the tests compare as a whole.
      tab: () => 'mechanics',
      displayName: '',
      // Because the internal name is passed explicitly, startMechanic treats it as given: "Battle
      // Frenzy" arrives with Battle_Frenzy, and nameFollows is false. An empty one counts as not
      // given.
      internalName: ({ displayName }) => toInternalName(textOf(displayName)),
      scope: 'archetype',
      // An answer that was given for the other scope is still there. Passed on, it would change who receives the
      // mechanic.
      classGate: ({ scope, classGate }) => (scope === 'archetype' && textOf(classGate)) || undefined,
      powerGate: ({ scope, powerGate }) => (scope === 'powerset' && textOf(powerGate)) || undefined,
      template: ({ template }) => textOf(template) || undefined,
      // The canonical choice has an empty value and is left out, so the editor keeps the
      // template's own number. Any other, such as "buffScale:0.03", is taken apart by parseTuning.
      tuning: ({ tuning }) => textOf(tuning) || undefined,
    },
  },
}
