import type { ReactNode } from 'react'

export interface Question {
  title: string
  description: ReactNode
  /** Names what will happen. */
  confirmLabel: string
  cancelLabel?: string
  /** False if the user loses nothing by confirming. Most questions are asked before a loss. */
  danger?: false
}

export const QUESTION_EVENT = 'tm-question'

/** Undefined if the user has closed the question without answering. */
export type Answer = boolean | undefined

export interface AskedQuestion {
  question: Question
  answer: (answer: Answer) => void
}

/** Asks the user a question from code outside the pages. If no page is open to show it, the answer is no. */
export const askUser = async (question: Question): Promise<boolean> => (await askOrReturn(question)) ?? false

/** Like `askUser`, for questions where "no" also means to go on. Undefined means to do nothing. */
export const askOrReturn = (question: Question): Promise<Answer> =>
  new Promise(answer => {
    const event = new CustomEvent<AskedQuestion>(QUESTION_EVENT, { detail: { question, answer }, cancelable: true })
    const isHeard = !globalThis.dispatchEvent(event)
    if (!isHeard) answer(false)
  })
