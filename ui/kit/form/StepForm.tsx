import { type KeyboardEvent, type ReactNode, useEffect, useRef } from 'react'

interface StepFormProps {
  step: number
  /** What the step's main button does: Enter in a field does the same. */
  onSubmit: () => void
  children: ReactNode
}

/** In a choice, Enter would open the list; the arrow keys and the space bar do that as well. */
function submitFromChoice(event: KeyboardEvent<HTMLFormElement>) {
  const { target, currentTarget } = event
  if (event.key !== 'Enter' || !(target instanceof HTMLSelectElement) || target.form !== currentTarget) return
  event.preventDefault()
  currentTarget.querySelector<HTMLElement>('[type=submit]')?.click()
}

/** Where a step begins: at its first field, or at the choice made there, or at its main button. */
const startOf = (form: HTMLFormElement | null) =>
  ['input[type=radio]:checked', 'input, select, textarea', '[type=submit]']
    .map(selector => form?.querySelector<HTMLElement>(selector))
    .find(Boolean)

/** The form around the steps of an editor or a wizard. */
export function StepForm({ step, onSubmit, children }: StepFormProps) {
  const form = useRef<HTMLFormElement>(null)
  const shownStep = useRef(step)

  // A new step begins with the step bar in sight.
  useEffect(() => {
    if (shownStep.current !== step) form.current?.scrollIntoView()
    startOf(form.current)?.focus()
    shownStep.current = step
  }, [step])

  return (
    <form
      ref={form}
      noValidate
      className="tm-steps"
      onKeyDown={submitFromChoice}
      onSubmit={event => {
        event.preventDefault()
        // A dialog's own form, opened from this one, is heard here too.
        if (event.target === event.currentTarget) onSubmit()
      }}
    >
      {children}
    </form>
  )
}
