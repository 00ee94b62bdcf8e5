import type { ReactNode } from 'react'

export interface Question {
  title: string
  description: ReactNode
  /** Names what will happen. */
  confirmLabel: string
  cancelLabel?: string
}

export const QUESTION_EVENT = 'tm-question'

/** Missing where the user has closed the question without one. */
export type Answer = boolean | undefined

export interface AskedQuestion {
  question: Question
  answer: (answer: Answer) => void
}

/** Asks something in the middle of work that is no part of a page. Where nobody can be asked, the answer is no. */
export const askUser = async (question: Question): Promise<boolean> => (await askOrReturn(question)) ?? false

/** The same where "no" is a way to go on as well: closing the question means that nothing shall happen. */
export const askOrReturn = (question: Question): Promise<Answer> =>
  new Promise(answer => {
    const event = new CustomEvent<AskedQuestion>(QUESTION_EVENT, { detail: { question, answer }, cancelable: true })
    const isHeard = !globalThis.dispatchEvent(event)
    if (!isHeard) answer(false)
  })
