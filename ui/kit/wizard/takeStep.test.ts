/*
 * Checks the logic of the wizard without rendering anything. Lists of events are run through
 * `takeStep`, starting from `WIZARD_START`, and the resulting step, flag and answers are compared.
 * Further tests cover how an answer is read and validated, and the address that is built from the
 * answers at the end.
 */
import { expect, test } from 'vitest'
import { type Answers, validateAnswer, answerText, type WizardQuestion } from './questions.ts'
import { visibleQuestions, takeStep, WIZARD_START, type WizardEvent } from './takeStep.ts'
import { completionRoute } from './wizardConfig.ts'

const NAME: WizardQuestion = {
  key: 'name',
  type: 'text',
  label: 'Name?',
  // An empty or missing name does not get this far: the question is not optional, so
  // `validateAnswer` refuses it first.
  validate: name => (name === 'bad' ? 'Not that one.' : undefined),
}
/**
 * One option is an object and one a plain text, which serves as both its value and its label.
 */
const EFFECTS: WizardQuestion = {
  key: 'effects',
  type: 'multiSelect',
  label: 'What?',
  options: [{ value: 'a', label: 'Aim' }, 'Boost'],
}
const QUESTIONS: readonly WizardQuestion[] = [
  NAME,
  { key: 'scope', type: 'segmented', label: 'For whom?', options: ['one', 'all'] },
  { key: 'who', type: 'text', label: 'Who?', skipIf: ({ scope }) => scope === 'all' },
  EFFECTS,
]
/**
 * The step after all four questions. Once the scope is 'all', 'who' is skipped and the summary
 * moves to step 3.
 */
const SUMMARY = 4

const answer = (key: string, value: string): WizardEvent => ({ type: 'answer', key, answer: value })
const next: WizardEvent = { type: 'next' }
const goTo = (step: number): WizardEvent => ({ type: 'goTo', step })

// An event that leads nowhere, such as `next` on the summary or `goTo` with -1, leaves the state
// as it was. When an answer shortens the list, the step is capped: 4 becomes 3, so the summary
// stays in view.
test.each<[string, readonly WizardEvent[], { step: number; touched?: boolean }]>([
  ['a missing answer keeps the step and shows why', [next], { step: 0, touched: true }],
  ['a wrong answer does too', [answer('name', 'bad'), next], { step: 0, touched: true }],
  ['the fault stays in sight while it is mended', [next, answer('name', 'Flint')], { step: 0, touched: true }],
  ['a good answer leads on', [next, answer('name', 'Flint'), next], { step: 1 }],
  ['any step can be reached without answers', [goTo(SUMMARY)], { step: SUMMARY }],
  ['nothing comes after the summary', [goTo(SUMMARY), next, goTo(SUMMARY + 1)], { step: SUMMARY }],
  ['nothing comes before the first step', [goTo(-1)], { step: 0 }],
  ['going back forgets the fault', [goTo(1), next, goTo(0)], { step: 0 }],
  ['fewer questions, fewer steps', [goTo(SUMMARY), answer('scope', 'all')], { step: SUMMARY - 1 }],
  ['a reset starts over', [answer('name', 'Flint'), next, { type: 'reset' }], { step: 0 }],
])('%s', (_, events, expected) => {
  const { step, touched } = events.reduce((state, event) => takeStep(QUESTIONS, state, event), WIZARD_START)
  // A case that leaves out `touched` expects false, since its own values are spread last.
  expect({ step, touched }).toEqual({ touched: false, ...expected })
})

test('an answer stays when its question is no longer asked', () => {
  const events = [answer('who', 'Flint'), answer('scope', 'all')]
  const { answers } = events.reduce((state, event) => takeStep(QUESTIONS, state, event), WIZARD_START)
  expect(visibleQuestions(QUESTIONS, answers).map(({ key }) => key)).toEqual(['name', 'scope', 'effects'])
  // The answer to 'who' is kept, so it is there again if the scope changes back.
  expect(answers).toEqual({ who: 'Flint', scope: 'all' })
})

/**
 * The label of the empty value is what `answerText` returns when there is no answer.
 */
const OPTIONAL: WizardQuestion = {
  key: 'start',
  type: 'dropdown',
  label: 'From what?',
  optional: true,
  options: [{ value: '', label: 'None' }],
}
const SWITCH: WizardQuestion = { key: 'advanced', type: 'advanced-toggle', label: 'Advanced?', optional: true }

// Only an empty text counts as missing, so a single space passes. 'gone' is not among the options
// and is shown as it is.
test.each<[WizardQuestion, Answers, string, string | undefined]>([
  [NAME, {}, '<not set>', 'This field is required.'],
  [NAME, { name: ' ' }, ' ', undefined],
  [EFFECTS, { effects: [] }, '<not set>', 'Pick at least one option.'],
  [EFFECTS, { effects: ['Boost', 'a', 'gone'] }, 'Boost + Aim + gone', undefined],
  [OPTIONAL, {}, 'None', undefined],
  [OPTIONAL, { start: '' }, 'None', undefined],
  [SWITCH, { advanced: false }, '<not set>', undefined],
  [SWITCH, { advanced: true }, 'Yes', undefined],
])('a question reads and is checked: case %#', (question, answers, text, error) => {
  expect(answerText(question, answers)).toBe(text)
  expect(validateAnswer(question, answers)).toBe(error)
})

test('a page learns the answers, their stand-ins, and nothing of what was left out', () => {
  const wizard = {
    displayName: 'NPC',
    description: '',
    questions: QUESTIONS,
    route: {
      page: 'CreateNPC',
      passes: { name: '', rank: 'Minion', faction: 'Hero', theme: () => undefined, size: () => '2' },
    },
  } as const
  // An empty rank falls back to 'Minion', while 'Villain' replaces the default faction. The theme
  // returns undefined and is left out. The parameters follow the order of `passes`.
  expect(completionRoute(wizard, { name: 'Officer & Flint', rank: '', faction: 'Villain' })).toBe(
    '/CreateNPC?name=Officer+%26+Flint&rank=Minion&faction=Villain&size=2',
  )
})
