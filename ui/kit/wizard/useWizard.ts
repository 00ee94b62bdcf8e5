import { useEffect, useReducer } from 'react'
import { useLocation } from 'react-router'
import { sessionStore } from '#ui/data/localStore.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import type { WizardQuestion } from './questions.ts'
import { takeStep, WIZARD_START, type WizardEvent, type WizardState } from './takeStep.ts'

const VISIT_PREFIX = 'tm-wizard-'

/** The location key of every page that was opened by its address. Nothing is stored under it, since all share it. */
const NO_ENTRY = 'default'

function readVisit(key: string): WizardState {
  const stored = parseJson(sessionStore.read(VISIT_PREFIX + key))
  return { ...WIZARD_START, ...(typeof stored === 'object' && stored) }
}

/** The state of a wizard. It is stored, so that going back to the questions or reloading the page restores it. */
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
