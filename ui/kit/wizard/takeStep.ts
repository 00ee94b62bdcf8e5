import { type Answer, validateAnswer, type Answers, type WizardQuestion } from './questions.ts'

export interface WizardState {
  /** Counted from 0; the summary comes after the last question. */
  step: number
  answers: Answers
  /** Whether the user has tried to go on: only then are errors shown. */
  touched: boolean
}

export type WizardEvent =
  | { type: 'answer'; key: string; answer: Answer }
  | { type: 'next' }
  | { type: 'goTo'; step: number }
  | { type: 'reset' }

export const WIZARD_START: WizardState = { step: 0, answers: {}, touched: false }

/** Returns the questions that are asked, given these answers. */
export const visibleQuestions = (questions: readonly WizardQuestion[], answers: Answers) =>
  questions.filter(question => !question.skipIf?.(answers))

/** Returns the state of a wizard after an event. Answers to questions that are no longer asked are kept. */
export function takeStep(questions: readonly WizardQuestion[], state: WizardState, event: WizardEvent): WizardState {
  const asked = visibleQuestions(questions, state.answers)
  switch (event.type) {
    case 'answer': {
      const answers = { ...state.answers, [event.key]: event.answer }
      return { ...state, answers, step: Math.min(state.step, visibleQuestions(questions, answers).length) }
    }
    case 'next': {
      const question = asked[state.step]
      if (!question) return state
      if (validateAnswer(question, state.answers)) return { ...state, touched: true }
      return { ...state, step: state.step + 1, touched: false }
    }
    case 'goTo':
      return event.step >= 0 && event.step <= asked.length ? { ...state, step: event.step, touched: false } : state
    case 'reset':
      return WIZARD_START
  }
}
