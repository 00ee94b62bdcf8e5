import { useEffect, useReducer } from 'react'
import { useLocation } from 'react-router'
import type { WizardQuestion } from './questions.ts'
import { takeStep, WIZARD_START, type WizardEvent, type WizardState } from './takeStep.ts'

const visits = new Map<string, WizardState>()

/** An address that was typed has no entry of its own in the history. */
const NO_ENTRY = 'default'

/** The step and the answers. Whoever goes back to the questions finds them as they were left. */
export function useWizard(questions: readonly WizardQuestion[]) {
  const { key } = useLocation()
  const [state, tell] = useReducer(
    (now: WizardState, event: WizardEvent) => takeStep(questions, now, event),
    visits.get(key) ?? WIZARD_START,
  )
  useEffect(() => {
    if (key !== NO_ENTRY) visits.set(key, state)
  }, [key, state])
  return [state, tell] as const
}
