import type { ReactNode } from 'react'

export interface Question {
  title: string
  description: ReactNode
  /** Names what will happen. */
  confirmLabel: string
  cancelLabel?: string
}

export const QUESTION_EVENT = 'tm-question'

export interface AskedQuestion {
  question: Question
  answer: (isYes: boolean) => void
}

/** Asks something in the middle of work that is no part of a page. Where nobody can be asked, the answer is no. */
export const askUser = (question: Question): Promise<boolean> =>
  new Promise(answer => {
    const event = new CustomEvent<AskedQuestion>(QUESTION_EVENT, { detail: { question, answer }, cancelable: true })
    const isHeard = !globalThis.dispatchEvent(event)
    if (!isHeard) answer(false)
  })
