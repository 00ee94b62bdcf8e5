import { useEffect, useReducer } from 'react'
import { useLocation } from 'react-router'
import { sessionStore } from '#ui/data/localStore.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import type { WizardQuestion } from './questions.ts'
import { takeStep, WIZARD_START, type WizardEvent, type WizardState } from './takeStep.ts'

const VISIT_PREFIX = 'tm-wizard-'

/** An address that was typed has no entry of its own in the history. */
const NO_ENTRY = 'default'

function readVisit(key: string): WizardState {
  const stored = parseJson(sessionStore.read(VISIT_PREFIX + key))
  return { ...WIZARD_START, ...(typeof stored === 'object' && stored) }
}

/** The step and the answers. Whoever goes back to the questions or loads the page anew finds them as they were left. */
export function useWizard(questions: readonly WizardQuestion[]) {
  const { key } = useLocation()
  const [state, tell] = useReducer(
    (now: WizardState, event: WizardEvent) => takeStep(questions, now, event),
    key,
    readVisit,
  )
  useEffect(() => {
    if (key !== NO_ENTRY) sessionStore.tryWrite(VISIT_PREFIX + key, JSON.stringify(state))
  }, [key, state])
  return [state, tell] as const
}
