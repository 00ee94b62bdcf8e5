import { type PageName, pagePath } from '../pages.ts'
import type { Answers, WizardQuestion } from './questions.ts'

/** More would take longer than filling in the form. Those that may be skipped count too. */
export const MAX_WIZARD_QUESTIONS = 6

/** The questions that lead into a suite, and what its page learns of the answers. */
export interface WizardConfig {
  /** What is made, in the singular. */
  displayName: string
  description: string
  /** `MAX_WIZARD_QUESTIONS` at the most. */
  questions: readonly WizardQuestion[]
  route: {
    page: PageName
    /**
     * The parameters of the page, in order: what the answer of that name is when there is none, or a function for
     * everything else. One that answers nothing leaves its parameter out.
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
