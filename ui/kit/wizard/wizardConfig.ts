import { type PageName, pagePath } from '../pages.ts'
import type { Answers, WizardQuestion } from './questions.ts'

/** The most questions of a wizard, skippable ones included. More would take longer than filling in the form. */
export const MAX_WIZARD_QUESTIONS = 6

/** The questions that lead into a suite, and the answers that are passed to its page. */
export interface WizardConfig {
  /** The word for what is created, in the singular. */
  displayName: string
  description: string
  /** At most `MAX_WIZARD_QUESTIONS`. */
  questions: readonly WizardQuestion[]
  route: {
    page: PageName
    /**
     * The parameters of the page, in order. A text is the default for the answer of the same name. A function returns
     * the value itself, or undefined to leave the parameter out.
     */
    passes: Readonly<Record<string, string | ((answers: Answers) => string | undefined)>>
  }
}

export function completionRoute({ route: { page, passes } }: WizardConfig, answers: Answers): string {
  const query = new URLSearchParams()
  for (const [name, pass] of Object.entries(passes)) {
    const value = typeof pass === 'function' ? pass(answers) : String(answers[name] ?? '') || pass
    if (value !== undefined) query.set(name, value)
  }
  return pagePath(`${page}?${query}`)
}
